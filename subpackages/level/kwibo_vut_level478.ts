/**
 * A goose craned its neck over a wall and cannot get it back in. No plaster helps: push the head down, and let go. What
 * goes in at the top comes out at the bottom.
 */
import { node, nodes, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import type { Answer } from './kit/marks.ts';
import { fencedArea } from './kit/ways.ts';

/** So near to its lowest place, in units, the head may be let go. */
const NEAR = 30;
/** Where the cross stands. */
const CROSS = vec(48, -111);
/** The legs end so far below the middle of the body. */
const LEGLESS = 40;

export class kwibo_vut_level478 extends TouchSetup {
  override hold = 1.5;
  head = node();
  /** Stands on its foot and reaches up into the head. */
  neck = node();
  body = node();
  /** They reach from the ground up to the body. */
  leg = nodes(2);

  override onLoad(): void {
    super.onLoad();
    const { head, neck } = this;
    const highest = head.y;
    const lowest = neck.y + neck.height / 7;
    const area = fencedArea(-400, 350);
    this.setUpTouch(head, 2, {
      way: (to, from) => vec(from.x, Math.min(highest, Math.max(lowest, area(to, from).y))),
      moved: () => {
        neck.height = head.y - neck.y + 10;
        this.finished = head.y - lowest < NEAR;
      },
      lifted: tapped => (tapped || this.finished) && this.onBtn({ target: head }, 2),
    });
  }

  protected override solveByItself(): void {}

  override update(dt: number): void {
    super.update(dt);
    for (const leg of this.leg) leg.height = this.body.y - leg.y - LEGLESS;
  }

  protected override refuse({ target }: Answer): void {
    super.refuse({ target, location: this.node.pointToWorld(CROSS) }, 'finger');
  }
}
