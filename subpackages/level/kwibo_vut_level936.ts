/**
 * She wants two roses, one for each hand, and only one lies there. The other is the wallpaper of a phone: it can be pulled
 * off the screen.
 */
import { call, moveTo, type Node, node, wait } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { swap } from './kit/motions.ts';
import { askForVideo } from './kit/video.ts';

export class kwibo_vut_level936 extends ClickScene {
  goddess = node();
  rose1 = node();
  rose2 = node();
  /** The roses in her hands. */
  roseLeft = node();
  roseRight = node();

  override onLoad(): void {
    super.onLoad();
    for (const rose of [this.rose1, this.rose2])
      this.draggable(rose, (tapped, { location }) => {
        this.click();
        if (tapped) this.refuse({ target: rose, location });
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
          node.run(swap(rose, roseLeft), this.say(goddess, '另一只\n手呢？', 1.5));
        }
      }),
    );
  }

  protected override offerVideo(): void {
    askForVideo();
  }
}
