/** Five ghosts, one of them real. The party's photo tells which, for whoever lets it develop. */
import { TouchSetup } from './frame/TouchSetup.ts';

/** Seconds after which the photo has developed by itself. */
const DEVELOPS = 10;

export class kwibo_vut_level321 extends TouchSetup {
  override hold = 1.5;
  override finished = true;

  override onLoad(): void {
    super.onLoad();
    this.scheduleOnce(() => this.solved || this.giveClue(), DEVELOPS);
  }
}
