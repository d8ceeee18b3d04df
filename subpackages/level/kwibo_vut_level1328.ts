/** He has wanted to say something for three years, and does not dare. Take the words over to her. */
import { call, node, wait } from '../../engine/index.ts';
import { FestivalScene } from './frame/ClickEvent.ts';
import { emerge, hops, on } from './kit/motions.ts';
import { meet } from './kit/places.ts';

/** So far from him, in units, he has dared. */
const DARED = 10;

export class kwibo_vut_level1328 extends FestivalScene {
  human2 = node();
  /** From her feet to above her head: there she hears him. */
  ears = node();
  /** What he wants to say, and the remark that he does not dare. */
  dialog1 = node();
  dialogLblNode = node();
  /** Her answer. */
  dialog2 = node();

  override onLoad(): void {
    super.onLoad();
    const { dialog1, dialogLblNode } = this;
    const home = dialog1.position;
    const moved = () => {
      if (dialog1.position.distance(home) > DARED) dialogLblNode.active = false;
    };
    this.draggable(dialog1, () => this.deliver(), { taken: this.click, moved });
  }

  private deliver(): void {
    const { dialog1, dialog2, dialogLblNode, human2, ears } = this;
    if (!meet(dialog1, ears)) {
      this.sendHome(dialog1);
      this.react({ target: dialog1 });
      this.scheduleOnce(() => {
        dialogLblNode.active = true;
      }, this.back);
      return;
    }
    this.keep(dialog1);
    dialog1.active = false;
    this.solve(call(this.click), emerge(dialog2, 0.5), on(human2, hops(2, 50, 0.1, this.click)), wait(0.1));
  }
}
