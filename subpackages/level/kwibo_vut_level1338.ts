/** Four lucky bags, and all of them lie. "One of us does not work" is a lie too, so the wish can go into any of them. */
import { call, fadeOut, moveTo, type Node, node, scaleTo, together, vec, wait } from '../../engine/index.ts';
import { FestivalDialogue } from './frame/Dialogue.ts';
import { measureWay } from './kit/gestures.ts';
import type { Answer } from './kit/marks.ts';
import { conceal, hops, on, reveal, swap, tumbleIn } from './kit/motions.ts';

/** Degrees by which bags lean over to see where the wish goes. */
const LEAN = 9;
/** Fireworks that go out again; the others stay. */
const BRIEF = 8;
/** A finger that goes further on a button has not tapped it, in units. */
const RUBBED = 60;

export class kwibo_vut_level1338 extends FestivalDialogue {
  paoAudio = 'kwibo_vut_collide';
  flyin = 'kwibo_vut_whoosh';
  /** The bags. */
  m1 = node();
  m2 = node();
  m3 = node();
  m4 = node();
  /** The wish. */
  m5 = node();
  /** Fireworks in the night, and the bags afterwards. */
  m6 = node();
  m7 = node();
  NewYear = node();
  /** The button "none of them works", and how far a finger has gone on it. */
  later = node();
  private rubbed = () => 0;

  private get bags(): Node[] {
    return [this.m1, this.m2, this.m3, this.m4];
  }

  override onLoad(): void {
    super.onLoad();
    const { bags, m5: wish } = this;
    const target = () => bags.find(bag => this.isOn(wish, bag));
    const look = (at?: Node) => {
      for (const bag of bags) bag.angle = at ? LEAN * Math.sign(at.x - bag.x) : 0;
    };
    const drop = () => {
      const bag = target();
      look();
      if (bag) this.grant(bag);
      else this.miss(wish);
    };
    this.draggable(wish, drop, { moved: () => look(target()) });
    this.rubbed = measureWay(this.later);
  }

  override onBtn(answer: Answer, code: string | number): void {
    if (answer.target === this.later && this.rubbed() > RUBBED) this.pulledAt(this.later);
    else super.onBtn(answer, code);
  }

  /**
   * Whoever rubs or pulls the "not" out of "none of them works" has not chosen it, and is right. No bag comes to the wish:
   * it says where it wants to go.
   */
  override pulledAt(thing: Node): void {
    if (thing !== this.later) super.pulledAt(this.bags.includes(thing) ? this.m5 : thing);
    else if (this.open) this.refused(undefined, '= 都灵');
  }

  private grant(bag: Node): void {
    const { bags, m5: wish, m6: night, m7: after, NewYear: greeting } = this;
    this.play(this.rightAudio);
    this.solve(
      on(wish, moveTo(0.3, bag.position)),
      wait(0.2),
      conceal(this.title, ...bags.filter(other => other !== bag)),
      call(() => {
        wish.moveInto(bag);
        wish.position = vec();
      }),
      on(bag, moveTo(0.3, vec()), together(scaleTo(0.3, 3), fadeOut(0.3))),
      reveal(night),
      this.sound(this.paoAudio),
      call(() => {
        greeting.run(tumbleIn());
        greeting.active = true;
        night.children.forEach((firework, i) => {
          if (i) firework.run(wait(0.2 * i), scaleTo(0.4, 1), ...(i > BRIEF ? [] : [fadeOut(0.5)]));
        });
      }),
      wait(3.6),
      swap(night, after),
      this.sound(this.flyin),
      ...after.children.slice(0, 3).flatMap(lucky => [
        wait(0.1),
        call(() => {
          this.click();
          lucky.run(hops(5, 10, 0.1));
        }),
      ]),
      wait(1),
    );
  }
}
