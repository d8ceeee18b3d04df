/** An admirer's presents for the goddess. She takes a rose, and only smiles for good when the other hand has one, too. */
import { call, moveTo, type Node, node, wait } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { touch } from './kit/places.ts';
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
    this.roseLeft.active = this.roseRight.active = false;
    for (const rose of [this.rose1, this.rose2])
      this.draggable(rose, () => {
        this.click();
        if (touch(rose, this.goddess)) this.accept(rose);
        else this.miss(rose);
      });
  }

  private accept(rose: Node): void {
    this.keep(rose);
    rose.run(
      moveTo(0.2, this.goddess.position),
      call(() => {
        rose.active = false;
        if (!this.roseLeft.active) this.roseLeft.active = true;
        else {
          this.roseRight.active = true;
          this.solve(wait(0.3));
        }
      }),
    );
  }

  protected override offerVideo(): void {
    askForVideo();
  }
}
