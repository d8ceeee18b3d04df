/** A light runs along five pupils. Stop it at the one who puts up his hand, where it stays for the blink of an eye. */
import { label, nodes } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { Lights } from './kit/lights.ts';

export class kwibo_vut_level351 extends ClickScene {
  bulbGroup = nodes(5);
  btnLabel = label();
  private lights!: Lights;

  override onLoad(): void {
    super.onLoad();
    this.lights = new Lights(this.bulbGroup, [0.3, 0.3, 0.3, 0.3, 0.1], this.btnLabel);
  }

  /** The tip comes in any case. */
  protected override get helps(): boolean {
    return true;
  }

  onGreenLongBtn(): void {
    if (!this.open) return;
    const target = this.lights.press();
    if (this.lights.isRunning) this.click();
    else if (target === this.bulbGroup[3]) this.solve();
    else if (target) this.refuse({ target });
  }
}
