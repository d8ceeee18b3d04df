/**
 * A sum with a gap and only a 91 to put there, which is wrong, except upside down. Hold the phone like the bat, and put it
 * in the gap; or rub the question mark away.
 */
import { call, forever, moveTo, type Node, node, rotateBy, scaleTo, vec } from '../../engine/index.ts';
import type { Answer } from './kit/marks.ts';
import { on } from './kit/motions.ts';
import { RubFirst } from './kit/rub.ts';

export class kwibo_vut_level847 extends RubFirst {
  override step = 3;
  override rightAt = vec(233, -136);
  /** The question mark in the gap. */
  question = node();
  room = node();
  /** The row in which the tiles lie. */
  private row!: Node;

  override onLoad(): void {
    [this.row] = this.bagArray;
    this.bagArray = [...this.row.children];
    this.movable = this.targets = this.bagArray.length;
    super.onLoad();
    this.watchPose('HANDSTAND');
    this.onMovedByHand([this.room], () => this.refused(this.bagArray.at(-1)));
    this.question.run(forever(scaleTo(0.3, 1.1), scaleTo(0.3, 1)));
  }

  protected override solveByItself(): void {
    this.pose!.held = !this.pose!.held;
  }

  /** Whatever is let go is an answer. */
  protected override dropped(index: number, hits: number[]): boolean {
    this.finished ||= index === this.bagArray.length - 1 && hits.includes(0) && this.pose!.held;
    return true;
  }

  /** With the phone upside down, only the gesture was wrong. */
  protected override refused(thing?: Node, said?: string): void {
    if (this.pose!.held) super.refused(undefined, '= turned');
    else super.refused(thing, said);
  }

  override react(answer: Answer): void {
    if (this.pose!.held && !this.solved) this.refused();
    else super.react(answer);
  }

  override onBtn(answer: Answer): void {
    super.onBtn(answer, this.right);
  }

  protected override succeed(): void {
    const gap = this.bagArray[0];
    const spare = this.bagArray.at(-1)!;
    this.usePose(() => {
      // Who has rubbed sees the sum the wrong way up.
      if (!this.pose!.held) this.row.run(rotateBy(0.2, 180));
      this.node.run(
        on(spare, moveTo(0.2, gap.position)),
        call(() => this.showRightOn()),
      );
    });
  }
}
