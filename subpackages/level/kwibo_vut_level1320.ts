/**
 * He wants some peace at last. Out with the banana skin and the ball of paper; and the third nuisance does not lie about,
 * it is the false beak that never stops asking, whoever wears it.
 */
import { call, moveBy, type Node, node, vec, view, wait } from '../../engine/index.ts';
import type { Answer } from './kit/marks.ts';
import { hops, on, sparkle, swap } from './kit/motions.ts';
import { PulledOff } from './kit/pulledOff.ts';

const QUESTIONS = ['有对象吗？', '工资多少？', '买房了吗？'];
/** Seconds between two questions, and how much louder they get with each thing that has gone. */
const PAUSE = 1.2;
const LOUDER = 0.16;
/** So near to a side of the room, in widths of its own, a thing is thrown out. */
const EDGE = 1.5;

export class kwibo_vut_level1320 extends PulledOff {
  flyin = 'kwibo_vut_whoosh';
  bg = node();
  bananerPeel = node();
  spitBall = node();
  beak = node();
  /** The parrot with the beak, and without it. */
  bird1 = node();
  bird2 = node();
  human = node();
  /** He with the noise, and without it. */
  annoyed = node();
  calm = node();
  /** What he says before and after. */
  dialog1 = node();
  dialog2 = node();
  /** What the parrot asks. */
  asking = node();
  shiningParticle = node();
  private readonly gone = new Set<Node>();
  private asked = 0;

  override onLoad(): void {
    super.onLoad();
    for (const litter of [this.bananerPeel, this.spitBall]) {
      const dropped = (tapped: boolean) => {
        if (this.isOut(litter)) this.throwOut(litter);
        else if (tapped) this.tapped(litter);
        else this.miss(litter);
      };
      this.draggable(litter, dropped, { taken: this.click });
    }
    const { beak } = this;
    this.pullable(
      beak,
      () => this.remove(beak),
      () => (this.isOut(beak) ? this.throwOut(beak) : this.tapped(beak)),
    );
    this.poll(PAUSE, () => this.ask());
  }

  /** The room and the parrot click no more once he has his peace. */
  override clickMusic(answer?: Answer): void {
    if (this.open) super.clickMusic(answer);
  }

  private ask(): void {
    this.asked++;
    this.asking.children[0].text = QUESTIONS[this.asked % QUESTIONS.length];
    this.asking.run(hops(1, 10, 0.08));
  }

  private isOut(thing: Node): boolean {
    return Math.abs(this.bg.placeOf(thing).x) >= this.bg.width / 2 - EDGE * thing.width;
  }

  private throwOut(thing: Node): void {
    this.keep(thing);
    this.click();
    thing.run(
      moveBy(0.2, vec((thing.x > 0 ? 1 : -1) * (view.width / 2))),
      call(() => this.remove(thing)),
    );
  }

  private remove(thing: Node): void {
    const { beak, bird1, bird2, asking } = this;
    thing.active = false;
    if (this.gone.has(thing)) return;
    this.gone.add(thing);
    asking.scale = 1 + this.gone.size * LOUDER;
    if (thing === beak)
      this.node.run(swap([bird1, asking], bird2), sparkle(this.shiningParticle), this.sound(this.flyin));
    if (this.gone.size === 3) this.enjoy();
  }

  private enjoy(): void {
    const { annoyed, calm, human, dialog1, dialog2 } = this;
    this.solve(
      swap(annoyed, calm),
      this.popUp(dialog2),
      wait(0.3),
      this.popDown(dialog1),
      wait(0.3),
      on(human, hops(2, 50, 0.1, this.click)),
      wait(0.1),
    );
  }
}
