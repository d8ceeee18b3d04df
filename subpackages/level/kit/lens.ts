/**
 * A lens on a picture: through it one sees what the picture hides. Push it until its middle lies on the hidden thing,
 * let go, and tap it.
 */
import { call, fadeIn, type Node, node, nodes } from '../../../engine/index.ts';
import { TouchSetup } from '../frame/TouchSetup.ts';
import type { Answer } from './marks.ts';
import { isNear } from './places.ts';
import { fencedArea, overStill } from './ways.ts';

/** The hidden thing is seen when the middle of the lens comes so near, in units. */
const SEEN = 110;

export class Lens extends TouchSetup {
  override tap = 5;
  override crossOn: TouchSetup['crossOn'] = 'finger';
  /**
   * The lens, whose first child's first child is the hidden picture; things that are wrong to tap, last the one that
   * hides something; the middle of the lens; and the hidden thing itself, hardly visible until it is found.
   */
  bagArray = nodes();
  /** The hidden thing as the lens shows it, which may come late. */
  warm = node();
  private isSeen = false;
  /** The finger has left the lens on the hidden thing. */
  private aimed = false;

  override onLoad(): void {
    super.onLoad();
    const [lens] = this.bagArray;
    const hidden = lens.children[0].children[0];
    const slide = overStill(hidden, fencedArea(-450, 450));
    const [middle, goal] = this.bagArray.slice(-2);
    lens.on('touch-move', () => {
      this.isSeen ||= this.warm.active && isNear(middle, goal, SEEN);
    });
    for (const thing of this.bagArray) {
      if (thing === this.bagArray.at(-2)) continue;
      this.setUpTouch(thing, 0, {
        way: thing === lens ? slide : undefined,
        lifted: (tapped, event) => {
          if (this.solved) return;
          this.play(this.btnAudio);
          const found = tapped && thing === lens && this.aimed;
          this.aimed = thing === lens && this.isOnGoal();
          if (found) this.win();
          else if (tapped) this.refuse(event);
        },
      });
    }
  }

  /** Whoever has seen where it hides, and taps there without the lens, is right but for that. */
  protected override refuse(answer: Answer): void {
    const [hideout, , goal] = this.bagArray.slice(-3);
    const knows = this.isSeen && (answer.target === hideout || answer.target === goal);
    if (knows) this.node.run(this.say(hideout, '把圆镜拿来再点！'));
    else super.refuse(answer);
  }

  /** For a lens that was tapped in vain answers what its middle lies on. */
  protected override refused(thing?: Node, said?: string): void {
    super.refused(thing === this.bagArray[0] ? this.bagArray.at(-2) : thing, said);
  }

  private isOnGoal(): boolean {
    const [middle, goal] = this.bagArray.slice(-2);
    const { x, y } = goal.parent!.placeOf(middle).minus(goal.position);
    return Math.abs(x) < (middle.width + goal.width) / 4 && Math.abs(y) < (middle.height + goal.height) / 4;
  }

  protected override succeed(): void {
    const goal = this.bagArray.at(-1)!;
    goal.toFront();
    goal.run(
      fadeIn(0.3),
      call(() => this.showRightOn()),
    );
  }
}
