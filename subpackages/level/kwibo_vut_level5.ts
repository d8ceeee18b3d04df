/** Four animals stroll to and fro. The slowest of all is the sloth, who is still loading. Tap it. */
import { flip, forever, moveTo, nodes, vec } from '../../engine/index.ts';
import { lateTips } from './frame/Level.ts';
import { ShownLock } from './kit/hand.ts';

/** How far from the middle the walkers turn round. */
const TURN = 323;
/** Seconds in which each goes to the left end, to the right end, and back to where it set out. */
const WALKS = [
  [5, 20, 15],
  [25, 30, 5],
  [8, 16, 8],
  [30, 40, 10],
];

export class kwibo_vut_level5 extends ShownLock {
  override right = 5;
  override tips = lateTips;
  override goes = false;
  btnNode = nodes(5);

  protected override get shownNode() {
    return this.btnNode[4];
  }

  override onLoad(): void {
    super.onLoad();
    WALKS.forEach(([left, right, home], i) => {
      const walker = this.btnNode[i];
      const start = walker.position;
      walker.run(
        forever(
          moveTo(left, vec(-TURN, start.y)),
          flip(),
          moveTo(right, vec(TURN, start.y)),
          flip(),
          moveTo(home, start),
        ),
      );
    });
  }

  protected override refuse(code: number): void {
    // The cross goes to where the walker is by now.
    this.wrongNode[code - 1].position = this.btnNode[code - 1].position;
    super.refuse(code);
  }
}
