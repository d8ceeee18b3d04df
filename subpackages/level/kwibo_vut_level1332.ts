/** Grandfather has everything, he says, and none of the presents will do. Pat him twice, and his family is at the door. */
import { call, moveBy, node, scaleTo, together, vec, wait } from '../../engine/index.ts';
import { FestivalDialogue } from './frame/Dialogue.ts';
import { act } from './frame/StateMachine.ts';
import { conceal, on, sparkle, swap } from './kit/motions.ts';

export class kwibo_vut_level1332 extends FestivalDialogue {
  scale = 'kwibo_vut_gift';
  nanhaiku = 'kwibo_vut_bell';
  m1 = node();
  /** The door that brings what he wishes for, and how far it slides out from behind him. */
  m6 = node();
  m7 = node();
  /** Its leaf, who looks out, and who comes in. */
  leaf = node();
  peeping = node();
  family = node();
  shiningParticel = node();
  dialogueNode = node();
  private clickedNum = 0;

  protected override steps() {
    const { m1: grandfather, m6: wish, m7, shiningParticel: spark, dialogueNode, leaf, peeping, family } = this;
    const slides = (way: boolean) =>
      call(() => {
        this.busy = way;
      });
    return [
      act(
        slides(true),
        swap([...this.decoys, dialogueNode], wish),
        wait(0.4),
        this.sound(this.scale),
        on(wish, moveBy(0.3, m7.position)),
        wait(0.3),
        slides(false),
      ),
      act(
        this.sound(this.scale),
        conceal(grandfather),
        call(() => leaf.run(scaleTo(0.3, 0.1, undefined, 1))),
        on(wish, together(moveBy(0.3, vec(0, 320)), scaleTo(0.3, 1))),
        swap(peeping, family),
        sparkle(spark),
        this.sound(this.nanhaiku),
        wait(0.4),
      ),
    ];
  }

  onPat(): void {
    this.click();
    this.react({ target: this.m1 });
    if (++this.clickedNum === 2) this.take(0);
  }

  onWish(): void {
    this.click();
    this.take(1);
  }
}
