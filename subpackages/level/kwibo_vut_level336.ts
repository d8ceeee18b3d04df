/** The same thermometer, freezing. A still finger is no longer enough: rub it warm, as one rubs cold hands. */
import { forever, node, vec } from '../../engine/index.ts';
import { sways } from './kit/motions.ts';
import { Warmed } from './kit/warmed.ts';

export class kwibo_vut_level336 extends Warmed {
  override rightAt = vec(200, -50);
  override full = 115;
  override enough = 2;
  /** The thermometer, and all of it that shivers. */
  pointNode = node();
  shiverNode = node();

  override onLoad(): void {
    super.onLoad();
    const { pointNode: thermometer } = this;
    this.shiverNode.run(forever(sways(1, 5, 0.05)));
    this.setUpTouch(thermometer, this.right, {
      moved: () => {
        this.warms = true;
      },
      lifted: () => this.judge(thermometer),
    });
  }

  protected override succeed(): void {
    this.shiverNode.stopAll();
    super.succeed();
  }
}
