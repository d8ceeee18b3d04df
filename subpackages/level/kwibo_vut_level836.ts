/** A dragon breathes fire at a shield. Hold the pan there and the dough wand in it is fried: with that the little cook is a hero. */
import { call, fadeOut, fadeTo, moveTo, node, together, wait } from '../../engine/index.ts';
import { drop, StateMachine } from './frame/StateMachine.ts';
import { on, pulses, reveal, swap, whirlAway } from './kit/motions.ts';
import { bounded } from './kit/ways.ts';

export class kwibo_vut_level836 extends StateMachine {
  override way = bounded;
  scaleAudio = 'kwibo_vut_gift';
  bulletAudio = 'kwibo_vut_whoosh';
  monsterNode = node();
  /** The child, and the hero that he becomes. */
  childrenNode = node();
  heroNode = node();
  lightNode = node();
  waveNode = node();
  shieldNode = node();
  magicWandkNode = node();
  panNode2 = node();
  /** What fries in the pan, and what is left of pan and shield when it is done. */
  doughNode = node();
  leftNode = node();

  protected override steps() {
    const { monsterNode: monster, childrenNode: child, heroNode: hero, lightNode: light, waveNode: wave } = this;
    const { shieldNode: shield, magicWandkNode: wand, panNode2: pan, leftNode: left } = this;
    const blow = [this.sound(this.bulletAudio), reveal(wave), on(wave, fadeTo(0, 255), fadeOut(0.3))];
    return [
      drop(
        pan,
        shield,
        call(() => this.keep(pan)),
        call(() => this.keep(shield)),
        on(pan, moveTo(0.15, shield.position.plus(50, 10))),
        this.say(pan, '滋啦！', 0.8),
        wait(0.5),
        call(() => {
          this.doughNode.color = wand.color;
        }),
        wait(0.5),
        swap([pan, shield], [left, wand]),
        this.sound(this.bulletAudio),
        on(wand, moveTo(0, shield.position), moveTo(0.3, wand.position)),
      ),
      drop(
        wand,
        child,
        swap(wand, light),
        this.sound(this.scaleAudio),
        together(on(light, pulses(3, 0.2)), on(child, pulses(3, 0.2))),
        swap([light, child], hero),
        ...blow,
        on(monster, pulses(1, 0.2)),
        ...blow,
        on(monster, whirlAway),
      ),
    ];
  }
}
