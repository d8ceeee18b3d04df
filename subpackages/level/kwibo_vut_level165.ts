/** A raccoon sits on a nest, but raccoons lay no eggs. Push it aside: a 20 and a 5 lie there, which makes 25. */
import { ease, moveTo, nodes, part, type TouchEvent } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { wrongMarks } from './kit/marks.ts';
import { sways } from './kit/motions.ts';

/** A raccoon that was moved less than this has only been touched, in units. */
const TOUCHED = 10;

export class kwibo_vut_level165 extends Counter {
  override number = '25';
  /** Can be dragged, and counts only while a finger has it. */
  okBtn = part(kwibo_vut_TouchDragger);
  raccoon = part(kwibo_vut_TouchDragger);
  /** Where one would hide money. */
  placeNode = nodes(6);
  wrongNode1 = wrongMarks<kwibo_vut_level165>(level => level.placeNode);
  private move = false;

  override onLoad(): void {
    const { node } = this.raccoon;
    const nest = node.position;
    let from = nest;
    node.on('touch-start', () => {
      from = node.position;
    });
    node.on('touch-end', () => {
      if (this.solved || node.position.distance(from) > TOUCHED) return;
      node.run(sways(3, 8, 0.05));
      this.node.run(this.say(node, '嘘，\n我在孵蛋！'));
    });
    this.goHome = () => {
      this.raccoon.stopMove();
      node.run(moveTo(0.4, nest, ease.out));
    };
  }

  private goHome = () => {};

  override update(dt: number): void {
    this.move = this.okBtn.getMoveState();
    super.update(dt);
  }

  override onOkBtn(): void {
    if (this.move) super.onOkBtn();
  }

  playFalseAction(_event: TouchEvent, code: string): void {
    if (!this.open) return;
    this.busy = true;
    this.refused(this.placeNode[+code - 1]);
    this.showWrong(this.wrongNode1[+code - 1], () => {
      this.busy = false;
    });
  }

  protected override solve(): void {
    this.goHome();
    super.solve();
  }
}
