/** A new title: its holder gets the hat that goes with it. The list of titles shows earlier ones in the same way. */
import { label, node, part } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { dropHat } from '../../anime/entrances.ts';
import { pulse } from '../../anime/wib_rek_AnimeLib.ts';
import { throwConfetti } from '../../game/confetti.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { EarnedPanel } from '../base/EarnedPanel.ts';
import { isOn } from '../base/shown.ts';
import { kwibo_vut_growthLineImg } from '../item/kwibo_vut_growthLineImg.ts';

export class kwibo_vut_promote extends EarnedPanel {
  /** The title, from top to bottom as on a seal. */
  titlesLabel = label();
  gradeLabel = label();
  rankName = label();
  growthLineImg = part(kwibo_vut_growthLineImg);
  okBtn = node();
  /** The box to tick; the first new title only shows what there will be. */
  selectBtnRoot = node();
  protected override btnAudio = 'kwibo_vut_click';
  amniAudio = 'kwibo_vut_pop';

  /** Set by the list of titles, with the row that was tapped. */
  isRank = false;
  idx = 0;
  /** Set when a level has just earned the title. */
  m_openByLvUpFlag = false;

  override onLoad(): void {
    super.onLoad();
    pulse(this.okBtn, 1.2, 0.5);
    this.growthLineImg.node.on('child-added', person => dropHat(person, () => this.cheer()));
  }

  getCurrentTitleLv(): number {
    return this.isRank ? this.idx : kwibo_vut_Common.getCurrentTitle();
  }

  override onEnable(): void {
    super.onEnable();
    const { growthLineTitle, growthLineLv } = kwibo_vut_Common.growthLineCommon;
    const title = this.getCurrentTitleLv();
    this.offerShare(this.m_openByLvUpFlag);
    this.gradeLabel.text = `Lv.${title + 1}`;
    this.rankName.text = growthLineTitle[title];
    this.titlesLabel.text = [...growthLineTitle[title]].join('\n');
    this.growthLineImg.loadAnimation(title);

    const { isPlaying, currentLevel } = fw.cls.lvIndex;
    const offers = isOn('videoSelect') && isPlaying && this.m_openByLvUpFlag;
    const isFirst = currentLevel === growthLineLv[1];
    this.offerVideo(offers);
    this.select(offers && !isFirst);
    this.selectBtnRoot.active = !isFirst;
  }

  private cheer(): void {
    this.play(this.amniAudio);
    const { x, y } = this.growthLineImg.node;
    for (const side of [-1, 1]) throwConfetti(this.node, this.node.ownBox.center.plus(x + side * 60, y), side);
  }

  onCloseBtn(): void {
    this.playBtnSound();
    this.leave(() => this.node.destroy());
  }

  override onDisable(): void {
    super.onDisable();
    if (!this.isRank) kwibo_vut_Common.gameScene?.showSuccessUI();
  }
}
