/**
 * Nobody proposes while a third one holds the light. Send the moon to the side of the screen, and the sun comes up; hold the
 * sun over the snowman, and he melts and gives back the ring.
 */
import { call, jumpTo, moveBy, moveTo, node, scaleTo, vec, wait } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { on, reveal, swap } from './kit/motions.ts';
import { sticksOut } from './kit/places.ts';

export class kwibo_vut_level940 extends ClickScene {
  override reach = 200;
  shakeAudio = 'kwibo_vut_splash';
  goddess = node();
  night = node();
  moon = node();
  sun = node();
  snowman = node();
  /** A puddle of him, and what is left in the end. */
  snowmanDie = node();
  hat = node();
  ring = node();

  override onLoad(): void {
    super.onLoad();
    const { moon, sun, ring, goddess, snowman } = this;
    this.draggable(moon, tapped => {
      // Whoever takes it away, but not far enough, hears how far.
      if (!tapped) this.acts.moon = this.acts.sigh;
      if (sticksOut(moon)) this.sunrise();
      else this.miss(moon);
    });
    this.belongs(sun, snowman, () => this.melt());
    this.belongs(ring, goddess, () => this.propose());
  }

  private sunrise(): void {
    this.acts.snowman = this.acts.sun;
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
    const { sun, snowman, snowmanDie, hat, ring } = this;
    this.node.run(
      on(sun, moveTo(0.2, snowman.position.plus(0, snowman.height))),
      reveal(ring),
      this.sound(this.shakeAudio),
      on(snowman, scaleTo(1, 0.8)),
      swap(snowman, snowmanDie),
      wait(0.6),
      swap(snowmanDie, hat),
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
