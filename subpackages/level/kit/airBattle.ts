/** Planes meet in the sky between the two bars. Who flies there, and what wins, is the level's affair. */
import {
  type Action,
  type Collider,
  Component,
  call,
  collision,
  type Label,
  type Node,
  node,
  nodes,
  sequence,
  vec,
  view,
  wait,
} from '../../../engine/index.ts';
import { SingleLock } from '../frame/FlagLock.ts';

/** Height of the two bars, in units. */
const BARS = 352;
/** Planes begin and end so far outside the sky. */
export const OUTSIDE = 90;
/** Units that clouds drift in a second. */
const DRIFT = 90;

/** Tells what a thing with a collider has run into. */
export class Bumper extends Component {
  meets!: (other: Node) => void;

  onCollisionEnter({ node: other }: Collider): void {
    if (!other.isGone && !this.node.isGone) this.meets(other);
  }
}

export const onBump = (thing: Node, meets: (other: Node) => void): Bumper =>
  thing.addComponent(Bumper, b => Object.assign(b, { meets }));

export class AirBattle extends SingleLock {
  /** Everything that flies is in the sky. */
  skyNode = node();
  cloudNode = nodes();
  /** Height at which planes come in; they leave as far below. */
  protected edge = 0;

  override onLoad(): void {
    collision.enabled = true;
    this.fill(this.skyNode);
    this.edge = this.skyNode.height / 2 + OUTSIDE;
  }

  override update(dt: number): void {
    super.update(dt);
    for (const cloud of this.cloudNode) cloud.y = cloud.y < -this.edge ? this.edge : cloud.y - DRIFT * dt;
  }

  /** Makes something as large as the sky. */
  protected fill(thing: Node): void {
    thing.setSize(view.width, view.height - BARS);
  }

  /** Counts 3, 2, 1, 0, a second each. */
  protected countdown(label: Label): Action {
    const show = (text: string) =>
      call(() => {
        label.text = text;
      });
    return sequence(...['3', '2', '1'].flatMap(text => [show(text), wait(1)]), show('0'));
  }

  /** A copy of a hidden thing appears in the sky, under another one. */
  protected enter(model: Node, x: number, y: number, under: Node): Node {
    const thing = under.parent!.add(model.copy(), under.siblingIndex);
    thing.active = true;
    thing.position = vec(x, y);
    return thing;
  }
}
