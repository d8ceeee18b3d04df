/**
 * A small boy stands before a troll with 999 lives. The last of his thirty-six stratagems is to run away: push him to
 * either side, and he comes back with a hero. A tap on him starts a fight that he loses.
 */
import {
  type Action,
  call,
  fadeOut,
  moveBy,
  moveTo,
  type Node,
  node,
  nodes,
  repeat,
  rotateBy,
  scaleTo,
  sequence,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { directionOf } from './kit/gestures.ts';
import { conceal, hops, on, pulses, reveal, whirlAway } from './kit/motions.ts';
import { bounded } from './kit/ways.ts';

/** The boy's pictures, and the scale of each. */
const STANDS = { picture: 0, scale: 0.8 };
const RUNS = { picture: 1, scale: 1.46 };
const THROWS = { picture: 2, scale: 1.46 };
/** His scale in the middle of a stride. */
const STRIDE = 1.6;

export class kwibo_vut_level871 extends StateMachine {
  override way = bounded;
  override crossesBusy = true;
  bulletAudio = 'kwibo_vut_whoosh';
  boxAudio = 'kwibo_vut_collide';
  runAudio = 'kwibo_vut_whoosh';
  monsterNode = node();
  childrenNode = node();
  childrenSprite = nodes(3);
  heroNode = node();
  waveNode = node();
  /** What the troll and the boy lose in a fight. */
  textNode1 = node();
  textNode2 = node();
  /** The shout that he should run. */
  wordNode = node();
  bookNode = node();

  override onLoad(): void {
    super.onLoad();
    const { childrenNode: child, heroNode: hero, monsterNode: monster } = this;
    for (const who of [child, hero, monster]) this.homes.set(who, who.position);
    child.yields = true;
    child.on('touch-move', event => {
      const direction = directionOf(event);
      if (this.open && (direction === 'left' || direction === 'right')) this.flee(direction === 'left' ? -1 : 1);
    });
    child.on('touch-end', () => this.open && this.fight());
    child.on('touch-cancel', () => this.open && this.node.run(this.say(child, '跑哪边？', undefined, 'left')));
  }

  private flee(side: number): void {
    const { wordNode: shout } = this;
    this.solve(
      call(() => shout.run(fadeOut(0.8))),
      reveal(shout),
      wait(0.3),
      this.look(RUNS, side),
      wait(0.5),
      this.sound(this.runAudio),
      ...(side < 0 ? this.meetHalfway() : this.fetch()),
      ...this.beatMonster(),
    );
  }

  /** He turns round out of sight, while the hero comes from there already. */
  private meetHalfway(): Action[] {
    const { childrenNode: child, heroNode: hero } = this;
    const way = vec(300);
    const run = (side: number) => together(moveBy(0.6, way.times(side)), this.strides(side, 1, 0.3));
    return [
      call(() => child.run(run(-1), this.look(RUNS), run(1), this.look(STANDS))),
      on(hero, moveBy(0, way.times(-1))),
      reveal(hero),
      wait(0.6),
      on(hero, moveBy(0.3, way)),
    ];
  }

  /** He runs past the troll and off, and both come back side by side. */
  private fetch(): Action[] {
    const { childrenNode: child, heroNode: hero } = this;
    const home = (who: Node) => moveTo(1, this.homes.get(who)!);
    return [
      on(child, together(moveBy(1, vec(700)), this.strides(1, 2, 0.25)), this.look(RUNS, -1)),
      call(() => {
        hero.x = child.x - 82;
        hero.scaleX = -1;
      }),
      reveal(hero),
      together(on(child, together(home(child), this.strides(-1, 2, 0.25))), on(hero, home(hero))),
      this.look(STANDS),
      call(() => {
        hero.scaleX = 1;
      }),
    ];
  }

  private beatMonster(): Action[] {
    const { childrenNode: child, heroNode: hero, monsterNode: monster } = this;
    return [
      this.say(child, '救兵来啦！', undefined, 'left'),
      wait(0.1),
      this.fire(),
      on(monster, pulses(1, 0.2)),
      this.fire(),
      call(() => monster.run(whirlAway)),
      wait(0.4),
      call(() => {
        child.run(repeat(2, hops(1, 50, 0.1), call(this.click)));
        hero.run(hops(2, 50, 0.1));
      }),
      wait(0.2),
    ];
  }

  /** He throws his book, and the troll does not even notice. */
  private fight(): void {
    const { childrenNode: child, monsterNode: monster, bookNode: book } = this;
    const home = this.homes.get(child)!;
    const lair = this.homes.get(monster)!;
    this.busy = true;
    this.click();
    this.node.run(
      this.look(THROWS),
      wait(0.1),
      call(() => this.scheduleOnce(() => this.lose(this.textNode1), 0.1)),
      reveal(book),
      together(this.fire(), on(book, moveTo(0.3, lair), moveTo(0, book.position))),
      conceal(book),
      this.look(STANDS),
      on(monster, pulses(1, 0.2)),
      on(monster, moveTo(0.1, home)),
      this.sound(this.boxAudio),
      call(() => {
        child.run(together(moveBy(0.6, vec(-500)), rotateBy(0.6, -720)));
        monster.run(wait(0.1), moveTo(0.1, lair));
        this.lose(this.textNode2);
      }),
      wait(0.5),
      call(() => this.refuse({ target: child, location: child.parent!.pointToWorld(home) }, 'finger')),
      wait(0.6),
      call(() => {
        child.position = home;
        child.angle = 0;
        this.busy = false;
      }),
    );
  }

  /** A number pops up over whoever was hit. */
  private lose(number: Node): void {
    const { position } = number;
    number.run(
      reveal(number),
      moveBy(0.2, vec(0, 20)),
      together(moveBy(0.1, vec(0, 10)), fadeOut(0.1)),
      call(() => Object.assign(number, { position, opacity: 255, active: false })),
    );
  }

  private fire(): Action {
    const { waveNode: wave } = this;
    return sequence(
      this.sound(this.bulletAudio),
      call(() => Object.assign(wave, { opacity: 255, active: true })),
      on(wave, fadeOut(0.3)),
    );
  }

  private look({ picture, scale }: typeof RUNS, side = 1): Action {
    return call(() => {
      this.childrenSprite.forEach((look, i) => {
        look.active = i === picture;
      });
      this.childrenNode.scaleX = scale * side;
      this.childrenNode.scaleY = scale;
    });
  }

  private strides(side: number, times: number, seconds: number): Action {
    const to = (scale: number) => scaleTo(seconds, scale * side, undefined, scale);
    return repeat(times, to(STRIDE), to(RUNS.scale));
  }
}
