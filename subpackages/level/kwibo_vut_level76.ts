/** Nine lollipops, and a boy who says that it was not he. Only then his tongue shows: tap the one of its colour. */
import { call, hide, node, pic, show, wait } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { on } from './kit/motions.ts';
import { popUp } from './kit/speech.ts';

/** Seconds from one denial to the next, and those that it takes. */
const EVERY = 3;
const TALKS = 1;

export class kwibo_vut_level76 extends FlagLock {
  override right = 9;
  override rings = true;
  /** The one that was licked. */
  blue = node();
  faceNode = node();
  tongueNode = node();
  bubbleNode = node();

  override onLoad(): void {
    this.poll(EVERY, () => this.deny());
  }

  deny(): void {
    if (this.solved || this.tongueNode.active) return;
    const { faceNode: face } = this;
    const mute = face.pic;
    face.pic = pic('noto:face-with-tongue');
    face.run(
      popUp(this.bubbleNode, undefined, TALKS),
      on(this.tongueNode, show(), wait(TALKS), hide()),
      call(() => {
        if (!this.solved) face.pic = mute;
      }),
    );
  }
}
