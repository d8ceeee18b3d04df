/** Five things, none of them ready to eat. Bring the dry noodles under the kettle. */
import { call, ease, moveTo, node, nodes, vec } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { dragWithin, onLift } from './kit/gestures.ts';
import { wrongMarks } from './kit/marks.ts';
import { isAround } from './kit/places.ts';

/** Where the bowl is filled, seen from the kettle, and how near is near enough. */
const UNDER = vec(0, -108);
const NEAR = 20;

export class kwibo_vut_level17 extends FlagLock {
  /** Kettle, noodles, and three things that nobody eats. */
  btnNode = nodes(5);
  posNode = node();
  override wrongNode = wrongMarks<kwibo_vut_level17>(level => level.btnNode);

  override onLoad(): void {
    const [kettle, noodles] = this.btnNode;
    const filled = () => kettle.position.plus(UNDER);
    dragWithin(noodles, {
      top: 350,
      bottom: -410,
      while: () => !this.solved,
      tap: () => this.onBtn(undefined, 2),
    });
    // Let go in the water, the bowl settles on the table below.
    onLift(noodles, () => {
      if (!this.solved && isAround(noodles, this.posNode, -90, -60, 90, 190))
        noodles.run(moveTo(0.2, filled(), ease.out));
    });
    this.poll(0.1, () => {
      const off = noodles.position.minus(filled());
      if (!this.solved && Math.abs(off.x) <= NEAR && Math.abs(off.y) <= NEAR) this.cook();
    });
  }

  private cook(): void {
    this.solved = true;
    this.btnNode[1].run(
      moveTo(0.5, this.posNode.position),
      call(() => this.showRight()),
    );
  }
}
