/** A family picture. One after another smiles, father for a tenth of a second: count to three from the start, and press. */
import { label, nodes, pic } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { Lights } from './kit/lights.ts';

export class kwibo_vut_level266 extends ClickEvent {
  /** The faces, which light up in a smile. */
  bulbGroup = nodes(5);
  btnLabel = label();
  private lights!: Lights;

  override onLoad(): void {
    super.onLoad();
    this.lights = new Lights(
      this.bulbGroup,
      [0.3, 0.3, 0.3, 0.1, 0.3],
      this.btnLabel,
      pic('noto:beaming-face-with-smiling-eyes'),
      pic('noto:unamused-face'),
    );
  }

  onGreenLongBtn(): void {
    if (!this.open) return;
    const target = this.lights.press();
    if (this.lights.isRunning) this.click();
    else if (target === this.bulbGroup[2]) this.solve();
    else if (target) this.refuse({ target });
  }
}
