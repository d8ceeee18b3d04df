/** A mermaid sleeps like a stone. Her tail hides a wand, the wand makes the frog a prince, and the prince wakes her. */
import { node } from '../../engine/index.ts';
import { act, drop, StateMachine } from './frame/StateMachine.ts';
import { swap } from './kit/motions.ts';

export class kwibo_vut_level748 extends StateMachine {
  scaleAudio = 'kwibo_vut_gift';
  frogNode = node();
  magicWandkNode = node();
  /** What sticks out from under her tail. */
  peek = node();
  princeNode = node();
  mermaidNode = node();
  endNode = node();

  protected override steps() {
    const { frogNode: frog, magicWandkNode: wand, princeNode: prince, mermaidNode: mermaid, endNode: end } = this;
    return [
      act(swap(this.peek, wand)),
      drop(wand, frog, this.sound(this.scaleAudio), swap([wand, frog], prince)),
      drop(prince, mermaid, swap([prince, mermaid], end)),
    ];
  }

  onClickTail(): void {
    this.click();
    this.take(0);
  }
}
