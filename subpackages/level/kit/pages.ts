/** Two scenes side by side, each as large as the screen. The player sees one, and gets to the other at its edge. */
import { call, moveBy, type Node, type TouchEvent, vec, view } from '../../../engine/index.ts';

/** How far a finger must go sideways to turn the page, in units, and seconds that it takes. */
const SWIPE = 50;
const PAN = 0.3;

export class Pages {
  /** Which of the two shows. */
  now = 0;
  turning = false;

  constructor(private readonly scenes: Node[]) {}

  /** Puts both in their places, also when the window has changed its shape. */
  fit(): void {
    this.scenes.forEach((scene, i) => {
      scene.setSize(view.width, view.height);
      scene.x = (i - this.now) * view.width;
    });
  }

  turn(then = () => {}): void {
    const way = moveBy(PAN, vec(this.now ? view.width : -view.width));
    const [left, right] = this.scenes;
    this.now = 1 - this.now;
    this.turning = true;
    right.run(way);
    left.run(
      way,
      call(() => {
        this.turning = false;
        this.fit();
        then();
      }),
    );
  }

  /** A finger has left; one that has gone towards the other page turns to it. */
  swipe({ location, startLocation }: TouchEvent): void {
    const way = location.x - startLocation.x;
    if (!this.turning && (this.now ? way > SWIPE : way < -SWIPE)) this.turn();
  }
}
