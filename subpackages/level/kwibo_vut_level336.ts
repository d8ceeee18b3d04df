/** The same thermometer, freezing. A still finger is no longer enough: rub it warm, as one rubs cold hands. */
import { forever, type Node, node, vec } from '../../engine/index.ts';
import { measureWay } from './kit/gestures.ts';
import { sways } from './kit/motions.ts';
import { Warmed } from './kit/warmed.ts';

/** A finger that goes further on the thermometer has begun to rub it, in units. */
const RUBBED = 100;

export class kwibo_vut_level336 extends Warmed {
  override rightAt = vec(200, -50);
  override full = 115;
  override enough = 2;
  /** The thermometer, and all of it that shivers. */
  pointNode = node();
  shiverNode = node();
  /** How far a finger has gone on it. */
  private rubbed = () => 0;

  override onLoad(): void {
    super.onLoad();
    const { pointNode: thermometer } = this;
    this.rubbed = measureWay(thermometer);
    this.shiverNode.run(forever(sways(1, 5, 0.05)));
    this.setUpTouch(thermometer, this.right, {
      moved: () => {
        this.warms = true;
      },
      lifted: () => this.judge(thermometer),
    });
  }

  /** Whoever has rubbed, but not for long enough, is to go on. */
  protected override refused(thing?: Node): void {
    if (thing === this.pointNode && this.rubbed() > RUBBED) super.refused(undefined, '= rubbed');
    else super.refused(thing);
  }

  protected override succeed(): void {
    this.shiverNode.stopAll();
    super.succeed();
  }
}
