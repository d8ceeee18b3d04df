/** Three chicks want to see stars in broad daylight. Shake the phone until they are dizzy. */
import { moveBy, nodes, vec } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';

export class kwibo_vut_level56 extends FlagLock {
  /** What turns above each chick's head. */
  dizzyNode = nodes(3);
  starNode = nodes();

  override onLoad(): void {
    this.onPose('SHAKE', 0.2, () => {
      for (const dizzy of this.dizzyNode) dizzy.active = true;
      for (const star of this.starNode) star.run(moveBy(0.2, vec(0, 20)));
      this.solve();
    });
  }
}
