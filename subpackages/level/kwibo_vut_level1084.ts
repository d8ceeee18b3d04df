/**
 * The names of the dishes are so poetic that nobody knows what he gets: sugar on a tomato is snow on a volcano, and the
 * empty plate is the slimming menu. Put the right flag on each.
 */
import { nodes, vec } from '../../engine/index.ts';
import { Labels } from './kit/labels.ts';

export class kwibo_vut_level1084 extends Labels {
  foodNode = nodes(4);
  override offset = vec(50, 50);
  override belonging = [6, 7, 3, 5];

  protected override get places() {
    return this.foodNode;
  }
}
