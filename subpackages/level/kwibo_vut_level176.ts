/** The stone sunbathes on a glass door in the road. Two fingers slide its halves apart, and down it goes. */
import { call, fadeOut, moveBy, node, nodes, vec, wait } from '../../engine/index.ts';
import { Drive } from './kit/car.ts';
import { watchHeld } from './kit/gestures.ts';
import { swap } from './kit/motions.ts';
import { onSpread } from './kit/pinch.ts';

/** How far the halves slide open and shut, left and right, in units, and the seconds that they take. */
const OPEN = [-70, 80];
const SHUT = [50, -70];
const SLIDE = 0.1;
/** Seconds for which the stone does not say again what two fingers on it should pull. */
const SAID = 2;
/** How deep the stone falls. */
const DEEP = 600;

export class kwibo_vut_level176 extends Drive {
  override reach = 0;
  override hold = 1.5;
  glassNode = node();
  /** Where fingers take hold of the two halves. */
  btnNode = nodes(2);
  /** The halves while they move. */
  floorNode = nodes(2);
  sunglassesNode = node();
  fallAudio = 'kwibo_vut_whoosh';
  private quiet = 0;

  override onLoad(): void {
    super.onLoad();
    const held = this.btnNode.map(watchHeld);
    const complain = () => {
      if (this.free || this.time < this.quiet || held.some(isHeld => isHeld())) return;
      this.quiet = this.time + SAID;
      this.node.run(this.say(this.stonePosNode, '别掰我，\n掰玻璃！'));
    };
    for (const thing of [this.stoneNode, ...this.btnNode]) onSpread(thing, complain);
    for (const [i, half] of this.btnNode.entries()) {
      half.on('touch-start', () => !this.free && this.react({ target: half }));
      half.on('touch-move', ({ delta }) => {
        const apart = delta.x * OPEN[i] > 0;
        if (this.open && !this.free && apart && held.every(isHeld => isHeld())) this.slideOpen();
      });
    }
  }

  private slide(ways: number[]): void {
    for (const [i, half] of this.floorNode.entries()) half.run(moveBy(SLIDE, vec(ways[i], 0)));
  }

  private slideOpen(): void {
    this.free = true;
    this.node.run(
      swap(this.glassNode, this.floorNode),
      call(() => this.slide(OPEN)),
      wait(SLIDE),
      call(() => this.fall()),
      wait(0.6),
      call(() => this.slide(SHUT)),
      wait(SLIDE),
      swap(this.floorNode, this.glassNode),
      call(() => {
        this.busy = false;
      }),
    );
  }

  /** A car on its way waits. The sunglasses need a moment to understand. */
  private fall(): void {
    this.busy = true;
    this.play(this.fallAudio);
    this.stoneNode.run(moveBy(0.5, vec(0, -DEEP)), fadeOut(0.3));
    this.sunglassesNode.run(moveBy(0.5, vec(0, DEEP)), moveBy(0.3, vec(0, -DEEP)));
  }
}
