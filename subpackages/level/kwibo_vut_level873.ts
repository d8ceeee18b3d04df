/**
 * A hero who fears nothing, and is not ticklish either: he says so before anybody asks. Orange hair sticks out of his suit.
 * Rub the feather over him until he has laughed twice: he laughs his costume off, and sits there as an ape.
 */
import { call, fadeOut, node, type TouchEvent, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { conceal, emerge, pulses, reveal, swap } from './kit/motions.ts';
import { meet } from './kit/places.ts';
import { strokes } from './kit/rub.ts';
import { anywhere, bounded } from './kit/ways.ts';

/** Only a finger that is so far from where it began tickles, in units. */
const FAR = 80;
/** So many of its moves make him laugh, and at so many he begins to squirm. */
const ENOUGH = 50;
const SOME = 10;
const LAUGHS = 2;

export class kwibo_vut_level873 extends StateMachine {
  override way = bounded;
  jumpAudio = 'kwibo_vut_pop';
  /** The hero, and the same bent with laughter. */
  heroNode1 = node();
  heroNode2 = node();
  smokeNode = node();
  orangutanNode = node();
  featherNode = node();
  /** Moves since the last laugh, and laughs so far. */
  private count = 0;
  private count1 = 0;
  private isPlaying = false;

  override onLoad(): void {
    super.onLoad();
    this.onMovedByHand([this.heroNode1], hero => this.node.run(this.say(hero, '手指？不痒！')));
    this.draggable(this.featherNode, () => this.touchHim(), { way: anywhere, moved: event => this.tickle(event) });
  }

  /** He cannot help giggling as soon as it lies on him. */
  private touchHim(): void {
    if (meet(this.featherNode, this.heroNode1)) this.react({ target: this.featherNode });
    else this.node.run(this.say(this.heroNode1, '拿远点！'));
  }

  private tickle({ location, startLocation }: TouchEvent): void {
    const { heroNode1: hero, featherNode: feather } = this;
    const moves = strokes(feather);
    if (!meet(feather, hero) || location.distance(startLocation) <= FAR) return;
    const before = this.count;
    this.count += moves;
    if (before < SOME && this.count >= SOME) this.react({ target: feather });
    if (this.count >= ENOUGH && !this.isPlaying) this.laugh();
  }

  private laugh(): void {
    const { heroNode1: hero } = this;
    this.isPlaying = true;
    this.count1++;
    this.click();
    this.node.run(this.say(hero, this.count1 < LAUGHS ? '哈哈哈！' : '哈哈哈哈哈！'));
    hero.run(
      pulses(1, 0.1, 1.25),
      call(() => {
        this.isPlaying = false;
        this.count = 0;
        if (this.count1 === LAUGHS) this.unmask();
      }),
    );
  }

  private unmask(): void {
    const { heroNode1, heroNode2, smokeNode: smoke, orangutanNode: ape } = this;
    this.solve(
      call(this.click),
      conceal(this.featherNode),
      swap(heroNode1, heroNode2),
      wait(1),
      this.sound(this.jumpAudio),
      conceal(heroNode2),
      reveal(smoke),
      call(() => smoke.run(fadeOut(0.5))),
      wait(0.3),
      emerge(ape, 0.2),
      wait(0.5),
    );
  }
}
