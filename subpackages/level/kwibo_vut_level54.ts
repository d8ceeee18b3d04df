/** Five equal bottles, and only one holds lemonade. Shake the phone: it foams over. */
import { nodes } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';

export class kwibo_vut_level54 extends FlagLock {
  override right = 5;
  /** The bottle before and after shaking. */
  bottleNode = nodes(2);

  override onLoad(): void {
    const [still, foaming] = this.bottleNode;
    this.onPose('SHAKE', 0.2, () => {
      still.active = false;
      foaming.active = true;
    });
  }
}
