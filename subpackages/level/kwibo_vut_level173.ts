/** The genie grants one press, and there are three wishes. Nobody has said that one press is one button: hold all three. */
import { HeldTogether } from './kit/held.ts';

export class kwibo_vut_level173 extends HeldTogether {
  override looks = 0.01;
}
