/** Five sweets, and you take three away: then you have three. */
import { Counter } from './kit/counter.ts';

export class kwibo_vut_level44 extends Counter {
  override number = '3';
}
