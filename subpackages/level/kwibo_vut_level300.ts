/** Four ducklings, one of them a chick in disguise. Tapping tells nothing: pull off its bill. */
import { node } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { anywhere } from './kit/ways.ts';

export class kwibo_vut_level300 extends TouchSetup {
  /** The chick, and the bill that it wears. */
  duck = node();
  duckMouth = node();

  override onLoad(): void {
    super.onLoad();
    const chick = this.duck.sizeBox();
    this.setUpTouch(this.duckMouth, 1, {
      way: anywhere,
      moved: () => {
        const { x, y } = this.duck.parent!.placeOf(this.duckMouth);
        if (x <= chick.left || x >= chick.right || y <= chick.bottom || y >= chick.top) this.win();
      },
      lifted: () => this.onBtn({ target: this.duck }, 2),
      back: 0,
    });
  }

  protected override succeed(): void {
    this.duckMouth.active = false;
    this.showRightOn(this.duck);
  }
}
