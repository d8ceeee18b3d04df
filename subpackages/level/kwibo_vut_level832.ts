/** The hero sits there without 精, as the question says. The spice jar has some: drag the character from its label to him. */
import { call, node, together } from '../../engine/index.ts';
import { drop, StateMachine } from './frame/StateMachine.ts';
import { conceal, hops, on, pulses, reveal, swap } from './kit/motions.ts';

export class kwibo_vut_level832 extends StateMachine {
  scaleAudio = 'kwibo_vut_gift';
  /** The hero before and after. */
  limpNode = node();
  livelyNode = node();
  textNode = node();
  lightNode = node();
  /** The character in the gap of the question at last. */
  filledNode = node();

  protected override steps() {
    const { limpNode: limp, livelyNode: lively, textNode: text, lightNode: light } = this;
    return [
      drop(
        text,
        limp,
        call(this.click),
        this.sound(this.scaleAudio),
        conceal(text),
        reveal(light, this.filledNode),
        together(on(light, pulses(3, 0.2)), on(limp, pulses(3, 0.2))),
        swap([limp, light], lively),
        on(lively, hops(2, 50, 0.2)),
      ),
    ];
  }
}
