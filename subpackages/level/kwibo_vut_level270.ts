/**
 * 王 = 十, laid of beams. 土 = 土 looks easy, but the king will not take off his crown. The beam at his feet is loose:
 * on the head of 十 it makes 干 = 干, and they drink to that.
 */
import { moveTo, node, nodes, type TouchEvent, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { on } from './kit/motions.ts';

export class kwibo_vut_level270 extends ClickEvent {
  override reach = 50;
  override back = 0.3;
  image = node();
  bar1 = node();
  /** Where the beam belongs. */
  bar2 = node();
  /** Where the finger was last; the crosses go with it. */
  Xnode = node();
  /** The beams that stay where they are, and say why. */
  nailed = nodes();

  override onLoad(): void {
    super.onLoad();
    const { image, bar1, bar2, Xnode } = this;
    bar2.active = false;
    image.on('touch-end', ({ location, startLocation }: TouchEvent) => {
      if (!this.open) return;
      Xnode.worldPosition = location;
      this.refuse({ target: Xnode });
      this.creak(startLocation);
    });
    image.on('touch-cancel', ({ startLocation }: TouchEvent) => this.open && this.creak(startLocation));
    this.draggable(bar1, tapped => {
      if (this.isOn(bar1, bar2)) this.solve(on(bar1, moveTo(0.5, bar2.position)), wait(0.5));
      else {
        if (tapped) this.react({ target: bar1 });
        else this.refused(bar1);
        this.sendHome(bar1);
      }
    });
  }

  /** What is nailed there says so, also to a finger that pulls it out of the picture. */
  private creak(at: TouchEvent['location']): void {
    this.react({ target: this.nailed.find(beam => beam.ownBox.contains(beam.pointFromWorld(at))) });
  }
}
