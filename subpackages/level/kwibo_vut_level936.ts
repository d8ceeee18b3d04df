/** An admirer's presents for the goddess. She takes a rose, and only smiles for good when the other hand has one, too. */
import { call, moveTo, type Node, node, wait } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { swap } from './kit/motions.ts';
import { askForVideo } from './kit/video.ts';

export class kwibo_vut_level936 extends ClickScene {
  override crossesTaps = true;
  goddess = node();
  rose1 = node();
  rose2 = node();
  /** The roses in her hands. */
  roseLeft = node();
  roseRight = node();

  override onLoad(): void {
    super.onLoad();
    for (const rose of [this.rose1, this.rose2])
      this.draggable(rose, () => {
        this.click();
        if (this.isOn(rose, this.goddess)) this.accept(rose);
        else this.miss(rose);
      });
  }

  private accept(rose: Node): void {
    const { node, goddess, roseLeft, roseRight } = this;
    const face = goddess.find('face')!;
    this.keep(rose);
    rose.run(
      moveTo(0.2, goddess.position),
      call(() => {
        if (roseLeft.active) {
          face.pic = 'noto:smiling-face-with-hearts';
          this.solve(swap(rose, roseRight), wait(0.3));
        } else {
          face.pic = 'noto:slightly-smiling-face';
          node.run(swap(rose, roseLeft));
        }
      }),
    );
  }

  protected override offerVideo(): void {
    askForVideo();
  }
}
