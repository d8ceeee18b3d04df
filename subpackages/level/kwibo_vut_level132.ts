/** A family of eight, with the cat. Its prints lead onto the table, where it sits: seven chairs are enough. */
import { call, fadeIn, node } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';

export class kwibo_vut_level132 extends TrapCounter {
  override number = '7';
  /** The laid table, and the family round it. */
  img1 = node();
  img2 = node();
  counterNode = node();

  protected override solve(): void {
    this.solved = true;
    this.counterNode.active = false;
    this.img1.active = false;
    this.img2.active = true;
    this.img2.run(
      fadeIn(0.3),
      call(() => this.showRight()),
    );
  }
}
