/** One of the dwarfs is a horse. Pull at the ring under his robe, and his long legs come down. */
import { call, moveBy, node, vec, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { swap } from './kit/motions.ts';
import { bounded } from './kit/ways.ts';

/** A finger pulls once it has gone down this far, in units, and more down than sideways. */
const PULL = 2;

export class kwibo_vut_level889 extends StateMachine {
  override way = bounded;
  /** The spy in disguise, and what he is. */
  dwarfNode = node();
  horseNode = node();
  legNode = node();
  touchNode = node();

  override onLoad(): void {
    super.onLoad();
    this.touchNode.on('touch-move', ({ location, startLocation }) => {
      const { x, y } = location.minus(startLocation);
      if (this.open && y < -PULL && -y >= Math.abs(x)) this.unmask();
    });
  }

  private unmask(): void {
    const { dwarfNode, horseNode, legNode } = this;
    this.solve(
      swap(dwarfNode, [horseNode, legNode]),
      call(() => legNode.run(moveBy(0.1, vec(0, -100)))),
      call(this.click),
      wait(0.2),
    );
  }
}
