/** How many points do you give this game? Full marks are there too, under the sheet of paper: swipe it off to the left. */
import { moveBy, node, nodes, vec } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { directionOf, onSwipe } from './kit/gestures.ts';
import { wrongMark } from './kit/marks.ts';

const FULL_MARKS = 7;
/** Where the face of an answer is, from the middle of its box: the cross leaves the words free. */
const FACE = vec(-92, 4);

export class kwibo_vut_level43 extends Level {
  override tips = [{ event: 'game_tip2' }];
  btnNode = nodes(7);
  paperNode = node();
  /** Ticks in the boxes: one for a wrong answer, one for the right one. */
  checkMarkNode = nodes(2);
  wrongNode = wrongMark();
  private paperGone = false;
  /** Answers whose cross is showing. */
  private readonly crossed = new Set<number>();

  override onLoad(): void {
    onSwipe(
      this.paperNode,
      direction => {
        if (direction === 'left') this.pullPaper();
        else this.refused(undefined, `= ${direction}`);
      },
      () => !this.paperGone,
    );
    this.paperNode.on('touch-end', e => directionOf(e) || this.react({ target: this.paperNode }));
  }

  private pullPaper(): void {
    this.paperGone = true;
    this.paperNode.run(moveBy(1, vec(-1000, 0)));
  }

  onBtn(_event: unknown, code: string): void {
    const [wrong, right] = this.checkMarkNode;
    if (this.solved) return;
    if (+code === FULL_MARKS) {
      right.active = true;
      this.showRight();
    } else if (this.paperGone || !this.crossed.has(+code)) {
      wrong.position = this.btnNode[+code - 1].position;
      wrong.active = true;
      this.wrongNode.position = wrong.position.plus(FACE);
      this.crossed.add(+code);
      this.refused(this.btnNode[+code - 1]);
      this.showWrong(this.wrongNode, () => {
        this.crossed.delete(+code);
        wrong.active = false;
      });
    }
  }
}
