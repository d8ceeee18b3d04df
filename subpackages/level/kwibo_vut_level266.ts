/** A smile runs along a family that counts aloud, and father has it for the blink of an eye. Stop it on "three". */
import { nodes } from '../../engine/index.ts';
import { StoppedLight } from './kit/lights.ts';

export class kwibo_vut_level266 extends StoppedLight {
  /** One, two, three, each over the head of the one who smiles. */
  counts = nodes();

  override update(dt: number): void {
    super.update(dt);
    this.counts.forEach((count, i) => {
      count.active = this.smiles(i) && (!this.solved || i === this.wanted - 1);
    });
  }

  private smiles(index: number): boolean {
    return this.bulbGroup[index].pic === this.pics[0];
  }
}
