/**
 * It is far too cold to propose, and where is the ring? Throw the moon out of the picture, and the sun comes up; hold the
 * sun over the snowman, and he melts; the ring was in him.
 */
import { call, jumpTo, moveBy, moveTo, type Node, node, scaleTo, vec, view, wait } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { isNear } from './kit/places.ts';

/** How near to its target a piece must be dropped, in units. */
const REACH = 200;

export class kwibo_vut_level940 extends ClickScene {
  shakeAudio = 'kwibo_vut_splash';
  goddess = node();
  night = node();
  moon = node();
  sun = node();
  snowman = node();
  ring = node();

  override onLoad(): void {
    super.onLoad();
    const { moon, sun, ring, goddess, snowman } = this;
    this.judged(
      moon,
      () => Math.abs(moon.x) >= (view.width - moon.width) / 2,
      () => this.sunrise(),
    );
    this.judged(
      sun,
      () => isNear(sun, snowman, REACH),
      () => this.melt(),
    );
    this.judged(
      ring,
      () => isNear(ring, goddess, REACH),
      () => this.propose(),
    );
  }

  /** A piece that was accepted leaves play; a tap is as wrong as the wrong place. */
  private judged(piece: Node, fits: () => boolean, then: () => void): void {
    this.draggable(piece, tapped => {
      if (tapped || !fits()) return this.miss(piece);
      this.keep(piece);
      then();
    });
  }

  private sunrise(): void {
    const { moon, sun, night } = this;
    const home = this.homes.get(moon)!;
    this.homes.set(sun, home);
    moon.run(
      moveBy(0.2, vec(moon.x > 0 ? 200 : -200, 0)),
      call(() => {
        night.active = false;
        sun.active = true;
        this.click();
        sun.run(jumpTo(0.2, home, 300));
        moon.active = false;
      }),
    );
  }

  private melt(): void {
    const { sun, snowman, ring } = this;
    sun.run(
      moveTo(0.2, snowman.position.plus(0, snowman.height)),
      call(() => {
        ring.active = true;
        this.play(this.shakeAudio);
        snowman.run(
          scaleTo(1, 0.8),
          call(() => {
            snowman.active = false;
          }),
        );
      }),
    );
  }

  private propose(): void {
    const { ring, goddess } = this;
    ring.run(
      moveTo(0.2, goddess.position),
      call(() => {
        goddess.find('face')!.pic = 'noto:smiling-face-with-heart-eyes';
        this.solve(wait(0.3));
      }),
    );
  }
}
