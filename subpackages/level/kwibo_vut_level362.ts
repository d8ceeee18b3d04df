/** A hungry boy waits under an apple tree, and holds up a basket. Take that away, then let the apple drop. */
import { call, moveTo, node, type Run, type Vec, vec, wait } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { conceal } from './kit/motions.ts';
import { meet } from './kit/places.ts';

export class kwibo_vut_level362 extends ClickScene {
  override hold = 1.5;
  apple = node();
  /** The basket. */
  bar = node();
  /** The boy's, where the apple has to arrive. */
  face = node();
  private twig!: Vec;
  private falling?: Run;

  override onLoad(): void {
    super.onLoad();
    this.twig = this.apple.position;
    this.draggable(this.bar, tapped => tapped && this.react({ target: this.bar }));
  }

  override update(dt: number): void {
    super.update(dt);
    if (this.falling && this.open && meet(this.apple, this.bar)) this.bounce();
  }

  onApple(): void {
    if (!this.open || this.falling) return;
    const { apple, face } = this;
    this.falling = apple.run(
      moveTo(1, this.node.placeOf(face)),
      call(() => {
        this.click();
        this.react({ target: face });
        this.solve(conceal(apple), wait(0.8));
      }),
    );
  }

  /** It lies in the basket, and hangs on its twig again. */
  private bounce(): void {
    const { apple, bar } = this;
    this.falling!.stop();
    this.busy = true;
    this.refuse({ target: apple });
    apple.run(
      moveTo(0.4, vec(bar.x, bar.y + 30)),
      wait(0.4),
      call(() => {
        apple.position = this.twig;
        this.falling = undefined;
        this.busy = false;
      }),
    );
  }
}
