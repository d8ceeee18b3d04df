/** A sheet of paper for complaints and ideas. */
import { EditBox, part } from '../../../engine/index.ts';
import { sendFeedback } from '../base/feedback.ts';
import { GamePanel } from '../base/panel.ts';

export class kwibo_vut_complaint extends GamePanel {
  m_complaintEditBox = part(EditBox);

  onBtnCommit(): void {
    if (sendFeedback(this.m_complaintEditBox)) this.close();
    else this.playBtnSound();
  }

  onBtnClose(): void {
    this.close();
  }
}
