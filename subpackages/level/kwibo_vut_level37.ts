/** Drums, balls, telephones: Chinese "hits" them all, and injections too. Those hurt most. */
import { FlagLock } from './frame/FlagLock.ts';

export class kwibo_vut_level37 extends FlagLock {
  override right = 7;
}
