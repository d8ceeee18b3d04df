/** A raccoon sits on a nest, and a 5 sticks out of it. Push it aside: a 20 lies there too, which makes 25. */
import { ease, moveTo, part, vec } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { sways } from './kit/motions.ts';

/** A raccoon that was moved less than this has only been touched, in units. */
const TOUCHED = 10;

export class kwibo_vut_level165 extends TrapCounter {
  override number = '25';
  /** Can be dragged, and counts only while a finger has it. */
  okBtn = part(kwibo_vut_TouchDragger);
  raccoon = part(kwibo_vut_TouchDragger);
  private move = false;
  private nest = vec();

  override onLoad(): void {
    const { node } = this.raccoon;
    let from = node.position;
    this.nest = from;
    node.on('touch-start', () => {
      from = node.position;
    });
    node.on('touch-end', () => {
      if (this.solved || node.position.distance(from) > TOUCHED) return;
      node.run(sways(3, 8, 0.05));
      this.node.run(this.say(node, '嘘，\n我在孵蛋！'));
    });
  }

  override update(dt: number): void {
    this.move = this.okBtn.getMoveState();
    super.update(dt);
  }

  override onOkBtn(): void {
    if (this.move) super.onOkBtn();
  }

  protected override solve(): void {
    this.raccoon.stopMove();
    this.raccoon.node.run(moveTo(0.4, this.nest, ease.out));
    super.solve();
  }
}
