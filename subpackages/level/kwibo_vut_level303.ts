/** A mole looks out of a hole, and out of the other one as soon as a finger comes near. Close both holes at once. */
import { node, nodes, pic, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';

export class kwibo_vut_level303 extends TouchSetup {
  override hold = 1.5;
  /** The two holes. */
  bookSprite = nodes(2);
  /** The mole's, when both doors are shut. */
  flagNode = node();

  override onLoad(): void {
    super.onLoad();
    const closed = [false, false];
    this.bookSprite.forEach((hole, i) => {
      const other = this.bookSprite[1 - i];
      this.setUpTouch(hole, 2, {
        lifted: () => {
          closed[i] = false;
          this.onBtn({ target: hole }, 2);
        },
      });
      hole.on('touch-start', () => {
        closed[i] = true;
        if (closed[1 - i]) this.win(hole);
        if (this.solved) return;
        hole.pic = pic('hole-ground');
        other.pic = pic('hole-mole');
      });
    });
  }

  protected override succeed(hole = this.node): void {
    this.flagNode.position = hole.position.plus(vec(-115, 55));
    this.flagNode.active = true;
    this.showRightOn(hole);
  }
}
