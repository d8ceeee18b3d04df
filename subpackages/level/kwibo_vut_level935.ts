/**
 * She has lain in the only deck chair all day, and one sun is not enough for her. The egg is a dried sun: soak it in the
 * pool, and hold the second sun over her head until it is too much.
 */
import {
  call,
  fadeTo,
  forever,
  jumpBy,
  label,
  moveTo,
  node,
  repeat,
  rotateTo,
  scaleTo,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';
import type { Answer } from './kit/marks.ts';
import { pulses } from './kit/motions.ts';

/** Places in the list of pieces. */
const POOL = 1;
const SPOT = 4;

const throb = forever(scaleTo(0.3, 1.1), scaleTo(0.2, 1));

export class kwibo_vut_level935 extends DropSetup {
  /** The egg, the pool, an ice cream, her and the place over her head. */
  override movable = 3;
  override targets = 5;
  override clicks = true;
  override videoItem = 2;
  override rightAt = vec(261, -265);
  shakeAudio = 'kwibo_vut_splash';
  sunSpriteFrame = 'noto:sun-with-face';
  sun = node();
  /** A flash over the pool. */
  light = node();
  /** What she says all the time. */
  talk = label();
  private isSun = false;

  override onLoad(): void {
    super.onLoad();
    this.sun.run(throb);
    this.light.on('touch-start', () => this.react({ target: this.light }));
  }

  /** The place over her head is no thing to tap. */
  override onBtn(answer: Answer, code: string | number): void {
    if (+code === SPOT) this.react(answer);
    else super.onBtn(answer, code);
  }

  protected override dropped(index: number, hits: number[]): boolean {
    if (index === 0 && !this.isSun && hits.includes(POOL)) {
      this.soak();
      return false;
    }
    this.finished = index === 0 && this.isSun && hits.includes(SPOT);
    return hits.length > 0;
  }

  /** The egg becomes a sun, which rises from the pool. Until then the flash takes all touches. */
  private soak(): void {
    const { light, sunSpriteFrame } = this;
    const [egg, pool] = this.bagArray;
    const spot = this.bagArray[SPOT];
    this.isSun = true;
    egg.opacity = 0;
    light.active = true;
    this.play(this.shakeAudio);
    light.run(
      repeat(5, fadeTo(0.1, 150), fadeTo(0.1, 255)),
      fadeTo(0.1, 0),
      call(() => {
        light.active = false;
        for (const part of egg.children) part.active = false;
        egg.pic = sunSpriteFrame;
        // From now on it has other acts.
        egg.name = 'instantSun';
        egg.opacity = 255;
        // Only now one sees where a second sun would go.
        spot.run(fadeTo(0.3, 255));
        egg.position = pool.position;
        this.homes.set(egg, { at: pool.position.plus(0, 100), order: egg.siblingIndex });
        this.goHome(egg, 0.2);
      }),
    );
  }

  protected override succeed(): void {
    const [egg, , , her, spot] = this.bagArray;
    const [heat] = her.children;
    egg.run(moveTo(0.2, spot.position), throb);
    heat.run(wait(0.2), forever(fadeTo(0.2, 255), fadeTo(0.2, 0)));
    her.find('face')!.pic = 'noto:hot-face';
    this.talk.text = '够了，够了！';
    her.run(
      wait(0.2),
      pulses(3, 0.1, 1.1),
      wait(0.4),
      call(() => her.find('figure')!.run(rotateTo(0.1, 0))),
      together(
        jumpBy(0.7, vec(350, -50), 50, 5),
        repeat(
          5,
          wait(0.12),
          call(() => this.play(this.btnAudio)),
        ),
      ),
      call(() => {
        heat.active = false;
        this.showRightOn();
      }),
    );
  }
}
