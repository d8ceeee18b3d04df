/** Asks for one to five stars. Five lead on to the store, where there is one; fewer are thanked for. */
import {
  bus,
  Component,
  call,
  device,
  ease,
  fadeIn,
  fadeOut,
  node,
  pic,
  remove,
  scaleTo,
  type TouchEvent,
  wait,
} from '../../../engine/index.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';

/** How the game feels about one to five stars. */
const FACES = [
  'noto:crying-face',
  'noto:pensive-face',
  'noto:slightly-smiling-face',
  'noto:grinning-face',
  'noto:star-struck',
];
const FADE = 0.3;
/** Seconds that the thanks can be read. */
const THANKS = 1.2;

export class kwibo_vut_ios_start extends Component {
  /** The question, and the thanks. */
  kuang1 = node();
  kuang2 = node();
  starts = node();
  face = node();
  fullStart = 'noto:star';
  emptyStart = pic('star-empty');
  /** Tells the bus when the player has answered. */
  is43 = false;
  private isFivestar = false;

  onStartBtn(_event: TouchEvent, value: string): void {
    console.log(value);
    const chosen = Number(value);
    this.isFivestar = chosen === 4;
    this.face.pic = FACES[chosen];
    this.starts.children.forEach((star, i) => {
      star.pic = i <= chosen ? this.fullStart : this.emptyStart;
      if (i <= chosen) star.run(wait(i * 0.05), scaleTo(0.08, 1.3), scaleTo(0.2, 1, ease.backOut));
    });
  }

  onOkBtn(): void {
    kwibo_vut_Common.sceneMgr.playBtnSound();
    if (this.isFivestar) {
      kwibo_vut_Common.iOSonCommentBtn();
      this.node.destroy();
    } else this.thank();
    if (this.is43) bus.emit('star');
    device.store.write('commentStar', '3');
  }

  private thank(): void {
    const { kuang1, kuang2 } = this;
    kuang1.run(fadeOut(FADE));
    this.node.run(
      wait(FADE),
      call(() => {
        kuang1.active = false;
        kuang2.active = true;
        kuang2.opacity = 0;
        kuang2.run(fadeIn(FADE));
      }),
      wait(FADE + THANKS),
      remove(),
    );
  }

  onCancelBtn(): void {
    kwibo_vut_Common.sceneMgr.playBtnSound();
    this.node.run(fadeOut(FADE), remove());
  }
}
