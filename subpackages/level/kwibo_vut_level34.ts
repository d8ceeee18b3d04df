/** Grandma wants to cross the street but cannot walk that far. So let the street cross grandma: pull it to her left. */
import { node } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { dragWithin, watchHeld } from './kit/gestures.ts';

/** How far to her left the middle of the street must lie, in units. */
const PAST = 140;

export class kwibo_vut_level34 extends Level {
  grandmaNode = node();
  roadNode = node();

  override onLoad(): void {
    const { grandmaNode: grandma, roadNode: road } = this;
    const isHeld = watchHeld(road);
    dragWithin(road, { bottom: -130, top: 10, while: () => !this.solved });
    // Everybody first tries to lead her over by the hand. A street beneath her can be pulled on all the same.
    grandma.passesTouches = true;
    for (const thing of [grandma, road]) thing.on('touch-start', () => this.react({ target: thing }));
    this.goal(() => !isHeld() && road.x < grandma.x - PAST);
  }
}
