/** Mum calls, and he has both hands full. Slide the receiver to either side: there she is in person, answered or not. */
import { Box, call, moveTo, type Node, node, nodes, view, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { conceal, on } from './kit/motions.ts';
import type { Way } from './kit/ways.ts';

/** The whole piece stays in a box; a step that would take it out is lost. */
const kept =
  (piece: Node, box: () => Box): Way =>
  (to, from) => {
    const { left, bottom, right, top } = box();
    const [x, y] = [piece.width / 2, piece.height / 2];
    return new Box(left + x, bottom + y, right - x, top - y).contains(to) ? to : from;
  };

const screenBox = () => {
  const unit = view.height / 1334;
  return new Box(-view.width / 2, -400 * unit, view.width / 2, 350 * unit);
};

export class kwibo_vut_level390 extends TouchSetup {
  /** The receiver on the phone, and the two ends of its groove. */
  sunNode = node();
  screen = node();
  mountainNode = nodes(2);
  leftHand = node();
  rightHand = node();

  override onLoad(): void {
    super.onLoad();
    const { sunNode: receiver, mountainNode: ends, screen } = this;
    this.slide(
      receiver,
      this.right,
      () => screen.sizeBox(),
      () => {
        const end = ends.find(e => receiver.sizeBox().overlaps(e.sizeBox()));
        if (end) this.win(end);
      },
    );
    this.slide(this.leftHand, 1, screenBox);
    this.slide(this.rightHand, 3, screenBox);
  }

  private slide(piece: Node, code: number, box: () => Box, moved?: () => void): void {
    this.setUpTouch(piece, code, {
      way: kept(piece, box),
      moved,
      lifted: tapped => {
        if (tapped) this.onBtn({ target: piece }, code);
        else {
          this.play(this.btnAudio);
          this.react({ target: piece });
        }
      },
    });
  }

  protected override succeed(end = this.node): void {
    const { sunNode: receiver, screen, leftHand, rightHand, mountainNode: ends } = this;
    this.node.run(
      on(receiver, moveTo(0.3, end.position), wait(0.2)),
      conceal(screen, receiver, leftHand, rightHand, ...ends),
      call(() => this.showRightOn()),
    );
  }
}
