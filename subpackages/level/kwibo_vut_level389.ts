/** Twins share 100 points fairly. No scissors: take the sheet with two fingers and tear it. That makes 10, and 0. */
import { moveTo, node, touches } from '../../engine/index.ts';
import { Parted } from './kit/twoHanded.ts';
import { fencedArea } from './kit/ways.ts';

const area = fencedArea(-400, 350);

export class kwibo_vut_level389 extends Parted {
  /** The twins. */
  man = node();
  pliceman = node();
  /** They would like to help, and do not dare. */
  scissors = node();

  override onLoad(): void {
    super.onLoad();
    const { bookSItem1: sheet, bookSItem2: halves } = this;
    // One finger carries the sheet about; two hold it where it is.
    this.setUpTouch(sheet, this.right, {
      way: (to, from) => (touches.count > 1 ? from : area(to, from)),
      moved: () => {
        halves.position = sheet.position;
      },
      lifted: () => {},
    });
    this.tempt(this.scissors, area);
    for (const party of [this.man, this.pliceman])
      this.setUpTouch(party, 1, { way: area, lifted: () => this.onBtn({ target: party }, 1) });
  }

  protected override showRightOn(): void {
    super.showRightOn(this.bookSItem2);
  }

  /** Each takes a half, wherever the sheet was torn. */
  protected override ending(): void {
    this.bookSItem2.run(moveTo(0.25, this.homes.get(this.bookSItem1)!.at));
    super.ending();
  }
}
