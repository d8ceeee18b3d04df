/** A smile runs along a family that counts aloud, and father has it for the blink of an eye. Stop it on "three". */
import { node, nodes } from '../../engine/index.ts';
import { StoppedLight } from './kit/lights.ts';

export class kwibo_vut_level266 extends StoppedLight {
  greenLongBtn = node();
  /** One, two, three, each over the head of the one who smiles. */
  counts = nodes();

  override onLoad(): void {
    super.onLoad();
    // A finger that comes down while father smiles has caught him, even if it leaves too late.
    this.greenLongBtn.on('touch-start', () => {
      if (this.open && this.smiles(this.wanted - 1)) this.onGreenLongBtn();
    });
  }

  override update(dt: number): void {
    super.update(dt);
    this.counts.forEach((count, i) => {
      const smiles = !this.solved && this.smiles(i);
      if (smiles && !count.active) this.play(i === this.wanted - 1 ? 'kwibo_vut_bell' : 'kwibo_vut_pop');
      count.active = smiles;
    });
  }

  private smiles(index: number): boolean {
    return this.bulbGroup[index].pic === this.pics[0];
  }
}
