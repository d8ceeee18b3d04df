/**
 * Wukong is stuck under a mountain, and his master in the traffic. The seal on the mountain is only a lot that wins
 * nothing: take the mountain itself off him.
 */
import { call, node, nodes, part, wait } from '../../engine/index.ts';
import { Level, lateTips } from './frame/Level.ts';
import { onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { swap } from './kit/motions.ts';

/** As long as the middle of the mountain is in here, it lies on him. */
const OVER = { left: -268, right: 152, top: 76, bottom: -135 };
/** A finger that has gone less than this has tapped, in units. */
const TAP = 5;
/** Seconds between two honks of the master. */
const JAM = 6;

export class kwibo_vut_level188 extends Level {
  override tips = lateTips;
  dragNode = part(kwibo_vut_TouchDragger);
  sealNode = node();
  /** The sign beside the mountain, and a message from the master. */
  text = nodes(2);
  all = node();
  /** Under the mountain, and free. */
  animation1 = node();
  animation2 = node();

  override onLoad(): void {
    const { node: mountain } = this.dragNode;
    const seal = this.sealNode;
    // Whoever pulls at the seal gets the seal, and not the mountain.
    for (const kind of ['touch-start', 'touch-move', 'touch-end', 'touch-cancel'] as const)
      seal.on(kind, event => event.stop());
    onLift(seal, ({ location, startLocation }) => {
      if (this.solved) return;
      if (location.distance(startLocation) > TAP) this.refused(undefined, '= torn');
      else this.react({ target: seal });
    });
    const { text, all, animation1: trapped, animation2: free } = this;
    onLift(trapped, ({ location, startLocation }) => {
      if (this.solved) return;
      if (location.distance(startLocation) > TAP) this.refused(undefined, '= pulled');
      else this.refused(trapped);
    });
    const isOff = () => {
      const { x, y } = mountain;
      return x < OVER.left || x > OVER.right || y > OVER.top || y < OVER.bottom;
    };
    onLift(mountain, ({ location, startLocation }) => {
      if (this.solved || isOff()) return;
      if (location.distance(startLocation) > TAP) this.refused(undefined, '= moved');
      else this.react({ target: mountain });
    });
    this.poll(JAM, () => this.react({ target: text[1] }));
    this.poll(0, () => {
      if (this.solved || this.dragNode.getMoveState() || !isOff()) return;
      this.solved = true;
      this.dragNode.stopMove();
      this.node.run(
        swap([...text, mountain, trapped], [all, free]),
        wait(0.5),
        call(() => this.showRight()),
      );
    });
  }
}
