/** The cat is cross, and no present will do. Stroke it until its bad mood is gone. */
import { nodes, vec } from '../../engine/index.ts';
import { RubOff } from './kit/rub.ts';

export class kwibo_vut_level332 extends RubOff {
  override rightOn = 'thing' as const;
  override rightAt = vec(40, -110);

  /** They lie down one after another; the bad mood lasts as long as the last of them. */
  bristle = nodes(4);

  /** All of the cat. */
  protected override get felt() {
    return this.pointNode.parent!;
  }

  protected override rubbed(): void {
    this.react({ target: this.pointNode });
    const left = (this.pointNode.opacity / 255) * this.bristle.length;
    this.bristle.forEach((bristle, i) => {
      bristle.active = i < left;
    });
  }
}
