/** A worn-out phone wants to be put down, and no bed is right. It is the one in the player's hand: lay that flat. */
import { nodes, type TouchEvent } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { wrongMarks } from './kit/marks.ts';

export class kwibo_vut_level174 extends FlagLock {
  override wrongNode = wrongMarks<kwibo_vut_level174>(level => level.bedNode);
  /** What looks like a bed for a phone. */
  bedNode = nodes(3);

  override onLoad(): void {
    this.onPose('FRONT', 1, () => this.solve());
  }

  /** The phone can try only one bed at a time. */
  playFalseAction({ target }: Pick<TouchEvent, 'target'>, code: string): void {
    if (!this.solved && !this.crossed.size) this.refuse(+code, { target });
  }
}
