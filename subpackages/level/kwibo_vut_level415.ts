/** A sign asks for silence, and goes up with three mighty blows in a row, each of which lifts the sleeping cat. */
import { fadeOut, fadeTo, jumpBy, node, show, vec, wait } from '../../engine/index.ts';
import { Nail } from './kit/nail.ts';

export class kwibo_vut_level415 extends Nail {
  override grazes = true;
  catNode = node();
  bangNode = node();

  protected override blow(): void {
    this.catNode.run(jumpBy(0.35, vec(), 50));
    this.bangNode.run(show(), fadeTo(0, 255), wait(0.25), fadeOut(0.2));
  }
}
