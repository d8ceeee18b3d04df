/**
 * She sits in a pumpkin coach and wants some wind in her hair. Who lifts the lid lifts all of it: hold the coach down with
 * one finger, and take the lid off with another.
 */
import { call, moveTo, type Node, node, type TouchEvent, vec, wait } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { onLift, watchHeld } from './kit/gestures.ts';
import type { Answer } from './kit/marks.ts';
import { on } from './kit/motions.ts';
import { bounded } from './kit/ways.ts';

/** How far the lid must be lifted, in units. A coach that nobody holds slips from the finger there. */
const HIGH = 200;
/** Where the lid hangs in the air, and from where on she notices that all of it flies. */
const OPEN = 230;
const NOTICED = 30;

export class kwibo_vut_level942 extends ClickScene {
  override quakes = false;
  override judgesCancel = false;
  /** The whole coach, its body and its lid. */
  carNode = node();
  girlNode = node();
  carBody = node();
  carCover = node();
  magicStick = node();
  /** The window in the body. */
  pane = node();
  /** The finger on the coach holds it while the lid goes up. */
  private braced = false;

  override onLoad(): void {
    super.onLoad();
    const { magicStick, carNode, carCover } = this;
    const wave = (_tapped: boolean, event: TouchEvent) => {
      this.sendHome(magicStick);
      this.refuse(event);
    };
    this.draggable(magicStick, wave, { way: bounded });
    for (const part of [carNode, carCover]) this.homes.set(part, part.position);
    this.liftable();
  }

  private liftable(): void {
    const { carNode, carCover, carBody, pane } = this;
    const holds = [carBody, pane].map(watchHeld);
    const isHeld = () => holds.some(held => held());
    for (const part of [carBody, pane])
      part.on('touch-start', () => {
        this.braced = false;
      });
    let lifting = false;
    carCover.on('touch-start', () => {
      lifting = this.open;
    });
    carCover.on('touch-move', ({ delta }) => {
      if (!lifting || !this.open) return;
      this.braced = isHeld();
      const part = this.braced ? carCover : carNode;
      if (this.raise(part, delta.y) < HIGH) return;
      if (part === carCover) this.solve(on(carCover, moveTo(0.1, this.homes.get(carCover)!.plus(0, OPEN))));
      else drop();
    });
    const drop = () => {
      if (!lifting || !this.open) return;
      lifting = false;
      if (this.raise(carNode, 0) > NOTICED) this.node.run(this.say(this.girlNode, '整辆车都\n飞起来啦！', 1.5));
      else if (this.raise(carCover, 0) > NOTICED) this.node.run(this.say(this.girlNode, '再掀高点！', 1.5));
      else this.react({ target: carCover });
      for (const part of [carNode, carCover]) part.run(moveTo(0.2, this.homes.get(part)!));
      this.node.run(wait(0.2), call(this.click));
    };
    onLift(carCover, drop);
  }

  /** Whoever holds the coach while the lid goes up does not knock at it. */
  override react(answer: Answer): void {
    if (answer.target !== this.carBody || !this.braced) super.react(answer);
  }

  override onWrong(answer: Answer): void {
    if (answer.target !== this.pane || !this.braced) super.onWrong(answer);
  }

  /** Never below its place; gives how far above it the part is now. */
  private raise(part: Node, by: number): number {
    const { x, y } = this.homes.get(part)!;
    part.position = vec(x, Math.max(y, part.y + by));
    return part.y - y;
  }
}
