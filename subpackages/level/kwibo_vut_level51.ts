/** A number too shy to show while anybody looks. Lay the phone on its face: then it comes out, to be entered. */
import { node } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';

export class kwibo_vut_level51 extends Counter {
  override number = '520';
  numNode = node();

  override onLoad(): void {
    this.watchPose('ADOWN', 0, () => {
      this.numNode.active = true;
    });
  }

  protected override solve(): void {
    this.pose!.stop();
    super.solve();
  }

  protected override tryAgain(): void {
    this.countLabel.text = 0;
  }
}
