/** A ship heads for a sleeping mermaid. It has a steering wheel: touch it, it turns, and now it can be dragged away. */
import { call, fadeOut, forever, hide, type Node, node, scaleTo, vec, view } from '../../engine/index.ts';
import { DropSetup, type Grip } from './frame/TouchSetup.ts';

/** The ship, after the things that float about. */
const SHIP = 4;

export class kwibo_vut_level843 extends DropSetup {
  override right = SHIP;
  override raises = false;
  override targets = 2;
  override videoItem = 2;
  override rightAt = vec(25, -100);
  /** The ship without its place on the sea: this is what turns. */
  hull = node();
  /** What the duck snores. */
  snore = node();
  /** The ship has turned. */
  private isStart = false;

  override onLoad(): void {
    super.onLoad();
    this.snore.run(forever(scaleTo(0.3, 0.9), scaleTo(0.3, 1)));
  }

  protected override setUpTouch(piece: Node, index: number, grip: Grip): void {
    const ship: Grip = {
      ...grip,
      way: (to, from) => (this.isStart ? this.area(to, from) : from),
      lifted: (tapped, event) => {
        const turns = !this.isStart;
        if (turns) this.turn(-1);
        grip.lifted!(tapped && !turns, event);
      },
    };
    super.setUpTouch(piece, index, index === SHIP ? ship : grip);
  }

  private turn(side: number): void {
    this.isStart = side < 0;
    this.hull.run(scaleTo(0.1, side, undefined, 1));
  }

  protected override dropped(index: number, hits: number[]): boolean {
    const piece = this.bagArray[index];
    this.finished = index === SHIP && piece.x - piece.width / 2 < -view.width / 2;
    return hits.length > 0;
  }

  /** Everything is back in its place, and the ship heads for her again. */
  protected override tryAgain(): void {
    if (this.solved) return;
    this.turn(1);
    for (const piece of this.bagArray) this.sendHome(piece, 0);
  }

  protected override succeed(): void {
    const ship = this.bagArray[SHIP];
    ship.run(
      fadeOut(0.2),
      hide(),
      call(() => this.showRightOn(this.bagArray.at(-1))),
    );
  }
}
