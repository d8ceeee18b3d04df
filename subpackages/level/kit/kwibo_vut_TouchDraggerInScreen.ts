/** The same for a piece that must not leave the stage: it stops at the borders. */
import { vec } from '../../../engine/index.ts';
import { kwibo_vut_TouchDragger } from './kwibo_vut_TouchDragger.ts';

/** How far the edge of a piece may go to the left, to the right and up, and its middle down. */
const STAGE = { left: -340, right: 350, top: 350, bottom: -400 };

export class kwibo_vut_TouchDraggerInScreen extends kwibo_vut_TouchDragger {
  override onLoad(): void {
    super.onLoad();
    this.node.on('touch-move', () => this.stay(), this);
  }

  private stay(): void {
    const { node } = this;
    const half = node.width / 2;
    node.position = vec(
      Math.min(STAGE.right - half, Math.max(STAGE.left + half, node.x)),
      Math.min(STAGE.top - half, Math.max(STAGE.bottom, node.y)),
    );
  }
}
