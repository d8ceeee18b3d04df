/** What can the left hand never take hold of? The left hand. */
import { AnswerBox } from './kit/answerBox.ts';

export class kwibo_vut_level86 extends AnswerBox {
  override answers = ['左手'];
}
