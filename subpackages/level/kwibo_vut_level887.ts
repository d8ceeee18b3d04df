/** The princess hides in armour. Lift the visors: her teacher skips it in one, she in the other. Catch her! */
import { call, type Node, node, scaleTo, wait } from '../../engine/index.ts';
import { act, StateMachine } from './frame/StateMachine.ts';
import { directionOf } from './kit/gestures.ts';
import { reveal, swap } from './kit/motions.ts';

export class kwibo_vut_level887 extends StateMachine {
  /** The teacher's armour, shut and open. */
  girlNode1 = node();
  girlNode2 = node();
  /** The princess's armour, shut and open. */
  girlNode3 = node();
  girlNode4 = node();
  redCircleNode = node();

  protected override steps() {
    return [
      act(call(this.click), swap(this.girlNode3, this.girlNode4), this.say(this.girlNode4, '别抓我！')),
      act(call(this.click), reveal(this.redCircleNode), wait(0.2)),
    ];
  }

  override onLoad(): void {
    super.onLoad();
    const onLiftedVisor = (armour: Node, then: () => void) => {
      const size = armour.scaleX;
      armour.on('touch-move', event => armour.active && directionOf(event) === 'up' && then());
      armour.on('touch-end', () => armour.run(scaleTo(0.1, 1.2 * size), scaleTo(0.1, size)));
    };
    onLiftedVisor(this.girlNode1, () =>
      this.node.run(swap(this.girlNode1, this.girlNode2), this.say(this.girlNode2, '嘘！我不在！')),
    );
    onLiftedVisor(this.girlNode3, () => this.take(0));
  }

  onGirl3(): void {
    this.take(1);
  }
}
