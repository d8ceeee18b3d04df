/** Three people eat three hamburgers in three minutes. Nine people eat nine: side by side, in three minutes too. */
import { AnswerBox } from './kit/answerBox.ts';

export class kwibo_vut_level84 extends AnswerBox {
  override answers = ['三分钟', '3分钟', '叁分钟', '三分鐘'];
}
