/** A piggy bank, a key and a hammer, and neither of the two opens it. Shake the phone, and out comes the money. */
import { node, vec, wait } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { swap } from './kit/motions.ts';

export class kwibo_vut_level348 extends ClickScene {
  override back = 0;
  override crossAfter = 0.1;
  pig = node();
  pigMoney = node();

  override onLoad(): void {
    super.onLoad();
    this.onPose('SHAKE', 0.2, () => this.solve(swap(this.pig, this.pigMoney), wait(1)));
    const shake = () => {
      this.pose!.held = true;
    };
    kwibo_vut_Common.createResult({ parentNode: this.node, pos: vec(300, 0), fn: shake });
  }
}
