/** Someone holy stands in a cloud. Rub it away with long strokes: it is dad, who has burnt the fish. */
import { fadeOut, node } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { rubAway } from './kit/rub.ts';

/** Opacity of the smoke at which he shows through, of 255, and how far a finger that only points may move. */
const THIN = 230;
const TAP = 20;

export class kwibo_vut_level41 extends Level {
  smokeNode = node();
  dadNode = node();

  override onLoad(): void {
    const { smokeNode: smoke, dadNode: dad } = this;
    rubAway(smoke, { while: () => !this.solved, gone: () => this.showRight() });
    smoke.on('touch-start', () => this.react({ target: smoke }));
    smoke.on('touch-end', ({ location, startLocation }) => {
      const pointed = location.distance(startLocation) < TAP && dad.worldBox().contains(location);
      if (this.solved || smoke.opacity > THIN || !pointed) return;
      smoke.run(fadeOut(0.3));
      this.showRight();
    });
  }
}
