/** Grandfather needs nothing, he says, it's just … Pat him once more, and what he misses knocks at the door. */
import { call, moveBy, node, scaleTo, together, vec, wait } from '../../engine/index.ts';
import { FestivalDialogue } from './frame/Dialogue.ts';
import { act } from './frame/StateMachine.ts';
import { on, reveal, sparkle, swap, sways } from './kit/motions.ts';

/** The door goes up by so many units when it opens. */
const RISE = 320;

export class kwibo_vut_level1332 extends FestivalDialogue {
  scale = 'kwibo_vut_gift';
  nanhaiku = 'kwibo_vut_bell';
  /** Grandfather, waiting and welcoming. */
  m1 = node();
  host = node();
  /** The door that brings what he wishes for, and how far it slides out from behind him. */
  m6 = node();
  m7 = node();
  /** Its leaf, the knocking, and who comes in. */
  leaf = node();
  knock = node();
  family = node();
  shiningParticel = node();
  dialogueNode = node();
  private clickedNum = 0;

  protected override steps() {
    const { m1, host, m6: wish, m7, shiningParticel: spark, dialogueNode, leaf, knock, family } = this;
    const slides = (now: boolean) =>
      call(() => {
        this.busy = now;
      });
    return [
      act(
        slides(true),
        swap([...this.decoys, dialogueNode], wish),
        wait(0.4),
        this.sound(this.scale),
        on(wish, moveBy(0.3, m7.position)),
        call(() => wish.run(sways(3, 8, 0.05))),
        wait(0.3),
        slides(false),
      ),
      act(
        this.sound(this.scale),
        swap([m1, knock], host),
        call(() => leaf.run(scaleTo(0.3, 0.1, undefined, 1))),
        on(wish, together(moveBy(0.3, vec(0, RISE)), scaleTo(0.3, 1))),
        reveal(family),
        sparkle(spark),
        this.sound(this.nanhaiku),
        wait(0.4),
      ),
    ];
  }

  override onLoad(): void {
    super.onLoad();
    this.m1.on('touch-end', () => this.pat());
    this.m1.on('touch-cancel', () => this.react({ target: this.m1 }));
  }

  private pat(): void {
    this.click();
    if (this.state) {
      this.react({ target: this.knock });
      return;
    }
    this.react({ target: this.m1 });
    this.dialogueNode.children[0].text = '就是……';
    if (++this.clickedNum === 2) this.take(0);
  }

  onWish(): void {
    this.click();
    this.take(1);
  }
}
