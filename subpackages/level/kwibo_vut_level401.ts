/** One cat and one fish make one? They do, once the cat has eaten: drag the fish to it. */
import { call, moveTo, node, scaleTo, vec, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { playArea } from './kit/ways.ts';

/** Seconds until a piece that was dropped goes back into the sum. */
const BACK = 0.6;

export class kwibo_vut_level401 extends TouchSetup {
  override rightAt = vec(150, -190);
  override vibrates = true;
  /** The fish. */
  sunNode = node();
  /** The cat. */
  mountainNode = node();
  /** Digits and signs; the last one cannot be moved. */
  content = node();

  override onLoad(): void {
    super.onLoad();
    const { sunNode: fish } = this;
    const cat = this.mountainNode.sizeBox();
    for (const piece of [fish, ...this.content.children.slice(0, -1)])
      this.setUpTouch(piece, 1, {
        way: playArea(),
        moved: () => piece === fish && fish.sizeBox().overlaps(cat) && this.win(),
        lifted: () => this.onBtn({ target: piece }, 1),
        back: BACK,
      });
  }

  protected override succeed(): void {
    this.sunNode.run(
      moveTo(0.3, this.mountainNode.position),
      wait(0.2),
      call(() => this.showRightOn()),
    );
    this.sunNode.run(wait(0.3), scaleTo(0.2, 0));
  }
}
