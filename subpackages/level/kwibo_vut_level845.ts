/** A mermaid off work cannot walk home: her tail is rented. Take it back to the stall, and she hops off in trousers. */
import { call, fadeOut, jumpBy, scaleTo, together, vec } from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';
import { on } from './kit/motions.ts';

export class kwibo_vut_level845 extends DropSetup {
  override sparesRight = true;
  /** The tail first; she and the young man in his stall last. */
  override movable = -2;
  override targets = 2;
  override videoItem = 4;
  womanSpriteFrame = ['noto:grinning-face-with-smiling-eyes'];

  protected override succeed(): void {
    const [tail] = this.bagArray;
    const mermaid = this.bagArray.at(-2)!;
    this.rightAt = mermaid.position.plus(25, -100);
    this.node.run(
      on(tail, fadeOut(0.1)),
      call(() => {
        mermaid.find('face')!.pic = this.womanSpriteFrame[0];
        for (const seconds of [0.125, 0.25, 0.375, 0.5]) this.scheduleOnce(() => this.play(this.btnAudio), seconds);
      }),
      on(mermaid, together(scaleTo(0.1, -0.8, undefined, 0.8), jumpBy(0.5, vec(250, -30), 50, 4))),
      call(() => this.showRightOn()),
    );
  }
}
