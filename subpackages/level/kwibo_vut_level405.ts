/** A man's breath hangs green before his mouth, above toothbrush, mint and flowers. Wipe the cloud itself away. */
import { node, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { rubAway } from './kit/rub.ts';

export class kwibo_vut_level405 extends TouchSetup {
  // A cross on a half-wiped cloud would be half wiped itself.
  override crossOn: TouchSetup['crossOn'] = 'screen';
  /** The cloud, in a holder of its own. */
  pointNode = node();

  override onLoad(): void {
    super.onLoad();
    const { pointNode } = this;
    this.rightAt = pointNode.parent!.position.plus(vec(40, -210));
    this.setUpTouch(pointNode);
    rubAway(pointNode, { reach: 1, beside: 30, step: 3, while: () => this.moving, gone: () => this.win() });
  }
}
