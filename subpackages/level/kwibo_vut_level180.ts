/** The soy sauce has run out in the middle of cooking. Borrow some next door, at another game. */
import { OtherGame } from './kit/otherGame.ts';

export class kwibo_vut_level180 extends OtherGame {
  protected override slot = 'LastLevel';
  protected override clicks = false;
}
