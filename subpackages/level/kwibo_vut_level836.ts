/** A dragon breathes fire at a shield. Hold the pan there and out comes a fried wand: with that the little cook is a hero. */
import { fadeOut, fadeTo, node, together } from '../../engine/index.ts';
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

  protected override steps() {
    const { monsterNode: monster, childrenNode: child, heroNode: hero, lightNode: light, waveNode: wave } = this;
    const { shieldNode: shield, magicWandkNode: wand, panNode2: pan } = this;
    const blow = [this.sound(this.bulletAudio), reveal(wave), on(wave, fadeTo(0, 255), fadeOut(0.3))];
    return [
      drop(pan, shield, swap([pan, shield], wand), this.say(wand, '滋啦！炸好了！')),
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
