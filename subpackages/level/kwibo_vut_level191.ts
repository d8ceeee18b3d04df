/**
 * A duck has to photograph a heart, and its models, two swans, turn their backs on each other. Let them change sides:
 * beak to beak, their necks make one.
 */
import {
  call,
  flip,
  moveTo,
  type Node,
  node,
  part,
  repeat,
  Sprite,
  type TouchEvent,
  vec,
  wait,
} from '../../engine/index.ts';
import { Level, lateTips } from './frame/Level.ts';
import { onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { meet } from './kit/places.ts';

/** How far the second is to the right of the first, and how much that and its height may differ, in units. */
const POSE = { way: 140, near: 20 };
/** A finger that lets go puts nothing down more exactly than this; one that has gone less than `TAP` has tapped. */
const FINGERTIP = 45;
const TAP = 5;
/** The heart grows in so many steps. */
const STEPS = 50;
/** Where the models swim when they have the picture behind them, and the seconds that they wait for it. */
const HOME = { x: 250, wait: 0.9, seconds: 0.7 };

export class kwibo_vut_level191 extends Level {
  override tips = lateTips;
  override hold = 1.5;
  swan1Node = part(kwibo_vut_TouchDragger);
  swan2Node = part(kwibo_vut_TouchDragger);
  /** The heart between them. */
  star2 = node();

  override onLoad(): void {
    const swans = [this.swan1Node, this.swan2Node];
    for (const { node: swan } of swans) onLift(swan, event => this.letGo(swan, event));
    this.poll(0.1, () => {
      if (!this.solved && !swans.some(swan => swan.getMoveState()) && this.poses(POSE.near)) this.draw();
    });
  }

  private get apart() {
    return this.swan2Node.node.position.minus(this.swan1Node.node.position);
  }

  private poses(near: number): boolean {
    const { x, y } = this.apart;
    return Math.abs(x - POSE.way) <= near && Math.abs(y) <= near;
  }

  /** The photographer says what is wrong with the pose. */
  private letGo(swan: Node, { location, startLocation }: TouchEvent): void {
    if (this.solved) return;
    const { x, y } = this.apart;
    if (this.poses(FINGERTIP)) this.draw();
    else if (location.distance(startLocation) < TAP) this.react({ target: swan });
    else if (x < 0) this.refused(undefined, meet(this.swan1Node.node, this.swan2Node.node) ? '= tails' : '= scattered');
    else if (x > POSE.way + FINGERTIP) this.refused(undefined, '= far');
    else this.refused(undefined, Math.abs(y) > FINGERTIP ? '= uneven' : '= squeezed');
  }

  private draw(): void {
    const { star2: heart, swan1Node: first, swan2Node: second } = this;
    this.solved = true;
    first.stopMove();
    second.stopMove();
    second.node.run(moveTo(0.2, first.node.position.plus(POSE.way, 0)));
    const sprite = heart.get(Sprite)!;
    let amount = 0;
    heart.position = first.node.position.plus(POSE.way / 2, 150);
    heart.active = true;
    heart.run(
      wait(0.5),
      repeat(
        STEPS,
        call(() => {
          amount += 1 / STEPS;
          sprite.fill = { kind: 'up', amount };
        }),
        wait(0.05),
      ),
      call(() => this.showRight()),
    );
  }

  /** That was work. They turn their backs again, and go. */
  protected override ending(): void {
    for (const { node: swan } of [this.swan1Node, this.swan2Node]) {
      const way = Math.sign(swan.scaleX);
      swan.run(wait(HOME.wait), flip(), moveTo(HOME.seconds, vec(way * HOME.x, swan.y)));
    }
    super.ending();
  }
}
