/** Two children with chocolate round their mouths hold one tissue. Hold both its ends and pull: each gets a half. */
import { call, moveBy, moveTo, type Node, node, nodes, type TouchEvent, together, vec } from '../../engine/index.ts';
import { watchHeld } from './kit/gestures.ts';
import { on, swap } from './kit/motions.ts';
import { Inviting } from './kit/share.ts';

/** How far each half goes, and the seconds that it takes. */
const TEAR = { way: 50, seconds: 0.3 };
/** Two fingers that go this far without tearing it pull the wrong way; one that goes less than `TAP` only pokes. */
const ASTRAY = 25;
const TAP = 5;
/** How far a single finger drags all of them along, and how much of its own way that is. */
const TUG = { most: 30, share: 0.5, seconds: 0.2 };

export class kwibo_vut_level171 extends Inviting {
  override quakes = false;
  /** The right end of the tissue, and the left one. */
  btnNode = nodes(2);
  bigWhitePaperNode = node();
  /** The halves, each on its end. */
  whitePaperNode = nodes(2);
  /** The children and what they hold. */
  pairNode = node();
  /** What lies between them. */
  gap = node();

  override onLoad(): void {
    super.onLoad();
    const held = this.btnNode.map(watchHeld);
    for (const [i, end] of this.btnNode.entries()) {
      const outwards = i ? -1 : 1;
      end.on('touch-move', event => {
        event.stop();
        if (this.solved) return;
        if (!held.every(isHeld => isHeld())) this.tug(end, event);
        else if (event.delta.x * outwards > 0) this.tear(end, event.delta.x);
        else if (event.location.distance(event.startLocation) > ASTRAY) this.refused(undefined, '= across');
      });
      end.on('touch-end', ({ location, startLocation }) => {
        this.letGo();
        if (this.solved || location.distance(startLocation) >= TAP) return;
        // The other finger is still down.
        if (held[1 - i]()) this.refused(undefined, '= across');
        else this.react({ target: this.bigWhitePaperNode });
      });
      end.on('touch-cancel', () => this.letGo());
    }
  }

  /** A child alone does not tear anything: the other one comes along. */
  private tug(end: Node, { location, startLocation }: TouchEvent): void {
    const { x, y } = location.minus(startLocation);
    // A finger is no knife.
    if (Math.abs(y) > Math.abs(x)) {
      this.react({ target: this.gap });
      return;
    }
    const way = TUG.share * x;
    this.pairNode.x = Math.max(-TUG.most, Math.min(TUG.most, way));
    this.refused(end);
  }

  private letGo(): void {
    if (!this.solved) this.pairNode.run(moveTo(TUG.seconds, vec()));
  }

  private tear(end: Node, way: number): void {
    this.solved = true;
    const [right, left] = this.btnNode;
    end.x += way;
    this.node.run(
      swap(this.bigWhitePaperNode, this.whitePaperNode),
      together(on(left, moveBy(TEAR.seconds, vec(-TEAR.way, 0))), on(right, moveBy(TEAR.seconds, vec(TEAR.way, 0)))),
      call(() => this.showRight()),
    );
  }
}
