/**
 * A snail without a house, and those to let want tenants with feet. But a letter of the notice is a shell: put the @ on its
 * back.
 */
import { call, moveTo, type Node, node, pic, vec, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { playArea } from './kit/ways.ts';

/** The back of the snail, seen from its middle. */
const BACK = vec(42, -4);

export class kwibo_vut_level299 extends TouchSetup {
  override vibrates = true;
  /** The shell. */
  sunNode = node();
  /** The snail. */
  mountainNode = node();
  /** What it looks like on paper, and on a back. */
  letter = node();
  shell = node();

  override onLoad(): void {
    super.onLoad();
    const snail = this.mountainNode.sizeBox();
    this.setUpTouch(this.sunNode, 2, {
      way: playArea(),
      moved: () => this.sunNode.sizeBox().overlaps(snail) && this.win(),
    });
  }

  /** Who pulls a house to the snail has tried it, too. */
  override pulledAt(thing: Node): void {
    if (!this.solved && thing !== this.mountainNode) this.giveClue();
    super.pulledAt(thing);
  }

  protected override succeed(): void {
    this.letter.active = false;
    this.shell.active = true;
    this.sunNode.run(
      moveTo(0.3, this.mountainNode.position.plus(BACK)),
      wait(0.2),
      call(() => {
        this.mountainNode.pic = pic('snail-bare-glad');
        this.showRightOn(this.mountainNode);
      }),
    );
  }
}
