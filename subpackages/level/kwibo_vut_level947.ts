/** How does he get to talk to her across the water? By the words of the question: laid over it, they are a bridge. */
import { call, jumpTo, moveTo, node, repeat, scaleTo, together, vec, wait } from '../../engine/index.ts';
import { on, swap } from './kit/motions.ts';
import { FilmDecoy } from './kit/tempting.ts';

/** How much smaller the question is as a bridge. */
const SHRUNK = 0.71;

export class kwibo_vut_level947 extends FilmDecoy {
  override quakes = false;
  man = node();
  sea = node();
  /** The question, turned into a plank. */
  bridge = node();

  override onLoad(): void {
    super.onLoad();
    const { title, sea } = this;
    this.draggable(title, tapped => {
      if (tapped || !this.isOn(title, sea)) this.miss(title);
      else this.cross();
    });
  }

  private cross(): void {
    const { title, sea, man, bridge } = this;
    this.keep(title);
    this.solve(
      on(title, together(moveTo(0.2, sea.position), scaleTo(0.2, SHRUNK))),
      swap(title, bridge),
      this.sound('kwibo_vut_collide'),
      call(() => man.toFront()),
      together(
        repeat(4, wait(0.2), call(this.click)),
        on(man, jumpTo(0.2, vec(-134.9, -6.1), 30), jumpTo(0.6, vec(181, 1), 30, 3)),
      ),
      wait(0.3),
    );
  }
}
