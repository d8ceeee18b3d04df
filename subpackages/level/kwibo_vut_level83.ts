/** A zebra and a thread: together they lie on the road for people to cross. */
import { AnswerBox } from './kit/answerBox.ts';

export class kwibo_vut_level83 extends AnswerBox {
  override answers = ['斑马线'];
}
