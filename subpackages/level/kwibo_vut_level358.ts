/** Cupid cannot hit a snowman's heart: it is too small. Widen it with two fingers, then shoot. */
import { type Action, call, jumpBy, moveBy, moveTo, node, pick, scaleTo, vec, view, wait } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { onLift } from './kit/gestures.ts';
import { on } from './kit/motions.ts';
import { onSpread } from './kit/pinch.ts';

/** A finger that goes further on the heart pulls at it, in units. */
const PULLED = 40;
/** Where the cross stands for an arrow that has flown past him on the right. */
const PAST = vec(240, 240);

const stretch = (seconds: number, x: number, y: number): Action => scaleTo(seconds, x, undefined, y);

export class kwibo_vut_level358 extends ClickScene {
  target = node();
  snowman = node();
  /** All of the snowman: fingers need not find the little heart. */
  touchNode = node();
  bow = node();
  /** Its place is that of its tail. */
  arrow = node();
  cheeks = node();
  private isWide = false;

  override onLoad(): void {
    super.onLoad();
    this.target.scale = 0.5;
    onSpread(this.touchNode, () => this.open && !this.isWide && this.widen());
    onLift(this.touchNode, event => {
      if (!this.open || this.isWide) return;
      const isPulled = event.location.distance(event.startLocation) > PULLED;
      if (isPulled) this.refused(undefined, '= pulled');
      if (event.kind !== 'touch-end') return;
      if (isPulled) this.answered.add(this.touchNode);
      this.refuse({ target: this.touchNode, location: event.location });
    });
  }

  onShootBtn(): void {
    if (!this.open) return;
    this.busy = true;
    this.bow.run(
      stretch(0.5, 0.5, 1),
      stretch(0.15, 1, 0.8),
      call(() => this.shoot()),
      ...[0.9, 0.8, 0.9, 0.8, 1].map(height => stretch(0.07, 1, height)),
    );
  }

  private widen(): void {
    this.isWide = true;
    this.cheeks.active = true;
    this.target.run(scaleTo(0.5, 1));
  }

  /** He falls in love with Cupid, and hugs him: that is a cold pleasure. */
  protected override ending(): void {
    for (const piece of [this.snowman, this.target, this.arrow]) piece.run(wait(0.2), jumpBy(0.5, vec(-85, -195), 70));
    super.ending();
  }

  private shoot(): void {
    const { arrow, target } = this;
    this.click();
    if (this.isWide) this.solve(on(arrow, moveTo(0.2, vec(target.x, target.y - arrow.height))), wait(0.5));
    else this.shy(pick([-1, 1]));
  }

  /** The arrow flies past him on one side, and is soon back on the bow. */
  private shy(side: number): void {
    const { arrow } = this;
    const home = arrow.position;
    const way = vec((side * view.width) / 2, view.height);
    arrow.angle = way.heading;
    arrow.run(
      moveBy(0.4, way),
      call(() => this.refuse({ target: arrow, location: this.node.pointToWorld(vec(side * PAST.x, PAST.y)) })),
      wait(0.5),
      call(() => {
        arrow.position = home;
        arrow.angle = 0;
        this.busy = false;
      }),
    );
  }
}
