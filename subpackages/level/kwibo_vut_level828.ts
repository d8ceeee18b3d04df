/**
 * An egg cannot become a hero without a hairdo. Shave the monster, put its hair on the egg and comb it: the shine
 * strikes, the fur flies off, and under it is his mother.
 */
import { call, fadeOut, fadeTo, node, wait } from '../../engine/index.ts';
import { drop, StateMachine } from './frame/StateMachine.ts';
import { on, pulses, reveal, swap, whirlAway } from './kit/motions.ts';

export class kwibo_vut_level828 extends StateMachine {
  bulletAudio = 'kwibo_vut_whoosh';
  heroNode = node();
  monsterNode = node();
  /** Who was in all that fur. */
  motherNode = node();
  /** The monster's bald patch. */
  patchNode = node();
  /** The hair, shaved off, on the hero's head, and combed. */
  hairNode1 = node();
  hairNode2 = node();
  hairNode3 = node();
  /** The beam. */
  waveNode = node();
  razorNode = node();
  combNode = node();

  protected override steps() {
    const { heroNode: hero, monsterNode: monster, razorNode: razor, combNode: comb, waveNode: wave } = this;
    const { hairNode1: heap, hairNode2: mop, hairNode3: quiff } = this;
    const beam = [this.sound(this.bulletAudio), reveal(wave), on(wave, fadeTo(0, 255), fadeOut(0.3))];
    return [
      drop(razor, monster, call(this.click), swap(razor, [heap, this.patchNode]), this.say(monster, '咯咯，好痒！')),
      drop(heap, hero, call(this.click), swap(heap, mop), this.say(mop, '怎么像个鸟窝？')),
      drop(
        comb,
        mop,
        call(this.click),
        swap([comb, mop], quiff),
        wait(0.1),
        ...beam,
        on(monster, pulses(1, 0.2)),
        ...beam,
        reveal(this.motherNode),
        on(monster, whirlAway),
      ),
    ];
  }
}
