/** A balloon hangs out of the dart's way. Thrown with the phone upside down, the dart hits it. */
import { call, fadeIn, fadeOut, moveTo, node, rotateBy } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { onSwipe } from './kit/gestures.ts';

export class kwibo_vut_level47 extends SingleLock {
  startPosNode = node();
  middlePosNode = node();
  endPosNode = node();
  dartNode = node();
  balloonNode = node();

  override onLoad(): void {
    this.watchPose('HANDSTAND');
    onSwipe(
      this.dartNode,
      direction => direction === 'right' && this.throwDart(),
      () => this.open,
    );
  }

  /** The balloon itself was tapped. */
  onBtn(): void {
    if (this.open) this.refuse();
  }

  private throwDart(): void {
    const hits = this.pose!.held;
    if (hits) this.solved = true;
    else this.busy = true;
    this.dartNode.run(
      moveTo(0.3, this.middlePosNode.position),
      call(() => {
        this.balloonNode.run(fadeOut(0.1));
        this.dartNode.run(rotateBy(0.5, -270));
        if (hits) this.hit();
        else this.refuse();
      }),
      moveTo(0.5, this.endPosNode.position),
    );
  }

  private hit(): void {
    this.pose!.stop();
    kwibo_vut_Common.addVibrate();
    this.solve();
  }

  protected override tryAgain(): void {
    this.dartNode.position = this.startPosNode.position;
    this.dartNode.rotation = 0;
    this.balloonNode.run(fadeIn(0.1));
  }
}
