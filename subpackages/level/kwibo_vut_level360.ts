/**
 * A chick runs across the meadow under an eagle and wants a big brother who covers it. The cock on the throne does not;
 * under the red cloth the throne is a coop: put it over the chick, or in its way.
 */
import {
  call,
  forever,
  moveBy,
  moveTo,
  type Node,
  node,
  place,
  repeat,
  rotateBy,
  vec,
  view,
  wait,
} from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { isWithin } from './kit/places.ts';

export class kwibo_vut_level360 extends ClickScene {
  /** The chick on its way, and its picture, which waddles. */
  duckRoot = node();
  duck1 = node();
  /** Where it runs. It is quick: a finger that pulls there meant the chick. */
  path = node();
  /** The chick in the coop. */
  duck2 = node();
  cageRoot = node();

  override onLoad(): void {
    super.onLoad();
    const { duckRoot, cageRoot, path } = this;
    const start = vec(view.width / 2 + duckRoot.width / 2, duckRoot.y);
    duckRoot.run(forever(place(start), moveBy(5, vec(-1.3 * view.width))));
    this.duck1.run(forever(rotateBy(0.5, -60), rotateBy(0.5, 60)));
    this.onMovedByHand([duckRoot, path], thing => this.pulledAt(thing));
    // The cock does not stay on a throne that moves.
    this.draggable(cageRoot, (tapped, event) => tapped && this.refuse(event), { taken: () => this.giveClue() });
  }

  override update(dt: number): void {
    super.update(dt);
    if (this.open && isWithin(this.duckRoot, this.cageRoot)) this.cover();
  }

  /** It cannot be brought to anybody. */
  override pulledAt(thing: Node): void {
    const { duckRoot, path } = this;
    if (thing !== duckRoot && thing !== path) super.pulledAt(thing);
    else if (this.open) this.node.run(this.say(duckRoot, '停不下来，\n来罩我！'));
  }

  private cover(): void {
    const { duckRoot, duck2, cageRoot, rightNode, node: level } = this;
    // The tick hangs below the chick, so that it can be seen.
    rightNode.setAnchor(0.5, 1);
    rightNode.position = level.pointFromWorld(duckRoot.pointToWorld(vec(0, -duckRoot.height / 2)));
    duck2.position = cageRoot.placeOf(duckRoot);
    duckRoot.active = false;
    duck2.active = true;
    duck2.run(moveTo(0.3, vec(0, -50)));
    duck2.run(repeat(10, rotateBy(0.2, -60), rotateBy(0.2, 60), call(this.click)));
    this.solve(wait(1));
  }
}
