/**
 * A button fell into the river, says the legend, and two others offer a film instead. Push one aside: there it lies.
 */
import { bus } from '../../engine/index.ts';
import { VideoPage } from './frame/Interlude.ts';
import { dragWithin } from './kit/gestures.ts';

export class kwibo_vut_level207 extends VideoPage {
  protected readonly design = 207;

  override onLoad(): void {
    super.onLoad();
    for (const film of this.btnNode) this.beckon(film);
    dragWithin(this.btnNode[0], { top: 350, bottom: -410, tap: () => this.onPlayVideoBtn() });
    bus.on('share1', () => this.playRightAction(), this);
  }

  protected afterLookVideo(): void {
    this.playRightAction();
  }
}
