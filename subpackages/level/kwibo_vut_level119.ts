/** Tea for two, and she is alone. Press and hold her as one does with a line of text, and copy her. */
import { bus, call, moveTo, node, together, vec, wait } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { onHold } from './kit/gestures.ts';
import { on, swap } from './kit/motions.ts';
import { Inviting } from './kit/share.ts';

/** Where the first of them sits in the end, and how long both take to get to their places. */
const SEAT = { x: -110, y: 114, seconds: 0.2 };

export class kwibo_vut_level119 extends Inviting {
  override tipStays = 2.5;
  girlNode1 = node();
  girlNode2 = node();
  copyNode = node();
  /** Marks her like a line of text, as soon as she can be copied. */
  markingNode = node();
  /** What only somebody alone says. */
  sighNode = node();

  override onLoad(): void {
    super.onLoad();
    const { girlNode1: girl, markingNode: marking, copyNode: copy } = this;
    bus.on('unityAds1', () => kwibo_vut_Common.sceneMgr?.showTipsUI('感谢支持'), this);
    onHold(girl, {
      seconds: 1,
      while: () => !this.solved,
      released: () => this.solved || this.refused(girl),
      done: () => {
        marking.active = copy.active = !this.solved;
      },
    });
  }

  copyAction(): void {
    if (this.solved) return;
    this.solved = true;
    this.play(this.btnAudio);
    const { girlNode1: girl, girlNode2: copy } = this;
    const { x, y, seconds } = SEAT;
    this.node.run(
      swap([this.copyNode, this.markingNode, this.sighNode], copy),
      together(on(girl, moveTo(seconds, vec(x, y))), on(copy, moveTo(seconds, vec(-x, y)))),
      wait(1 - seconds),
      call(() => this.showRight()),
    );
  }

  /** The film is thanked for, and nobody comes out of it. */
  onLookVideoBtn(): void {
    console.log('播放视频');
    kwibo_vut_Common.QQPlayLookVideo();
  }
}
