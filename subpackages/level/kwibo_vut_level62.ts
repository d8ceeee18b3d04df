/** The younger brother was half as old as the elder one, who was ten. Now the elder is twenty: the other is fifteen. */
import { Counter } from './kit/counter.ts';

export class kwibo_vut_level62 extends Counter {
  override number = '15';
}
