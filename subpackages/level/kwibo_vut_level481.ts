/**
 * A mermaid at the foot of a mountain, and a dry lake on its top. She needs water: drag the wave up, with her in it. Water
 * flows down again.
 */
import { moveTo, nodes, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { growsPressed } from './kit/gestures.ts';
import { fencedArea } from './kit/ways.ts';

/** So far above the water she sits. */
const SEAT = vec(0, 100);

export class kwibo_vut_level481 extends TouchSetup {
  /** Her seat on the summit, she herself, and the wave. */
  bagArray = nodes(3);
  override crossOn: TouchSetup['crossOn'] = 'thing';

  override onLoad(): void {
    super.onLoad();
    const [seat, mermaid, wave] = this.bagArray;
    growsPressed(wave, wave, () => !this.solved);
    this.setUpTouch(wave, 2, {
      way: fencedArea(-400, 350),
      lifted: tapped => {
        if (this.solved) return;
        this.play(this.btnAudio);
        if (tapped) this.onBtn({ target: wave }, 2);
        else if (mermaid.sizeBox().overlaps(seat.sizeBox())) this.win();
        else this.goHome(wave, 0.2);
      },
    });
  }

  override update(dt: number): void {
    super.update(dt);
    const [, mermaid, wave] = this.bagArray;
    mermaid.position = wave.position.plus(SEAT);
  }

  protected override succeed(): void {
    const [seat, , wave] = this.bagArray;
    wave.run(moveTo(0.1, seat.position.minus(SEAT)));
    this.scheduleOnce(() => this.showRightOn(seat), 0.1);
  }
}
