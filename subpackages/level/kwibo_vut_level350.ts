/** 8 and 9 make 5, 10 and 4 make 2? They do on the clock on the wall. Set what 9 and 9 make there. */
import { OpenCounter } from './kit/counter.ts';

export class kwibo_vut_level350 extends OpenCounter {
  override hold = 1;
  override number = '6';
}
