/** Larger building blocks of panels: scrolling areas, bars and boxes to type in. */
import { Component } from './component.ts';
import { type Vec, vec } from './geometry.ts';
import { settle } from './layout.ts';
import type { Node } from './node.ts';
import { type TouchEvent, touches } from './touch.ts';
import { Label } from './visuals.ts';

/** How fast content that was pulled too far springs back, per second. */
const SPRING = 12;
const REST = 8;
/** How far a finger goes before the content follows it, in units. */
const START = 20;

/** A window on content that is larger than itself; the content is its first child, or `content`. */
export class ScrollView extends Component {
  readonly takesTouches = true;
  horizontal = false;
  vertical = true;
  content?: Node;
  /** What lies outside the view is neither seen nor touched. */
  cuts = true;
  /** Inertia: the share of speed that is left after a second. With 0 the content stops where the finger leaves it. */
  glide = 0.05;
  /** Called while the content moves, with the way that it went, and once when finger, glide and bounce are all over. */
  onScrolling?: (by: Vec) => void;
  onScrollEnded?: () => void;
  /** The finger has gone far enough along the view's way; from then on the content follows all of it. */
  private follows = false;
  private moved = false;
  private speed = vec();
  private frameMove = vec();

  override onLoad(): void {
    this.content ??= this.node.children[0];
    this.node.takesOver = true;
    this.node.clips = this.cuts;
    this.node.changed();
    this.node.on('touch-start', () => {
      this.follows = false;
      this.speed = vec();
      this.frameMove = vec();
    });
    this.node.on('touch-move', e => this.pull(e));
  }

  private pull(event: TouchEvent): void {
    const { x, y } = event.location.minus(event.startLocation);
    this.follows ||= Math.max(this.horizontal ? Math.abs(x) : 0, this.vertical ? Math.abs(y) : 0) >= START;
    if (!this.follows) return;
    const by = vec(this.horizontal ? event.delta.x : 0, this.vertical ? event.delta.y : 0);
    const over = this.overshoot();
    // Past its end the content follows the finger half as far.
    this.shift(vec(over.x ? by.x / 2 : by.x, over.y ? by.y / 2 : by.y));
    this.frameMove = this.frameMove.plus(by);
  }

  private shift(by: Vec): void {
    if (!this.content || (!by.x && !by.y)) return;
    this.content.position = this.content.position.plus(by);
    this.moved = true;
    this.onScrolling?.(by);
  }

  /** How far the content would have to move so that no gap shows. */
  private overshoot(): Vec {
    if (!this.content) return vec();
    const view = this.node.ownBox;
    const box = this.content.parentBox();
    const gap = (low: number, high: number, from: number, to: number, toEnd: boolean) => {
      if (high - low <= to - from) return toEnd ? to - high : from - low;
      if (low > from) return from - low;
      return high < to ? to - high : 0;
    };
    return vec(
      this.horizontal ? gap(box.left, box.right, view.left, view.right, false) : 0,
      this.vertical ? gap(box.bottom, box.top, view.bottom, view.top, true) : 0,
    );
  }

  override update(dt: number): void {
    if (touches.hold(this.node)) {
      this.speed = this.frameMove.times(0.6 / Math.max(dt, 1 / 120)).plus(this.speed.times(0.4));
      this.frameMove = vec();
      return;
    }
    if (!this.moved) return;
    const back = this.overshoot();
    if (back.length > 0.5) {
      this.speed = vec();
      this.shift(back.times(Math.min(1, SPRING * dt)));
      return;
    }
    if (this.glide && this.speed.length > REST) {
      this.shift(this.speed.times(dt));
      this.speed = this.speed.times(this.glide ** dt);
      return;
    }
    this.shift(back);
    this.speed = vec();
    this.moved = false;
    this.onScrollEnded?.();
  }

  /** Also right after the content was filled. */
  scrollToTop(): void {
    if (!this.content) return;
    settle(this.content);
    this.content.y += this.node.ownBox.top - this.content.parentBox().top;
  }
}

/** Shows a share from 0 to 1 by how much of the bar's picture is filled. */
export class ProgressBar extends Component {
  bar?: Node;
  private share = 0;
  private full = 0;

  override onLoad(): void {
    this.bar ??= this.node.child('bar');
    this.full = this.bar?.width ?? 0;
    this.progress = this.share;
  }

  get progress(): number {
    return this.share;
  }

  set progress(share: number) {
    this.share = Math.min(1, Math.max(0, share));
    if (this.bar && this.full) this.bar.width = this.full * this.share;
  }
}

/** A box to type in. The text on the node's label is the text typed; only the player's own edits are reported. */
export class EditBox extends Component {
  readonly takesTouches = true;
  placeholder = '';
  maxLength = 0;
  kind: 'text' | 'number' = 'text';
  /** Set by the layer that owns the keyboard. */
  static focus: (box: EditBox) => void = () => {};
  static blur: (box: EditBox) => void = () => {};
  isFocused = false;
  onChanged?: (text: string) => void;

  override onLoad(): void {
    this.node.on('touch-end', e => {
      e.stop();
      EditBox.focus(this);
    });
  }

  override onDisable(): void {
    if (this.isFocused) EditBox.blur(this);
  }

  private get label(): Label | undefined {
    return this.node.getAll(Label)[0];
  }

  get text(): string {
    return this.label?.text ?? '';
  }

  set text(text: string) {
    if (this.label) this.label.text = text;
  }

  /** What the player has typed so far arrives here. */
  typed(text: string): void {
    const next = this.maxLength > 0 ? [...text].slice(0, this.maxLength).join('') : text;
    if (next === this.text) return;
    this.text = next;
    this.onChanged?.(next);
  }
}
