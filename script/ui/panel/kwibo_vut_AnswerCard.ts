/**
 * Idle: no button leads here in this edition. A friend's gift: the card with the answer of the level that is played.
 */
import { label, part, Sprite } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { settings } from '../../config/settings.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { AnswerPanel } from '../base/AnswerPanel.ts';

/** So many levels have a card that was drawn for them; the others get any of these. */
const CARDS = 204;

export class kwibo_vut_AnswerCard extends AnswerPanel {
  textLabel = label();
  imageSprite = part(Sprite);
  protected override btnAudio = 'kwibo_vut_click';

  override onLoad(): void {
    const { currentLevel } = fw.cls.lvIndex;
    const { answerName, answerLevel } = kwibo_vut_Common;
    this.textLabel.text = `${answerName || '朋友'}分享给你第${answerLevel || currentLevel}关答的答案卡`;
    const design = kwibo_vut_Common.setLevelMap(currentLevel - 1) ?? 0;
    const card = design <= CARDS ? design : kwibo_vut_Common.randomInt(1, CARDS);
    if (settings.pictures)
      kwibo_vut_Common.createImage(this.imageSprite, `${settings.pictures}kwibo_vut/answer/answer${card}.jpg`);
    else this.showAnswer(design);
  }

  onCloseBtn(): void {
    this.close();
  }
}
