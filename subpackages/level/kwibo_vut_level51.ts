/** A number too shy to show while anybody looks. Lay the phone on its face: then it comes out, and is caught. */
import { node } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';

export class kwibo_vut_level51 extends Counter {
  override number = '520';
  numNode = node();

  override onLoad(): void {
    this.watchPose('ADOWN', 0, () => {
      this.numNode.active = true;
    });
    let seen = false;
    this.poll(0.1, () => {
      if (seen || !this.numNode.active || this.pose!.held) return;
      seen = true;
      this.react({ target: this.numNode });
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
