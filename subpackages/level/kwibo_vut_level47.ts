/** The dart is to fly to the left, and the balloon hangs on the right. With the phone upside down both are true. */
import { call, fadeIn, fadeOut, moveTo, node, rotateBy, show, wait } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { directionOf, onSwipe } from './kit/gestures.ts';

export class kwibo_vut_level47 extends SingleLock {
  /** The dart's way: its place, the balloon, and where it falls. */
  startPosNode = node();
  middlePosNode = node();
  endPosNode = node();
  dartNode = node();
  balloonNode = node();
  popNode = node();
  room = node();

  override onLoad(): void {
    this.watchPose('HANDSTAND');
    // On the left the balloon would be right, but no finger gets it there.
    this.onMovedByHand([this.balloonNode, this.room], () => this.open && this.refused(undefined, '= pulled'));
    onSwipe(
      this.dartNode,
      direction => {
        if (direction === 'right') this.throwDart();
        else if (direction === 'left') this.refused(undefined, '= left');
        else this.react({ target: this.dartNode });
      },
      () => this.open,
    );
    this.dartNode.on('touch-end', touch => {
      if (this.open && !directionOf(touch)) this.react({ target: this.dartNode });
    });
  }

  private throwDart(): void {
    const isLeft = this.pose!.held;
    if (isLeft) this.solved = true;
    else this.busy = true;
    this.dartNode.run(
      moveTo(0.3, this.middlePosNode.position),
      call(() => {
        this.balloonNode.run(fadeOut(0.1));
        this.play('kwibo_vut_pop');
        this.popNode.run(show(), fadeIn(0.05), wait(0.4), fadeOut(0.2));
        this.dartNode.run(rotateBy(0.5, -270));
        if (isLeft) this.usePose(() => this.solve());
        else this.refuse();
      }),
      moveTo(0.5, this.endPosNode.position),
    );
  }

  protected override tryAgain(): void {
    this.dartNode.position = this.startPosNode.position;
    this.dartNode.angle = 0;
    this.balloonNode.run(fadeIn(0.1));
  }
}
