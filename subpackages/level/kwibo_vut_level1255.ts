/**
 * Idle: no button leads here in this edition. The level of this number is a drawing. Something is missing in the
 * picture. Tap the spot, and a red ring shows it; chalk and pointer are of no use.
 */
import { node, vec, wait } from '../../engine/index.ts';
import { HolidayScene } from './frame/ClickEvent.ts';
import { reveal } from './kit/motions.ts';

export class kwibo_vut_level1255 extends HolidayScene {
  human = node();
  chalk = node();
  pointer = node();
  /** Where something is missing, and the ring round it. */
  triggerNode = node();
  redCirle = node();

  override onLoad(): void {
    super.onLoad();
    this.redCirle.active = false;
    this.rightNode.position = vec(54, 20);
    for (const tool of [this.chalk, this.pointer]) this.draggable(tool);
    this.human.on('touch-end', event => {
      event.stop();
      if (this.open) this.refuse(event);
    });
    this.triggerNode.on('touch-end', event => {
      event.stop();
      this.solve(reveal(this.redCirle), wait(0.3));
    });
  }
}
