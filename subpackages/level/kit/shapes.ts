/** Shapes that lie about: each can be pushed anywhere on the stage, and a tap on one is an answer. */
import { Choice } from './choice.ts';
import { kwibo_vut_TouchDraggerInScreen } from './kwibo_vut_TouchDraggerInScreen.ts';

/** A finger that leaves a shape nearer than this to where it came down has tapped it, in units. */
const TAP = 10;

export class Shapes extends Choice {
  protected shapes: kwibo_vut_TouchDraggerInScreen[] = [];

  override onLoad(): void {
    this.shapes = this.node.getAll(kwibo_vut_TouchDraggerInScreen);
    for (const { node: shape } of this.shapes)
      shape.on('touch-end', event => {
        if (event.location.distance(event.startLocation) < TAP) this.onBtn(event, 1);
      });
  }

  /** Takes all shapes from the fingers. */
  protected stopAll(): void {
    for (const shape of this.shapes) shape.stopMove();
  }
}
