/** A worn-out phone wants to be put down, and no bed is right. It is the one in the player's hand: lay that flat. */
import { moveTo, node, nodes, type TouchEvent, vec } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { onLift } from './kit/gestures.ts';
import { wrongMarks } from './kit/marks.ts';

export class kwibo_vut_level174 extends FlagLock {
  override wrongNode = wrongMarks<kwibo_vut_level174>(level => level.bedNode);
  /** What looks like a bed for a phone. */
  bedNode = nodes(3);
  phoneNode = node();
  /** What a finger carries of the phone. */
  caseNode = node();

  override onLoad(): void {
    this.onPose('FRONT', 1, () => this.solve());
    this.phoneNode.on('touch-move', ({ delta }) => {
      if (this.isFree) this.caseNode.position = this.caseNode.position.plus(delta);
    });
    onLift(this.phoneNode, event => this.putDown(event));
  }

  /** The phone can try only one bed at a time. */
  private get isFree(): boolean {
    return !this.solved && !this.crossed.size;
  }

  playFalseAction({ target }: Pick<TouchEvent, 'target'>, code: string): void {
    if (this.isFree) this.refuse(+code, { target });
  }

  /** Carried to a bed, the phone tries it as if that had been tapped. Elsewhere it only yawns. */
  private putDown({ location }: TouchEvent): void {
    this.caseNode.run(moveTo(0.25, vec()));
    const bed = this.bedNode.findIndex(it => it.worldBox().contains(location));
    if (bed >= 0) this.playFalseAction({ target: this.bedNode[bed] }, `${bed + 1}`);
    else if (!this.solved) this.react({ target: this.phoneNode });
  }
}
