/**
 * A button fell into the river, says the legend, and two others offer a film instead. Push one aside: there it lies, to
 * be pressed or fished out.
 */
import { bus, node } from '../../engine/index.ts';
import { VideoPage } from './frame/Interlude.ts';
import { dragWithin, onLift } from './kit/gestures.ts';

export class kwibo_vut_level207 extends VideoPage {
  protected readonly design = 207;
  /** The button in the river. */
  pass = node();

  override onLoad(): void {
    super.onLoad();
    for (const film of this.btnNode) this.beckon(film);
    dragWithin(this.btnNode[0], { top: 350, bottom: -410, tap: () => this.onPlayVideoBtn() });
    dragWithin(this.pass, { top: 350, bottom: -410, while: () => !this.solved });
    onLift(this.pass, () => this.playRightAction());
    bus.on('share1', () => this.playRightAction(), this);
  }

  protected afterLookVideo(): void {
    this.playRightAction();
  }
}
