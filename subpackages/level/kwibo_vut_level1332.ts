/** Grandfather needs nothing, he says, it's just … Pat him once more, and what he misses knocks at the door. */
import { call, moveBy, node, scaleTo, type TouchEvent, wait } from '../../engine/index.ts';
import { FestivalDialogue } from './frame/Dialogue.ts';
import { act } from './frame/StateMachine.ts';
import { conceal, on, reveal, sparkle, swap, sways } from './kit/motions.ts';

export class kwibo_vut_level1332 extends FestivalDialogue {
  scale = 'kwibo_vut_gift';
  nanhaiku = 'kwibo_vut_bell';
  m1 = node();
  /** The door that brings what he wishes for, and how far it slides out from behind him. */
  m6 = node();
  m7 = node();
  /** Its leaf, the knocking, and who comes in. */
  leaf = node();
  knock = node();
  family = node();
  shiningParticel = node();
  dialogueNode = node();
  /** What he says to the player, whose face can be pulled down to him from the bar at the top of the screen. */
  visitor = node();
  private clickedNum = 0;

  protected override steps() {
    const { m6: wish, m7, shiningParticel: spark, dialogueNode, leaf, knock, family } = this;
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
        call(() => wish.run(sways(3, 8, 0.05))),
        wait(0.3),
        slides(false),
      ),
      act(
        this.sound(this.scale),
        conceal(knock),
        call(() => leaf.run(scaleTo(0.3, 0.1, undefined, 1))),
        on(wish, scaleTo(0.3, 1)),
        reveal(family),
        sparkle(spark),
        this.sound(this.nanhaiku),
        wait(0.4),
      ),
    ];
  }

  override onLoad(): void {
    super.onLoad();
    // Each finger counts: a hug is as good as two pats, and so is pulling at his words.
    for (const asked of [this.m1, this.dialogueNode]) asked.on('touch-start', () => this.pat());
  }

  /** In the game scene; a level that is looked at alone has no such bar. */
  override start(): void {
    const face = this.node.parent?.parent?.child('titlesBtn2');
    const visit = ({ location }: TouchEvent) => {
      if (this.open && !this.state && this.m1.worldBox().contains(location)) this.react({ target: this.visitor });
    };
    face?.on('touch-cancel', visit, this.node);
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
