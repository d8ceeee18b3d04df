/** A dark lamp with a switch on either side. It lights while both are held, which takes two fingers. */
import { node, nodes } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { watchHeld } from './kit/gestures.ts';

export class kwibo_vut_level26 extends Level {
  btnNode = nodes(2);
  lightOnNode = node();
  /** One switch gives half the light. */
  glimmerNode = node();

  override onLoad(): void {
    const held = this.btnNode.map(watchHeld);
    this.poll(0, () => {
      this.glimmerNode.active = held.some(isHeld => isHeld());
    });
    this.goal(
      () => held.every(isHeld => isHeld()),
      () => {
        this.lightOnNode.active = true;
      },
    );
  }
}
