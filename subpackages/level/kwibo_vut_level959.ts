/**
 * He goes scarlet and only says "actually…", four times. Tap each out of him: he brings out an umbrella that he owes her.
 * Give it to her, and leave the heart alone.
 */
import {
  call,
  fadeOut,
  forever,
  moveBy,
  moveTo,
  node,
  nodes,
  pic,
  scaleTo,
  together,
  vec,
} from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';
import type { Answer } from './kit/marks.ts';
import { on, swap } from './kit/motions.ts';

const GIFT = 0;
const MAN = 1;
const HEART = 2;

export class kwibo_vut_level959 extends DropSetup {
  override right = GIFT;
  override movable = 1;
  override clicks = true;
  override rightAt = vec(97, -258);
  /** What he stammers, a tap for each. */
  wordNode = nodes(4);
  bubbleNode = node();
  /** What sticks out behind his back. */
  handleNode = node();
  faceNode = node();
  manSpriteFrame = pic('noto:relieved-face');
  private said = 0;

  override onLoad(): void {
    super.onLoad();
    this.bagArray[HEART].children[0].run(this.beat());
  }

  private beat() {
    return forever(scaleTo(0.2, 1.1), scaleTo(0.2, 1));
  }

  protected override dropped(index: number, hits: number[]): boolean {
    if (index === MAN) this.nudge();
    this.finished ||= index === GIFT && hits.length > 0;
    return hits.length > 0;
  }

  private nudge(): void {
    const { wordNode, bubbleNode, handleNode, bagArray } = this;
    const word = wordNode[this.said++];
    if (!word) return;
    word.run(together(moveBy(0.3, vec(0, -160)), fadeOut(0.3)));
    handleNode.run(moveBy(0.2, vec(-2, 16)));
    if (this.said < wordNode.length) return;
    this.node.run(
      swap([bubbleNode, handleNode], bagArray[GIFT]),
      this.say(bagArray[MAN], '给、给她…', undefined, 'below'),
    );
  }

  /** Only the heart is wrong to tap; all others have something to say. */
  override onBtn(answer: Answer, code: string | number): void {
    if (this.finished || +code === HEART) super.onBtn(answer, code);
    else this.react(answer);
  }

  /** Once he has said it all, there is only the umbrella to give. */
  override react({ target }: Answer): void {
    const [gift, man] = this.bagArray;
    super.react({ target: target === man && gift.active ? gift : target });
  }

  protected override succeed(): void {
    const [gift, man, heart, girl] = this.bagArray;
    this.node.run(
      on(gift, moveTo(0.2, girl.position)),
      call(() => {
        gift.run(this.beat());
        heart.children[0].active = false;
        this.faceNode.pic = this.manSpriteFrame;
        man.children[1].active = true;
        this.showRightOn();
      }),
    );
  }
}
