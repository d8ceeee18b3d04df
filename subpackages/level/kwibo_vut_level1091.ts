/** Everybody belongs to some group or other: the violin to the orchestra, the cat to its dough. Hand out the flags. */
import { nodes, vec } from '../../engine/index.ts';
import { Labels } from './kit/labels.ts';

export class kwibo_vut_level1091 extends Labels {
  manNode = nodes(4);
  override offset = vec(120, 50);
  override belonging = [5, 4, 6, 3];

  protected override get places() {
    return this.manNode;
  }
}
