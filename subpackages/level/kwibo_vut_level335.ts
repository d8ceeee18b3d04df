/** No school from 38 degrees on. The sun will not help: a warm finger on the thermometer does, until it is up there. */
import { node, vec } from '../../engine/index.ts';
import { Warmed } from './kit/warmed.ts';

export class kwibo_vut_level335 extends Warmed {
  override hold = 1.5;
  override rightAt = vec(100, -50);
  /** The thermometer. */
  bookNode = node();

  override onLoad(): void {
    super.onLoad();
    const { bookNode: thermometer } = this;
    this.setUpTouch(thermometer, this.right, { lifted: () => this.judge(thermometer) });
    thermometer.on('touch-start', () => {
      this.warms = true;
    });
  }
}
