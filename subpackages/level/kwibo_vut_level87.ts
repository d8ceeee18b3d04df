/** A dog that is far too hot: it is something to eat. */
import { AnswerBox } from './kit/answerBox.ts';

export class kwibo_vut_level87 extends AnswerBox {
  override answers = ['热狗'];
}
