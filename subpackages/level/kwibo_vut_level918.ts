/** Which of the three dogs comes home with you? They have never been parted: a finger on each of them, then the button. */
import { nodes, vec } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { watchHeld } from './kit/gestures.ts';
import { reveal } from './kit/motions.ts';

/** Seconds for which the button rests after a wrong answer. */
const REST = 0.5;

export class kwibo_vut_level918 extends StateMachine {
  /** The dogs, and the tick of each. */
  girlNode = nodes(3);
  tickNode = nodes(3);
  /** The box of each dog; it speaks for a dog that is given up for another. */
  padNode = nodes(3);
  private tried = false;

  override onLoad(): void {
    super.onLoad();
    const { girlNode: dogs, tickNode: ticks } = this;
    this.shortcut(() => this.node.run(reveal(...ticks)));
    const held = dogs.map(watchHeld);
    dogs.forEach((dog, i) => {
      dog.on('touch-start', () => {
        if (this.solved) return;
        this.click();
        // Only a finger keeps the tick of another dog.
        ticks.forEach((tick, other) => {
          if (other === i || held[other]()) return;
          // Whoever has chosen one in vain, and tries several, is told how.
          if (tick.active && this.tried) this.react({ target: this.padNode[other] });
          tick.active = false;
        });
        ticks[i].active = true;
      });
    });
  }

  /** "Take home" was pressed. */
  override onClick(): void {
    if (!this.open) return;
    this.click();
    const left = this.girlNode.filter((_, i) => !this.tickNode[i].active);
    if (!left.length) {
      this.solve();
      return;
    }
    this.busy = true;
    this.tried = true;
    this.scheduleOnce(() => {
      this.busy = false;
    }, REST);
    for (const tick of this.tickNode) tick.active = false;
    const [first, ...others] = left;
    this.refuse({ target: first, location: this.node.pointToWorld(vec()) }, 'finger');
    for (const dog of others) this.refused(dog);
  }
}
