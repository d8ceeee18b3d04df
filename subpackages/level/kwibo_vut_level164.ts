/** The stone has won a prize, and one of the clouds turns sour. Tap it: its acid rain dissolves the stone. */
import { type Action, call, fadeIn, moveBy, node, nodes, repeat, together, vec } from '../../engine/index.ts';
import { Drive } from './kit/car.ts';
import { reveal, swap } from './kit/motions.ts';

/** How far the rain falls, and how often. */
const FALL = 400;
const FALLS = 5;
/** How far below the cloud it begins. */
const BELOW = 20;

export class kwibo_vut_level164 extends Drive {
  override reach = 0;
  cloud = node();
  darkCloudNode = node();
  rainNode = node();
  /** What is left of the stone after each fall but the last. */
  gravel = nodes(FALLS - 1);
  private rainIndx = 0;
  private rains = false;

  override onCarBtn(): void {
    if (!this.rains) super.onCarBtn();
  }

  rainAction(): void {
    if (this.started && !this.free && this.open)
      this.node.run(this.say(this.cloud, '开车前叫我！', undefined, 'below'));
    if (this.rains || this.free || this.started || !this.open) return;
    this.rains = true;
    const { darkCloudNode: dark, rainNode: rain } = this;
    dark.opacity = 1;
    rain.opacity = 1;
    this.node.run(swap(this.cloud, dark), reveal(rain));
    dark.run(fadeIn(0.3));
    const fall: Action[] = [moveBy(0.4, vec(0, -FALL)), call(() => this.gravelAction())];
    rain.run(together(fadeIn(0.3), repeat(FALLS, ...fall)));
  }

  /** A fall has eaten away at the stone. */
  private gravelAction(): void {
    const { stoneNode: stone, rainNode: rain } = this;
    const left = this.gravel[this.rainIndx++];
    rain.position = this.darkCloudNode.position.minus(vec(0, BELOW));
    if (left) {
      for (const part of stone.children) part.active = part === left;
      return;
    }
    stone.active = false;
    rain.active = false;
    this.free = true;
    this.rains = false;
  }
}
