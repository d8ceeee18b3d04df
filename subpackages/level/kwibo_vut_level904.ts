/**
 * Fireworks are about to go off, her hands are full, and the headphones are no help. The big ears are a hair band: cover the
 * two real ones at once.
 */
import { type Node, node, rotateBy } from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';
import { onLift } from './kit/gestures.ts';
import { on, pulses } from './kit/motions.ts';

/** How many of the pieces are real ears. */
const REAL = 2;

export class kwibo_vut_level904 extends DropSetup {
  override movable = 0;
  override targets = 0;
  /** What burns at the fuse; with each spark the hair band twitches. */
  spark = node();
  band = node();
  /** Headphones that are even louder. */
  phones = node();
  private readonly covered = new Set<Node>();

  override onLoad(): void {
    super.onLoad();
    this.tempt(this.phones);
    const twitch = on(this.band, rotateBy(0.08, 5), rotateBy(0.14, -10), rotateBy(0.08, 5));
    this.poll(1.1, () => this.solved || this.node.run(on(this.spark, pulses(1, 0.1)), twitch));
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
