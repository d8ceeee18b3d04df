/** A boy has lost his balloon, and today's sun has a string. Pull the sun down to him. */
import { call, moveTo, node, vec, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { playArea } from './kit/ways.ts';

export class kwibo_vut_level341 extends TouchSetup {
  override rightAt = vec(330, -130);
  /** The balloon that passes for the sun. */
  sunNode = node();
  /** The boy. */
  mountainNode = node();

  override onLoad(): void {
    super.onLoad();
    const boy = this.mountainNode.parentBox();
    this.setUpTouch(this.sunNode, this.right, {
      way: playArea(),
      moved: () => this.sunNode.sizeBox().overlaps(boy) && this.win(),
    });
  }

  protected override succeed(): void {
    const { mountainNode: boy } = this;
    this.sunNode.run(
      moveTo(0.3, boy.position.plus(vec(0, 50))),
      wait(0.2),
      call(() => this.showRightOn(boy)),
    );
  }
}
