/** Grandfather's ring has lost all but its stone. Grandmother's green bag is closed by a golden ring, and that one fits. */
import { moveTo, type Node, node, vec } from '../../engine/index.ts';
import { Choice } from './kit/choice.ts';
import { onLift } from './kit/gestures.ts';
import { homing } from './kit/homing.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { pulses } from './kit/motions.ts';
import { meet } from './kit/places.ts';

/** Where the ring sits below its stone, seen from the bag. */
const FITTED = vec(1, 343);
/** A finger that has moved the ring less than this has tapped it, in units. */
const TAP = 10;

export class kwibo_vut_level243 extends Choice {
  override hold = 1.5;
  greenBag = node();
  grandmaFace = node();
  /** The stone in its box, and the upper edge of the ring. */
  earring1 = node();
  earring2 = node();

  override onLoad(): void {
    const ring = this.greenBag.children[0].get(kwibo_vut_TouchDragger)!;
    const isFitted = () => meet(this.earring2, this.earring1);
    const home = ring.node.position;
    onLift(ring.node, () => {
      if (this.solved || isFitted()) return;
      if (ring.node.position.distance(home) < TAP) this.node.run(this.say(this.grandmaFace, '那是我的扣子！'));
      else this.react({ target: ring.node });
    });
    const look = homing(ring, 0.2, isFitted);
    this.poll(0.2, () => this.solved || look());
    this.goal(
      () => !ring.getMoveState() && !ring.node.isMoving && isFitted(),
      () => {
        ring.stopMove();
        ring.node.run(moveTo(0.2, FITTED));
      },
      0,
    );
  }

  protected override refused(thing: Node): void {
    super.refused(thing);
    thing.run(pulses(1, 0.2));
  }
}
