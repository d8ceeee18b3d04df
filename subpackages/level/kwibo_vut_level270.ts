/** 天 = 人, laid of beams. One beam is not nailed down: the top one of 天. Across 人 it makes 大 = 大. */
import { moveTo, node, type TouchEvent, wait } from '../../engine/index.ts';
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

  override onLoad(): void {
    super.onLoad();
    const { image, bar1, bar2, Xnode } = this;
    bar2.active = false;
    image.on('touch-end', ({ location }: TouchEvent) => {
      if (!this.open) return;
      Xnode.worldPosition = location;
      this.refuse({ target: Xnode });
    });
    this.draggable(bar1, tapped => {
      if (this.isOn(bar1, bar2)) this.solve(on(bar1, moveTo(0.5, bar2.position)), wait(0.5));
      else {
        if (!tapped) this.refused(bar1);
        this.sendHome(bar1);
      }
    });
  }
}
