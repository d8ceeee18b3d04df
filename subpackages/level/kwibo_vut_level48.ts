/** Three potatoes sulk. Upside down one of them smiles: it is right only while the phone is held that way. */
import { nodes, rotateTo, type TouchEvent } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';

const ANSWER = 3;
/** Seconds in which a potato rolls over, and from one look at the player to the next. */
const ROLL = 0.5;
const LOOK = 0.6;

export class kwibo_vut_level48 extends FlagLock {
  potatoNode = nodes(3);

  override onLoad(): void {
    this.watchPose('HANDSTAND');
  }

  override onBtn(event: TouchEvent | undefined, code: string | number): void {
    if (!this.solved && +code === ANSWER && this.pose!.held) this.usePose(() => this.solve());
    else super.onBtn(event, code);
  }

  /** From now on all of them look at the player, however the phone is turned. */
  protected override solve(): void {
    super.solve();
    this.watchPose('HANDSTAND');
    this.poll(LOOK, () => {
      this.potatoNode.forEach((potato, i) => {
        const angle = this.pose!.held === (i + 1 === ANSWER) ? 0 : 180;
        if (potato.angle !== angle) potato.run(rotateTo(ROLL, angle));
      });
    });
  }
}
