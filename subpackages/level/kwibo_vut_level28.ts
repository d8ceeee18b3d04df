/** 1=5, 2=15, 3=215, 4=2145: what is 5? The first line has said it already: 1. */
import { FlagLock } from './frame/FlagLock.ts';

export class kwibo_vut_level28 extends FlagLock {
  override right = 6;
}
