/**
 * The sign for luck hangs askew. Setting it upright does not bring any. Turn it upside down: the word for that
 * sounds like "arrived".
 */
import { type Node, node, nodes, type TouchEvent, wait } from '../../engine/index.ts';
import { FestivalScene } from './frame/ClickEvent.ts';
import { swap } from './kit/motions.ts';
import { strokes } from './kit/rub.ts';

/** So near to standing on its head, in degrees, it goes there by itself; so near to upright it counts as that. */
const NEARLY = 15;
/** How much further than the sheet its eyes roll. */
const ROLLING = 8;

/** Where a finger is around the middle of a thing, in degrees, clockwise. */
const around = (thing: Node, { location }: TouchEvent) => {
  const { x, y } = thing.pointFromWorld(location);
  return (Math.atan2(x, y) * 180) / Math.PI;
};

export class kwibo_vut_level1327 extends FestivalScene {
  /** Degrees by which each move of the finger turns the sheet. */
  tempRate = 1.5;
  touchNode = node();
  fu = node();
  scroll = nodes(3);
  /** Its eyes, and what becomes of them. */
  eyes = nodes(2);
  spirals = node();
  private tempAngle = 0;

  override onLoad(): void {
    super.onLoad();
    const { touchNode } = this;
    const taken = (event: TouchEvent) => {
      this.click();
      this.tempAngle = around(touchNode, event);
    };
    const dropped = (tapped: boolean) => {
      if (tapped) this.refused(undefined, '= 戳');
      else if (Math.abs(this.fu.angle) < NEARLY) this.refused(undefined, '= 正');
      else this.react({ target: this.fu });
    };
    this.draggable(touchNode, dropped, { way: (_to, from) => from, taken, moved: event => this.follow(event) });
    for (const scroll of this.scroll) this.draggable(scroll, undefined, { taken: this.click });
  }

  private follow(event: TouchEvent): void {
    const angle = around(this.touchNode, event);
    // Below the middle the angle jumps from one end to the other; the finger does not.
    const way = ((angle - this.tempAngle + 540) % 360) - 180;
    this.tempAngle = angle;
    if (!way) return;
    this.click();
    this.turn(Math.sign(way) * this.tempRate * strokes(this.touchNode));
  }

  private turn(degrees: number): void {
    const { eyes, fu, spirals } = this;
    fu.angle += degrees;
    for (const eye of eyes) eye.angle += degrees * ROLLING;
    if (180 - Math.abs(fu.angle) >= NEARLY) return;
    fu.angle = Math.sign(fu.angle) * 180;
    this.solve(swap(eyes, spirals), wait(0.5));
  }
}
