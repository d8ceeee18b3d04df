/** An eagle with the head of a cat: that is how owls are called. */
import { AnswerBox } from './kit/answerBox.ts';

export class kwibo_vut_level82 extends AnswerBox {
  override answers = ['猫头鹰'];
}
