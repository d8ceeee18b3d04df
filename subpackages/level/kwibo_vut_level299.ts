/** A snail without a house, and every house is let. But there is a shell in the advertisement: put the @ on its back. */
import { call, moveTo, node, pic, vec, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { playArea } from './kit/ways.ts';

export class kwibo_vut_level299 extends TouchSetup {
  override rightAt = vec(25, -50);
  override vibrates = true;
  /** The shell. */
  sunNode = node();
  /** The snail. */
  mountainNode = node();

  override onLoad(): void {
    super.onLoad();
    const snail = this.mountainNode.sizeBox();
    this.setUpTouch(this.sunNode, 2, {
      way: playArea(),
      moved: () => this.sunNode.sizeBox().overlaps(snail) && this.win(),
    });
  }

  protected override succeed(): void {
    this.sunNode.run(
      moveTo(0.3, this.mountainNode.position),
      wait(0.2),
      call(() => {
        this.mountainNode.pic = pic('snail-bare-glad');
        this.showRightOn(this.mountainNode);
      }),
    );
  }
}
