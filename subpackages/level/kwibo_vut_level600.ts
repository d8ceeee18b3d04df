/**
 * A road without a crossing, and a monkey that follows a banana. The zebra will not lie down for it, but a keyboard has
 * stripes, too.
 */
import { call, jumpTo, moveTo, type Node } from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';
import type { Answer } from './kit/marks.ts';

/** The traffic light: it has nothing to say to the answer. */
const DARK = 2;

export class kwibo_vut_level600 extends DropSetup {
  /** The banana first, then the monkey; last those who wait beyond the road, and at the very end the keyboard. */
  override movable = 1;
  override targets = 3;

  /** Monkey and banana are in each other's hearts: touch one, and both grow. */
  protected override grown(piece: Node): Node[] {
    const friends = this.bagArray.slice(0, 2);
    return friends.includes(piece) ? friends : [];
  }

  override onBtn(answer: Answer, code: string | number): void {
    if (+code === DARK) this.react(answer);
    else super.onBtn(answer, code);
  }

  protected override dropped(index: number, hits: number[]): boolean {
    const landed = hits.length > 0;
    this.finished = !index && hits[0] === this.bagArray.length - 1;
    if (!index && landed && !this.finished) this.runAlong();
    return landed;
  }

  /** Whoever has got the banana keeps it, until the player takes it back. */
  protected override sendHome(): void {}

  /** The monkey only runs to where the banana was. */
  private runAlong(): void {
    const [banana, monkey] = this.bagArray;
    const face = (side: number) =>
      call(() => {
        monkey.children[0].scaleX = side;
      });
    monkey.run(face(1), moveTo(0.3, this.homes.get(banana)!.at), face(-1));
  }

  protected override succeed(): void {
    const [banana, monkey] = this.bagArray;
    monkey.run(jumpTo(0.5, banana.position.plus(-50, -150), 50, 4));
    this.showRightOn();
  }
}
