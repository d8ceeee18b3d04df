/** A thank you to the player, and a bear next door who has cooked: look in at another game, then come home. */
import { OtherGame } from './kit/otherGame.ts';

export class kwibo_vut_level179 extends OtherGame {
  protected override slot = 'LastSecondLevel';
}
