/** An old phone that is read from right to left, as old signs are: slide its knob to the left, against the shine. */
import { call, ease, forever, moveBy, moveTo, node, place, repeat, type Vec, vec, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { onLift } from './kit/gestures.ts';
import { sways } from './kit/motions.ts';

/** Way of the finger to the left that unlocks, and how far the arrow follows it, in units. */
const SLIDE = 50;
/** Way of a swipe on the bar after which it is judged, and how much to the left is no mistake. */
const SWIPE = 200;
const LEFT = 150;
/** The shine on the bar. */
const SHINE = { seconds: 1.2, times: 2, pause: 2.5, rate: 5 };

export class kwibo_vut_level292 extends ClickEvent {
  override crossOn: ClickEvent['crossOn'] = 'screen';
  arrowBtn = node();
  slideBar = node();
  whiteBar = node();
  /** The strip in which the shine is seen. */
  whiteBarParent = node();
  private home = vec();
  private isClicked = false;
  /** The finger's way so far, and how much of it went to the right. */
  private gone = 0;
  private moveX = 0;

  override onLoad(): void {
    super.onLoad();
    const { arrowBtn, slideBar } = this;
    this.home = arrowBtn.position;
    this.shine();
    for (const thing of [arrowBtn, slideBar])
      thing.on('touch-start', () => {
        if (!this.open) return;
        this.release();
        this.isClicked = true;
      });
    arrowBtn.on('touch-move', event => {
      event.stop();
      if (this.open && this.isClicked) this.slide(event.delta);
    });
    const letGo = () => this.open && this.isClicked && this.letGo();
    onLift(arrowBtn, letGo);
    slideBar.on('touch-move', event => {
      event.stop();
      if (!this.open || !this.isClicked) return;
      this.count(event.delta);
      if (this.gone <= SWIPE || this.moveX < -LEFT) return;
      this.isClicked = false;
      this.refuse({ target: slideBar });
    });
    onLift(slideBar, () => {
      // The right way, but beside the arrow.
      if (!this.open || this.moveX >= -SLIDE) return;
      arrowBtn.run(sways(2, -12, 0.08));
      this.node.run(this.say(arrowBtn, '！我拖'));
    });
    slideBar.on('touch-end', () => {
      if (!this.open) return;
      if (this.gone < this.tap) this.refuse({ target: slideBar });
      this.release();
    });
  }

  private shine(): void {
    const { whiteBar, whiteBarParent } = this;
    const way = whiteBarParent.width + whiteBar.width;
    const start = place(vec(-way / 2, 0));
    const sweep = repeat(SHINE.times, moveBy(SHINE.seconds, vec(way, 0), ease.inOutRate(SHINE.rate)), start);
    whiteBar.run(start, forever(sweep, wait(SHINE.pause)));
  }

  private count({ x, y }: Vec): void {
    this.gone += Math.abs(x) + Math.abs(y);
    this.moveX += x;
  }

  private release(): void {
    this.isClicked = false;
    this.gone = 0;
    this.moveX = 0;
  }

  private slide(delta: Vec): void {
    const { arrowBtn, home } = this;
    const x = arrowBtn.x + delta.x;
    this.count(delta);
    arrowBtn.x = Math.min(-home.x, Math.max(home.x - SLIDE, x));
    if (x > -home.x) {
      this.refuse({ target: arrowBtn });
      this.slideBack();
    } else if (this.gone > SLIDE && this.moveX < -SLIDE) this.slideBack(() => this.solve());
  }

  private letGo(): void {
    const { arrowBtn, gone, moveX } = this;
    if (gone < this.tap || moveX > this.tap) this.refuse({ target: arrowBtn });
    if (gone >= this.tap && moveX > 0) this.slideBack();
    else this.release();
  }

  private slideBack(then = () => {}): void {
    this.release();
    this.busy = true;
    this.arrowBtn.run(
      moveTo(0.5, this.home),
      call(() => {
        this.busy = false;
        then();
      }),
    );
  }
}
