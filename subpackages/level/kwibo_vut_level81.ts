/**
 * Mother wants to keep the New Year's money. With her headphones on she mishears whatever one says. But it is called 压岁钱,
 * "pressed", so press it: keep a finger on the envelope.
 */
import { call, forever, moveBy, type Node, node, pic, rotateTo, tintTo, vec, wait } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { onLift, watchHeld } from './kit/gestures.ts';
import { popUp } from './kit/speech.ts';

/** The envelope is looked at every so many seconds. */
const GLANCE = 1.8;
/** Mother's face: sweet, and while she pulls at an envelope that stays. */
const SWEET = { pic: pic('noto:smiling-face-with-smiling-eyes'), color: '#ffffff' };
const STRAINED = { pic: pic('noto:persevering-face'), color: '#ff8f78' };

export class kwibo_vut_level81 extends SingleLock {
  moneyNode = node();
  /** What she tugs at; the place to press stays where it is. */
  envelopeNode = node();
  motherNode = node();
  faceNode = node();
  bubbleNode = node();

  override onLoad(): void {
    const { moneyNode: money, faceNode: face } = this;
    const held = watchHeld(money);
    money.on('touch-start', () => {
      if (this.solved) return;
      face.pic = STRAINED.pic;
      face.run(tintTo(GLANCE, STRAINED.color));
    });
    const letGo = () => {
      if (this.solved) return;
      this.calm();
      this.node.run(popUp(this.bubbleNode, '乖，\n松手～'));
    };
    onLift(money, letGo);
    this.node.run(
      forever(
        wait(0.8),
        call(() => this.tug(held())),
      ),
    );
    this.goal(held, () => kwibo_vut_Common.addVibrate(), GLANCE);
  }

  /** Mother has an envelope too, and someone tries to snatch it. */
  override pulledAt(thing: Node): void {
    if (thing !== this.motherNode) super.pulledAt(thing);
    else if (!this.solved) this.node.run(popUp(this.bubbleNode, '别拽我！\n看好你的！'));
  }

  private calm(): void {
    this.faceNode.stopAll();
    Object.assign(this.faceNode, SWEET);
  }

  /** Under a finger the envelope stays, and only mother moves. */
  private tug(pressed: boolean): void {
    if (this.solved) return;
    this.motherNode.run(moveBy(0.12, vec(-12, 0)), moveBy(0.2, vec(12, 0)));
    if (!pressed) this.envelopeNode.run(rotateTo(0.12, -7), rotateTo(0.2, 0));
  }

  protected override ending(): void {
    this.calm();
    super.ending();
  }
}
