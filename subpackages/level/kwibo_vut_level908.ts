/** Where is the prince's white horse? It leant against the fence, which is freshly painted: rub the stripes off the zebra. */
import { RubFirst } from './kit/rub.ts';

export class kwibo_vut_level908 extends RubFirst {
  override movable = 0;
  override targets = 0;

  protected override get layer() {
    return this.bagArray[0].children[0];
  }

  protected override rub(): void {
    super.rub();
    this.react({ target: this.bagArray[0] });
  }
}
