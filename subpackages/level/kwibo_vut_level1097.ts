/** Dad's finest view of the holiday, in nine tiles. Swipe until it is whole, and see what he has photographed. */
import { node } from '../../engine/index.ts';
import { Tiles } from './kit/tiles.ts';

/** Neighbours in the finished picture that both show some of what does not belong there. */
const PINK = [
  [5, 6, 1],
  [8, 9, 1],
  [5, 8, 3],
  [6, 9, 3],
];

export class kwibo_vut_level1097 extends Tiles {
  voiceNode = node();
  private joined = 0;

  /** The more of it is put together, the more somebody wonders. */
  protected override traded(): void {
    const { shown, columns, joined } = this;
    this.joined = PINK.filter(([one, two, way]) => {
      const slot = shown.indexOf(one);
      return shown[slot + way] === two && (way > 1 || slot % columns < columns - 1);
    }).length;
    if (this.joined > joined) this.node.run(this.say(this.voiceNode, '爸？'));
  }
}
