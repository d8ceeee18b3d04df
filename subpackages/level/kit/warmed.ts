/** A thermometer that climbs while a finger warms it, and sinks again without one. Lifting the finger is the answer. */
import { type Node, node } from '../../../engine/index.ts';
import { TouchSetup } from '../frame/TouchSetup.ts';

export class Warmed extends TouchSetup {
  /** The red bar. */
  barNode = node();
  /** Height at which the bar stops, in units. */
  full = 180;
  /** It must have been warmed for longer than so many seconds. */
  enough = 3;
  protected warms = false;
  private warmth = 0;

  override update(dt: number): void {
    if (!this.solved) {
      const way = this.warms ? 1 : -1;
      this.warmth = Math.max(0, this.warmth + way * dt);
      this.barNode.height = Math.min(this.full, Math.max(0, this.barNode.height + way));
    }
    super.update(dt);
  }

  /** The finger has left the thermometer; what is short by then is not lost at once. */
  protected judge(thermometer: Node): void {
    this.warms = false;
    this.finished = this.warmth > this.enough;
    this.onBtn({ target: thermometer }, this.right);
  }

  protected override succeed(): void {
    this.barNode.height = this.full;
    super.succeed();
  }
}
