/** A piggy bank swears that it is empty. Shake the phone, as everybody would to hear if that is true: out comes the money. */
import { ease, moveTo, node, vec, wait } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { swap } from './kit/motions.ts';

/** How far the cork flies when it is only tapped. */
const POPPED = vec(50, -70);

export class kwibo_vut_level348 extends ClickScene {
  override back = 0;
  override crossAfter = 0.1;
  pig = node();
  pigMoney = node();
  stopper = node();

  override onLoad(): void {
    super.onLoad();
    this.onPose('SHAKE', 0.2, () => this.solve(swap(this.pig, this.pigMoney), wait(1)));
    this.shortcut(() => {
      this.pose!.held = true;
    });
    this.letUncork();
  }

  /** The cork comes out, but no money with it; then the pig takes it back. */
  private letUncork(): void {
    const { stopper } = this;
    const home = stopper.position;
    this.draggable(stopper, tapped => {
      if (tapped) stopper.position = home.plus(POPPED);
      this.react({ target: stopper });
      stopper.run(moveTo(1.5, home, ease.in));
    });
  }
}
