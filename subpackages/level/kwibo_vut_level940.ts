/**
 * It is far too cold to propose, and the ring is frozen into a snowman. The moon should have gone home long ago: throw it out
 * of the picture, and the sun comes up; hold the sun over the snowman, and he melts.
 */
import { call, jumpTo, moveBy, moveTo, node, scaleTo, vec, wait } from '../../engine/index.ts';
import { on, reveal, swap } from './kit/motions.ts';
import { Tempting } from './kit/tempting.ts';

/** The sky, as far as the middle of the moon can go without leaving it: to the sides, down and up. */
const SKY = { side: 250, low: 0, high: 330 };

export class kwibo_vut_level940 extends Tempting {
  override reach = 200;
  shakeAudio = 'kwibo_vut_splash';
  goddess = node();
  night = node();
  moon = node();
  sun = node();
  snowman = node();
  /** What is left of him. */
  puddle = node();
  ring = node();

  override onLoad(): void {
    super.onLoad();
    const { moon, sun, ring, goddess, snowman } = this;
    this.draggable(moon, () => {
      if (Math.abs(moon.x) > SKY.side || moon.y < SKY.low || moon.y > SKY.high) this.sunrise();
      else this.miss(moon);
    });
    this.belongs(sun, snowman, () => this.melt());
    this.belongs(ring, goddess, () => this.propose());
  }

  private sunrise(): void {
    const { moon, sun, night, goddess, homes } = this;
    const sky = homes.get(moon)!;
    homes.set(sun, sky);
    this.keep(moon);
    this.node.run(
      on(moon, moveBy(0.2, vec(moon.x > 0 ? 200 : -200, 0))),
      swap([moon, night], sun),
      call(this.click),
      on(sun, jumpTo(0.2, sky, 300)),
      call(() => {
        goddess.find('face')!.pic = 'noto:slightly-smiling-face';
      }),
      this.say(goddess, '戒指呢？', 1.5),
    );
  }

  private melt(): void {
    const { sun, snowman, ring } = this;
    this.node.run(
      on(sun, moveTo(0.2, snowman.position.plus(0, snowman.height))),
      reveal(ring),
      this.sound(this.shakeAudio),
      on(snowman, scaleTo(1, 0.8)),
      swap(snowman, this.puddle),
    );
  }

  private propose(): void {
    const { ring, goddess } = this;
    this.node.run(
      on(ring, moveTo(0.2, goddess.position)),
      call(() => {
        goddess.find('face')!.pic = 'noto:smiling-face-with-heart-eyes';
        this.solve(wait(0.3));
      }),
    );
  }
}
