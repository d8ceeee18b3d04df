/** A piggy bank swears that it is empty. Shake the phone, as everybody would to hear if that is true: out comes the money. */
import { node, wait } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { swap } from './kit/motions.ts';

export class kwibo_vut_level348 extends ClickScene {
  override back = 0;
  override crossAfter = 0.1;
  pig = node();
  pigMoney = node();
  stopper = node();
  room = node();

  override onLoad(): void {
    super.onLoad();
    const { pig, stopper, room } = this;
    this.onMovedByHand([pig, stopper, room], (thing, { kind }) => {
      if (thing === stopper && kind === 'touch-cancel') this.react({ target: stopper });
      else this.refused(undefined, '= shaken');
    });
    this.onPose('SHAKE', 0.2, () => this.solve(swap(pig, this.pigMoney), wait(1)));
    this.shortcut(() => {
      this.pose!.held = true;
    });
  }
}
