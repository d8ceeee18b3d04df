/** Fireworks are about to go off, and her hands are full. The big ears are a hair band: cover the two real ones at once. */
import type { Node } from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';
import { onLift } from './kit/gestures.ts';

/** How many of the pieces are real ears. */
const REAL = 2;

export class kwibo_vut_level904 extends DropSetup {
  override movable = 0;
  override targets = 0;
  private readonly covered = new Set<Node>();

  override onLoad(): void {
    super.onLoad();
    for (const ear of this.bagArray.slice(0, REAL)) {
      const uncover = () => this.covered.delete(ear);
      ear.on('touch-start', () => {
        if (this.covered.add(ear).size === REAL) this.win();
      });
      onLift(ear, uncover);
    }
  }

  /** Whatever is let go was not enough. */
  protected override dropped(): boolean {
    return true;
  }
}
