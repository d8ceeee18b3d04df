/** Every sign claims the best view. Push the park to the left: there one can be a strongman. Tap the hole for the face, then OK. */
import { node } from '../../engine/index.ts';
import { Strip } from './kit/strip.ts';

/** How far the ring may be from the spot, in units. */
const NEAR = { beside: 50, below: 20, above: 50 };

export class kwibo_vut_level960 extends Strip {
  /** The best spot. */
  posNode = node();
  /** The ring round the spot that the player has chosen. */
  redStringNode = node();

  override onLoad(): void {
    super.onLoad();
    const { node: root, redStringNode: ring } = this;
    this.touchNode.on('touch-end', ({ location }) => {
      if (!this.open) return;
      this.click();
      ring.position = root.pointFromWorld(location);
      ring.active = true;
    });
  }

  onOKBtn(): void {
    if (!this.open) return;
    const { posNode, redStringNode: ring } = this;
    const { x, y } = ring.position.minus(this.node.placeOf(posNode));
    this.click();
    if (Math.abs(x) < NEAR.beside && y > -NEAR.below && y < NEAR.above) {
      this.solve();
      return;
    }
    this.refuse({ target: ring });
    ring.active = false;
  }
}
