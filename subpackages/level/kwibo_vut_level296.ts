/**
 * A rock on a seesaw blocks the snail's way to dinner. Pull down the far end, and the rock is off; the near one hits the
 * snail.
 */
import { call, moveBy, node, rotateBy, rotateTo, together, type Vec, vec, view, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { onLift } from './kit/gestures.ts';
import { on, swap } from './kit/motions.ts';

/** How far the seesaw tips, in degrees. */
const TIP = 40;
/** Let go of when it leans more than this, it has nearly tipped. */
const LEANS = 8;
const STRIDES = 3;
/** Where the rock ends on the screen when the snail has been followed on its way. */
const ROCK_AT = 130;
/** How far beyond the edge both are pushed. */
const BEYOND = 300;

export class kwibo_vut_level296 extends ClickEvent {
  /** The way, longer than the screen, and the dinner at its end. */
  world = node();
  dinner = node();
  barRoot = node();
  snail = node();
  /** The snail as it walks, and withdrawn into its house. */
  walking = node();
  shell = node();
  rock = node();
  private snailAt = vec();
  private rockAt = vec();

  override onLoad(): void {
    super.onLoad();
    const { barRoot, snail, rock, dinner } = this;
    this.snailAt = snail.position;
    this.rockAt = rock.position;
    dinner.x = view.width;
    let isClicked = false;
    barRoot.on('touch-start', () => {
      isClicked = this.open;
    });
    barRoot.on('touch-move', event => {
      event.stop();
      if (this.open && isClicked) this.pointAt(this.node.pointFromWorld(event.location));
    });
    onLift(barRoot, () => {
      const leans = Math.abs(barRoot.angle);
      if (this.open && isClicked && leans > LEANS) this.node.run(this.say(rock, '差点滚了！'));
      else if (this.open && isClicked && !leans) this.react({ target: barRoot });
      isClicked = false;
    });
  }

  /** The seesaw lies along the line from the middle of the level to the finger; the middle itself gives no line. */
  private pointAt({ x, y }: Vec): void {
    if (!x && !y) return;
    const angle = x ? (-Math.atan(y / x) * 180) / Math.PI : -90 * Math.sign(y);
    this.tilt(Math.min(TIP, Math.max(-TIP, angle)));
    if (Math.abs(angle) > TIP) this.tip(angle);
  }

  private tip(angle: number): void {
    if (angle > 0) this.walk();
    else this.crush();
  }

  /** The rock sits on the middle of the seesaw and leans with it. */
  private tilt(angle: number): void {
    const { barRoot, rock, rockAt } = this;
    const turn = (angle * Math.PI) / 180;
    barRoot.angle = angle;
    rock.angle = angle;
    rock.position = vec(rockAt.y * Math.sin(turn), rockAt.y * Math.cos(turn));
  }

  /** The rock is off, and the snail strides after it. */
  private walk(): void {
    const { barRoot, rock, rockAt, snail } = this;
    const way = vec(view.width, 0);
    this.solve(
      together(
        on(rock, moveBy(0.3, rockAt.plus(way).minus(rock.position))),
        on(rock, rotateTo(0.3, 360)),
        on(barRoot, rotateTo(0.3, 0)),
      ),
      ...Array.from({ length: STRIDES }, () => [
        call(this.click),
        on(snail, moveBy(0.5, way.times(1 / STRIDES))),
        wait(0.2),
      ]).flat(),
    );
  }

  /** We follow them to the dinner. */
  protected override ending(): void {
    this.world.run(moveBy(0.6, vec(ROCK_AT - view.width)));
    super.ending();
  }

  /** The rock rolls onto the snail, and out of the picture with it. */
  private crush(): void {
    const { snail, rock, shell, walking } = this;
    const out = vec(-view.width / 2 - BEYOND - snail.x, 0);
    this.busy = true;
    this.node.run(
      together(on(rock, moveBy(0.3, vec(snail.x - rock.x, 0))), on(rock, rotateBy(0.3, -360))),
      swap(walking, shell),
      this.say(snail, '没人！'),
      together(on(rock, moveBy(0.7, out)), on(snail, moveBy(0.7, out))),
      call(() => this.refuse({})),
      wait(0.4),
      call(() => this.reset()),
    );
  }

  private reset(): void {
    const { snail, snailAt, shell, walking } = this;
    snail.position = snailAt;
    walking.active = true;
    shell.active = false;
    this.tilt(0);
    this.busy = false;
  }
}
