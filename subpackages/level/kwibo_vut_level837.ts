/**
 * He wants to be a hero, but there is no villain. Slap the old television three times: out of it falls 坏. That turns the
 * good egg into a bad one, and whoever has caught that is a hero: bring it to him.
 */
import { call, hide, moveBy, type Node, node, rotateBy, show, vec, wait } from '../../engine/index.ts';
import { act, drop, StateMachine } from './frame/StateMachine.ts';
import { conceal, hops, on, reveal, swap } from './kit/motions.ts';
import { bounded } from './kit/ways.ts';

/** Slaps that the television stands. */
const SLAPS = 3;

export class kwibo_vut_level837 extends StateMachine {
  override way = bounded;
  jumpAudio = 'kwibo_vut_gift';
  slapAudio = 'kwibo_vut_collide';
  childrenNode = node();
  heroNode = node();
  /** The television, and the character that falls out of it. */
  magicWandkNode = node();
  magicWandkNode1 = node();
  /** The egg, good and bad. */
  eggNode = node();
  eggNode1 = node();
  /** Whoever is on television when it is slapped, and does not like it. */
  guest = node();
  guests = ['noto:astonished-face', 'noto:unamused-face'];
  private count = 0;

  protected override steps() {
    const { childrenNode: child, heroNode: hero, magicWandkNode: television, magicWandkNode1: bad } = this;
    const { eggNode: egg, eggNode1: badEgg } = this;
    return [
      act(
        reveal(bad),
        on(bad, moveBy(0.2, vec(0, -50))),
        // From now on it lies where it has fallen.
        call(() => this.homes.set(bad, bad.position)),
        swap(television, bad.children[0]),
      ),
      drop(bad, egg, swap([bad, egg], badEgg), call(this.click)),
      drop(
        badEgg,
        child,
        this.sound(this.jumpAudio),
        conceal(badEgg, child),
        reveal(hero),
        on(hero, hops(2, 50, 0.2)),
        wait(0.1),
      ),
    ];
  }

  /** Once there is a villain, the boy no longer asks for one. */
  override react(answer: { target?: Node }): void {
    const { childrenNode: child, eggNode1: badEgg } = this;
    if (this.open && answer.target === child && badEgg.active) {
      this.node.run(this.say(child, '快把坏蛋\n抓来给我！'), on(badEgg, hops(1, 30, 0.12)));
    } else super.react(answer);
  }

  onClickMagicwandk(): void {
    if (!this.open || this.state) return;
    const { guest, guests, magicWandkNode: television } = this;
    this.click();
    this.play(this.slapAudio);
    guest.pic = guests[this.count++ % guests.length];
    guest.run(show(), wait(0.5), hide());
    television.run(rotateBy(0.05, 8), rotateBy(0.1, -14), rotateBy(0.05, 6));
    if (this.count === SLAPS) this.take(0);
  }
}
