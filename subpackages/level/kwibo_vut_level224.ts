/**
 * 8 + _ = 0, floating in a pool. The 8 is two swimming rings: put one into the gap, and it says 0 + 0 = 0. The -8
 * that stands on a raft would be right too, but it is made of iron and sinks.
 */
import { call, moveTo, node, rotateTo, scaleTo, together, wait } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { isNear } from './kit/places.ts';

/** How near the gap a ring must be let go, in units, and the seconds in which it glides where it belongs. */
const REACH = 110;
const GLIDE = 0.2;
/** A finger that has moved a ring less than this has tapped it, in units. */
const TAP = 10;
/** Seconds from the solution until the water is gone. */
const EMPTY = 1.1;

export class kwibo_vut_level224 extends SingleLock {
  /** The upper and the lower ring of the 8, and the gap. */
  btnNode1 = node();
  btnNode2 = node();
  actionNode = node();
  noughtNode = node();
  /** The iron -8. */
  spareNode = node();

  override onLoad(): void {
    const { btnNode1: upper, btnNode2: lower } = this;
    const foot = lower.position;
    for (const ring of [upper, lower]) {
      const home = ring.position;
      const letGo = () => {
        if (this.solved) return;
        if (!isNear(ring, this.actionNode, REACH)) {
          if (ring.position.distance(home) < TAP) this.node.run(this.say(upper, '别戳，会漏气！'));
          else this.react({ target: ring });
          this.stage.land(ring);
          ring.run(moveTo(GLIDE, home));
          return;
        }
        this.solved = true;
        this.play(this.btnAudio);
        for (const each of [upper, lower, this.spareNode]) each.get(kwibo_vut_TouchDragger)!.stopMove();
        ring.run(moveTo(GLIDE, this.actionNode.position));
        const other = ring === upper ? lower : upper;
        other.run(
          moveTo(GLIDE, foot),
          call(() => this.solve()),
        );
      };
      ring.on('touch-start', () => {
        ring.headingFor = undefined;
      });
      onLift(ring, letGo);
    }
    this.tempt();
  }

  /** The iron -8 lies in the gap for a moment, sinks, and goes back to its raft. */
  private tempt(): void {
    const { spareNode: spare, actionNode: gap } = this;
    const home = spare.position;
    const { angle } = spare;
    spare.on('touch-start', () => this.solved || spare.stopAll());
    onLift(spare, () => {
      if (this.solved) return;
      const fits = isNear(spare, gap, REACH);
      this.react({ target: spare });
      const back = [moveTo(GLIDE, home), rotateTo(GLIDE, angle)];
      if (fits) spare.run(together(moveTo(GLIDE, gap.position), rotateTo(GLIDE, 0)), wait(1), together(...back));
      else spare.run(together(...back));
    });
  }

  /** Nothing is handed in here: the button only answers. */
  override onOkBtn(): void {
    this.react({ target: this.node.find('okBtn') });
  }

  /** All that work for nothing: a hippo jumps in, the pool is empty, and the rings lie flat on its floor. */
  protected override ending(): void {
    for (const ring of [this.btnNode1, this.btnNode2, this.noughtNode, this.spareNode])
      ring.run(wait(EMPTY), scaleTo(0.5, 1.1, undefined, 0.6));
    super.ending();
  }
}
