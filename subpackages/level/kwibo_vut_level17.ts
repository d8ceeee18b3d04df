/** Five things, none of them ready to eat. Bring the dry noodles under the kettle. */
import { call, moveTo, node, nodes, pic, scaleTo, vec } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { dragWithin } from './kit/gestures.ts';
import { wrongMarks } from './kit/marks.ts';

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
    dragWithin(noodles, {
      top: 350,
      bottom: -410,
      while: () => !this.solved,
      tap: () => this.onBtn(undefined, 2),
    });
    this.poll(0.1, () => {
      const off = noodles.position.minus(kettle.position.plus(UNDER));
      if (!this.solved && Math.abs(off.x) <= NEAR && Math.abs(off.y) <= NEAR) this.cook();
    });
  }

  private cook(): void {
    const noodles = this.btnNode[1];
    this.solved = true;
    noodles.pic = pic('noto:steaming-bowl');
    noodles.run(scaleTo(0.5, 1.5));
    noodles.run(
      moveTo(0.5, this.posNode.position),
      call(() => this.showRight()),
    );
  }
}
