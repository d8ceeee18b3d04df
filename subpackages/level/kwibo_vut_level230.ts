/** Five bubbles, and each calls itself the biggest. Push them into one another until only one is left, and tap it. */
import {
  call,
  hide,
  label,
  moveTo,
  type Node,
  parts,
  scaleTo,
  type TouchEvent,
  vec,
  wait,
} from '../../engine/index.ts';
import { kwibo_vut_TouchDraggerInScreen } from './kit/kwibo_vut_TouchDraggerInScreen.ts';
import { on } from './kit/motions.ts';
import { meet } from './kit/places.ts';
import { Shapes } from './kit/shapes.ts';

/** How much a bubble grows by taking in another: most when the first has waited until the others are one. */
const GROWTH = { usual: 1.1, firstTwo: 1.2, late: 1.7 };

export class kwibo_vut_level230 extends Shapes {
  /** Of two bubbles the earlier takes in the later one, as soon as it touches the first part of that. */
  btnNode = parts(kwibo_vut_TouchDraggerInScreen, 5);
  scaleAudio = 'kwibo_vut_pop';
  /** The bubbles that are still there. */
  private left: Node[] = [];
  private firstHasMerged = false;
  /** What the first says, who takes in all others in the end. */
  voice1 = label();

  override onLoad(): void {
    super.onLoad();
    this.left = this.btnNode.map(bubble => bubble.node);
    this.poll(0.2, () =>
      this.left.some((one, i) => {
        const other = this.left.slice(i + 1).find(later => meet(one, later.children[0]));
        if (other) this.merge(one, other);
        return other;
      }),
    );
  }

  private merge(one: Node, other: Node): void {
    const [first, second] = this.btnNode.map(bubble => bubble.node);
    const isLast = this.left.length === 2;
    const growth =
      one === first && isLast && !this.firstHasMerged
        ? GROWTH.late
        : one === first && other === second
          ? GROWTH.firstTwo
          : GROWTH.usual;
    this.firstHasMerged ||= one === first;
    this.left = this.left.filter(bubble => bubble !== other);
    // Both leave the finger, and can be taken again.
    this.stopAll();
    for (const shape of this.shapes) shape.canMove = true;
    one.run(
      moveTo(0.3, other.position),
      wait(0.1),
      call(() => this.play(this.scaleAudio)),
      on(other, hide()),
      call(() => {
        if (!isLast) return;
        this.voice1.text = '快点我！';
        one.run(moveTo(0.3, vec()));
      }),
      scaleTo(0.3, one.scale * growth),
    );
  }

  override onBtn(event: TouchEvent | undefined, code: string | number): void {
    if (this.solved) return;
    if (this.left.length === 1) this.solve();
    else super.onBtn(event, code);
  }

  /** It puffs itself up, and is a little smaller afterwards. */
  protected override refused(bubble: Node): void {
    // Once some have merged, it is no longer true that all are equal.
    if (this.left.length < this.btnNode.length) super.refused(undefined, '= merged');
    else super.refused(bubble);
    const { scale } = bubble;
    bubble.run(scaleTo(0.2, scale * 1.2), scaleTo(0.2, scale * 0.96));
  }
}
