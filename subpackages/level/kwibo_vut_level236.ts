/** A bottle whose cork sits tight, and a label that says what not to do. Do it: shake the phone, and the cork flies. */
import { call, jumpTo, node, vec } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';

export class kwibo_vut_level236 extends FlagLock {
  /** The cork, and the foam that follows it. */
  btn2 = node();
  btn3 = node();

  override onLoad(): void {
    this.watchPose('SHAKE', 0.2, () => this.pop());
  }

  private pop(): void {
    this.solved = true;
    this.btn2.run(
      jumpTo(0.4, vec(-100, 200), 100),
      call(() => {
        this.btn3.active = true;
        this.usePose(() => this.solve());
      }),
    );
  }
}
