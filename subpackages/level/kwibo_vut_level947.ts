/** How does he get to talk to her across the water? By the words of the question: laid over it, they are a bridge. */
import { call, jumpTo, moveTo, node, repeat, scaleTo, together, vec, wait } from '../../engine/index.ts';
import { on } from './kit/motions.ts';
import { FilmDecoy } from './kit/tempting.ts';

/** How much smaller the question is as a bridge. */
const BRIDGE = 0.71;

export class kwibo_vut_level947 extends FilmDecoy {
  override quakes = false;
  man = node();
  sea = node();

  override onLoad(): void {
    super.onLoad();
    const { title, sea } = this;
    this.draggable(title, tapped => {
      if (tapped || !this.isOn(title, sea)) this.miss(title);
      else this.cross();
    });
  }

  private cross(): void {
    const { title, sea, man } = this;
    this.keep(title);
    // Bubbles keep below a question; this one is a bridge from now on.
    title.name = 'bridge';
    this.solve(
      on(title, together(moveTo(0.2, sea.position), scaleTo(0.2, BRIDGE))),
      call(() => man.toFront()),
      together(
        repeat(4, wait(0.2), call(this.click)),
        on(man, jumpTo(0.2, vec(-134.9, -6.1), 30), jumpTo(0.6, vec(181, 1), 30, 3)),
      ),
      wait(0.3),
    );
  }
}
