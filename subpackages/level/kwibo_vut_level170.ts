/** She hangs from the rings to grow, and her feet are far from the floor. Pull her legs down until they reach it. */
import { node, nodes, type TouchEvent } from '../../engine/index.ts';
import { directionOf, onLift } from './kit/gestures.ts';
import { strokes } from './kit/rub.ts';
import { Inviting } from './kit/share.ts';

/** How much a unit of the finger's way stretches, how many count in a move, and when she stands on the floor. */
const PULL = { unit: 0.01, most: 4, done: 0.9, tallest: 1 };
/** How thin and how wide she can be pulled sideways. */
const WIDTH = { least: 0.6, most: 0.9 };

export class kwibo_vut_level170 extends Inviting {
  override crossOn = 'finger' as const;
  girlNode = node();
  /** What is on her legs and does not grow with them. */
  steadyNode = nodes();

  override onLoad(): void {
    super.onLoad();
    const { girlNode: girl } = this;
    girl.on('touch-move', event => this.pull(event));
    onLift(girl, event => this.letGo(event));
    // Who pulls at her legs takes her by the shoes.
    for (const part of this.steadyNode) part.on('touch-start', () => {});
    this.keepSteady();
    this.goal(() => girl.scaleY >= PULL.done, undefined, 0.05);
  }

  private pull(event: TouchEvent): void {
    event.stop();
    const { girlNode: girl } = this;
    const { x, y } = event.delta;
    const most = PULL.most * strokes(girl);
    if (this.solved || y >= 0) return;
    girl.scaleY = Math.min(PULL.tallest, girl.scaleY + PULL.unit * Math.min(most, -y));
    girl.scaleX = Math.min(WIDTH.most, Math.max(WIDTH.least, girl.scaleX - PULL.unit * x));
    this.keepSteady();
  }

  /** She says where her legs are. */
  private letGo(event: TouchEvent): void {
    const way = directionOf(event);
    if (this.solved) return;
    if (!way || way === 'down') this.react({ target: this.girlNode });
    else this.refused(undefined, way === 'up' ? '= up' : '= wide');
  }

  private keepSteady(): void {
    for (const part of this.steadyNode) part.scaleY = 1 / this.girlNode.scaleY;
  }
}
