/** It rains out of a cloud that hangs on a rail like a curtain. Draw it open with two fingers: someone has a shower. */
import { fadeOut, forever, moveBy, node, place, vec } from '../../engine/index.ts';
import { Parted } from './kit/twoHanded.ts';

/** How far apart the drops are, one below the other. */
const DROPS = vec(0, -90);

export class kwibo_vut_level330 extends Parted {
  override apart = 250;
  override rightAt = vec(200, -30);
  rainNode = node();
  dropsNode = node();
  /** Who stands behind the curtain. */
  xiangzi = node();

  override onLoad(): void {
    super.onLoad();
    this.dropsNode.run(forever(moveBy(0.4, DROPS), place(this.dropsNode.position)));
  }

  protected override succeed(): void {
    this.xiangzi.active = true;
    this.rainNode.run(fadeOut(0.3));
    super.succeed();
  }
}
