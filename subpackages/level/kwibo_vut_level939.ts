/**
 * A fierce dog guards the goddess, and he has had bones enough. But somebody peeps in at the edge: push the street until
 * the poodle can be seen, and give him the flower that she asks for.
 */
import {
  call,
  flip,
  forever,
  jumpBy,
  jumpTo,
  moveTo,
  type Node,
  node,
  repeat,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { hops, on, swap } from './kit/motions.ts';
import { pannable } from './kit/pan.ts';

/** Pushed this far, the street moves on by itself to where the poodle can be seen. */
const ENOUGH = -100;
const THERE = -250;
/** Who moves the street less than this has meant the one under the finger, in units. */
const PUSH = 20;

export class kwibo_vut_level939 extends ClickScene {
  override reach = 150;
  touchNode = node();
  /** The street. */
  content = node();
  goddess = node();
  goddessHappy = node();
  maleDog = node();
  femaleDog = node();
  poodle = node();
  /** Where his words come from. */
  voice = node();
  /** What he wears on his face until he falls in love. */
  anger = node();
  heart = node();
  /** The flower in his mouth. */
  carried = node();
  /** What she asks for. */
  wish = node();
  rose = node();
  private femaleDogIn = false;
  /** Where the street was when the finger came. */
  private pushedFrom = 0;

  override onLoad(): void {
    super.onLoad();
    const { touchNode, goddess, maleDog, femaleDog, rose } = this;
    for (const area of [touchNode, goddess, maleDog, femaleDog]) this.pushable(area);
    const isPushed = () => this.pushedFrom - this.content.x >= PUSH;
    for (const who of [goddess, maleDog, femaleDog]) {
      who.on('touch-end', ({ location }) => isPushed() || this.onWrong({ target: who, location }));
      // Whoever pulls somebody away hears why not.
      who.on('touch-cancel', () => isPushed() || this.pulledAt(who));
    }
    // Whoever only peeps in has to move to be seen.
    this.poodle.run(forever(wait(1.5), hops(2, 22, 0.12)));
    this.draggable(rose, (tapped, { location }) => {
      if (tapped) this.refuse({ target: rose, location });
      else if (this.femaleDogIn && this.isOn(rose, maleDog)) this.elope();
      else this.miss(rose);
    });
  }

  private pushable(area: Node): void {
    const { content } = this;
    area.on('touch-start', () => {
      this.pushedFrom = content.x;
    });
    pannable(area, content, {
      left: THERE,
      oneWay: true,
      while: () => this.open && !this.femaleDogIn,
      lifted: () => {
        if (content.x > ENOUGH) return;
        this.femaleDogIn = true;
        content.run(
          moveTo(0.3, vec(THERE, content.y)),
          call(() => this.fallInLove()),
        );
      },
    });
  }

  /** He has seen her. */
  private fallInLove(): void {
    const { maleDog, voice, anger, wish } = this;
    anger.active = false;
    this.acts.maleDog = this.acts.femaleDog = this.acts.wish;
    maleDog.run(flip(), hops(2, 20, 0.12));
    this.node.run(
      this.say(voice, '她是谁？'),
      wait(1.2),
      call(() => {
        wish.active = this.open;
      }),
    );
  }

  private elope(): void {
    const { maleDog, femaleDog, content, wish } = this;
    const beside = femaleDog.position.minus(vec(femaleDog.width / 2, femaleDog.height / 2));
    const trot = repeat(3, wait(0.12), call(this.click));
    const away = jumpBy(0.8, vec(400, 0), 30, 3);
    this.solve(
      swap([this.rose, wish], [this.heart, this.carried]),
      this.say(this.voice, '不看门了！', 1.5),
      wait(0.5),
      on(maleDog, hops(3, 30, 0.15, this.click)),
      wait(0.8),
      together(trot, on(maleDog, jumpTo(0.8, beside, 30, 3))),
      on(femaleDog, flip()),
      together(trot, on(maleDog, away), on(femaleDog, away)),
      swap([this.goddess, maleDog, femaleDog], this.goddessHappy),
      on(content, moveTo(0.3, vec(0, content.y))),
    );
  }
}
