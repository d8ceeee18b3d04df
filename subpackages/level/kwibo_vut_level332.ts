/** The cat is cross, and no present will do. Stroke it until its bad mood is gone. */
import { vec } from '../../engine/index.ts';
import { RubOff } from './kit/rub.ts';

export class kwibo_vut_level332 extends RubOff {
  override rightOn = 'thing' as const;
  override rightAt = vec(40, -110);

  /** All of the cat. */
  protected override get felt() {
    return this.pointNode.parent!;
  }

  protected override rubbed(): void {
    this.react({ target: this.pointNode });
  }
}
