/**
 * 2 + 3, and then the teacher's word "omitted". That is a strip, and under it the sum goes on: pull it off, or guess what
 * it hides.
 */
import { Box, call, moveBy, node, vec } from '../../engine/index.ts';
import { OpenCounter } from './kit/counter.ts';
import { onLift } from './kit/gestures.ts';
import { on } from './kit/motions.ts';
import { playArea } from './kit/ways.ts';

/** Once the strip is so far from its place, it comes off. */
const STICKS = 200;

export class kwibo_vut_level308 extends OpenCounter {
  override hold = 1.5;
  /** The strip over the answer. */
  okBtnNode = node();
  eight = node();

  override onLoad(): void {
    // Nobody but the player solves this one.
    this.shortcut(() => {});
    const { okBtnNode: strip } = this;
    const home = strip.position;
    const { x, y } = home;
    const near = new Box(x - STICKS, y - STICKS, x + STICKS, y + STICKS);
    const way = playArea();
    strip.yields = true;
    strip.on('touch-move', ({ delta }) => {
      if (!this.open) return;
      strip.position = way(strip.position.plus(delta), strip.position);
      if (strip.sizeBox().overlaps(near)) return;
      strip.active = false;
      this.react({ target: this.eight });
    });
    const snap = () => {
      if (this.solved || !strip.position.distance(home)) return;
      this.stage.land(strip);
      strip.position = home;
      this.react({ target: strip });
    };
    onLift(strip, snap);
  }

  /** The answer itself. */
  onEight(): void {
    this.press(() => Number(this.number));
    this.onOkBtn();
  }

  /** Here nothing clicks any more once the level is solved. */
  override sureBtn(): void {
    if (!this.solved) super.sureBtn();
  }

  /** A strip that is still there is lifted first. */
  protected override solve(): void {
    this.solved = true;
    const lift = this.okBtnNode.active ? [on(this.okBtnNode, moveBy(0.3, vec(0, 150)))] : [];
    this.node.run(
      ...lift,
      call(() => super.solve()),
    );
  }
}
