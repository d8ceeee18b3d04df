/** Which tooth comes last of all? Not the wisdom tooth: the false one. */
import { AnswerBox } from './kit/answerBox.ts';

export class kwibo_vut_level85 extends AnswerBox {
  override answers = ['假牙'];
}
