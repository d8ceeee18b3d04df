/** Two logs on a first date have nothing to say. Rub where they touch until there are sparks. */
import { forever, node, scaleTo, show, vec } from '../../engine/index.ts';
import { RubOff } from './kit/rub.ts';

export class kwibo_vut_level333 extends RubOff {
  override rightAt = vec(40, -60);
  fireNode = node();

  protected override succeed(): void {
    this.fireNode.run(show(), forever(scaleTo(0.1, 2), scaleTo(0.1, 2.2)));
    this.showRightOn(this.pointNode);
  }
}
