/** A dark lamp with a switch on either side. It lights while both are held, which takes two fingers. */
import { node, nodes } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';

export class kwibo_vut_level26 extends Level {
  btnNode = nodes(2);
  lightOnNode = node();

  override onLoad(): void {
    const held = this.btnNode.map(() => false);
    this.btnNode.forEach((button, i) => {
      const hold = (down: boolean) => () => {
        held[i] = down;
        button.pressed = down;
        button.changed();
      };
      button.on('touch-start', hold(true));
      button.on('touch-move', hold(true));
      button.on('touch-end', hold(false));
      button.on('touch-cancel', hold(false));
    });
    this.poll(0.1, () => {
      if (this.solved || !held.every(Boolean)) return;
      this.lightOnNode.active = true;
      this.showRight();
    });
  }
}
