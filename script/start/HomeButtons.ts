/** What the smaller buttons of the home scene lead to: what the player has collected, opinions, services of single hosts. */
import { Component, director, node, type TouchEvent } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { cst } from '../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';
import { panel } from '../ui/base/panels.ts';
import { fading, ScenePanels } from '../ui/base/ScenePanels.ts';
import { press } from '../ui/base/students.ts';
import { host } from '../util/host.ts';

/** The egg that this scene hides: on its own button. */
const BUTTON_EGG = '5';
/** These popups are no more than an extra: one that cannot be had just does not come. */
const failed = () => {};

export class HomeButtons extends Component {
  classOnePanelRoot = node();
  /** A banner stands under what opens here. */
  classOnePanelRoot_Banner = node();
  tipsNode = node();
  titlesPrefab = panel('kwibo_vut_growthLineRankUI', 'kwibo_vut_growthRankUI');
  m_studentGetShowNode = panel('kwibo_vut_growthLineStudentGetShow');
  easterEggUIPrefab = panel('easterEggUINode');
  easterEggGetPrefab = panel('easterEggGetNode');
  easterEggHintPrefab = panel('easterEggHintNode');
  starPrefab = panel('kwibo_vut_ios_start', 'kwibo_vut_startUI');
  complaintPrefab = panel('kwibo_vut_complaint');
  trillUIPrefab = panel('trillUINode');
  douyinLiteTaskPrefab = panel('kwibo_vut_douyinLiteTask');
  douyinLiteLevelGiftPrefab = panel('kwibo_vut_douyinLiteLevelGift');
  douyinLiteHelpfulPrefab = panel('kwibo_vut_douyinLiteHelpful');
  private readonly panels = new ScenePanels();

  override onLoad(): void {
    director.events.on('kwibo_vut_showStudentGetNode', this.onShowStudentGetNode, this);
    director.events.on('kwibo_vut_onShowGetEasterEggUI', this.onShowGetEasterEggUI, this);
    director.events.on('kwibo_vut_onShowEasterEggHintNode', this.onShowEasterEggHintNode, this);
    const { sdk, isOPPO, isNative, isQQ } = fw;
    const { bannerNode } = kwibo_vut_Common.sceneMgr;
    this.classOnePanelRoot_Banner.on('child-added', () => {
      if (isOPPO || isNative) sdk.showBannerAd(cst.BannerADType.NORMAL, bannerNode);
      if (isQQ) sdk.showBlockAd(cst.BlockADType.NORMAL, bannerNode);
    });
    this.classOnePanelRoot_Banner.on('child-removed', () => {
      if (isOPPO || isNative) sdk.hideBannerAd();
      if (isQQ) sdk.hideBlockAd();
    });
  }

  // ---- what the player has collected

  onTitlesBtn(): void {
    if (this.classOnePanelRoot_Banner.children.length) return;
    kwibo_vut_Common.sceneMgr.playBtnSound();
    this.panels.open(this.titlesPrefab, this.classOnePanelRoot_Banner);
  }

  onShowStudentGetNode(studentId: number, animates = false): void {
    this.panels.open(this.m_studentGetShowNode, this.node, {
      opened: panel => {
        panel.m_closeShowGetAnimationFlag = animates;
        panel.initData(studentId);
      },
    });
  }

  /** The first press finds the egg that is hidden on the button itself. */
  onEasterEggBtn(event: TouchEvent): void {
    press(event, 0.3);
    if (kwibo_vut_Common.checkGetEasterEggById2(BUTTON_EGG)) this.showEasterEggUINode();
    else kwibo_vut_Common.getEasterEggById(BUTTON_EGG, () => this.showEasterEggUINode());
  }

  showEasterEggUINode(): void {
    this.panels.open(this.easterEggUIPrefab, this.classOnePanelRoot, { failed });
  }

  onShowGetEasterEggUI(id: string, onClose?: (() => void) | null): void {
    this.panels.open(this.easterEggGetPrefab, this.classOnePanelRoot, {
      opened: egg => egg.initData(id, onClose),
      failed: () => onClose?.(),
    });
  }

  onShowEasterEggHintNode(hint: string): void {
    this.panels.open(this.easterEggHintPrefab, this.classOnePanelRoot, {
      opened: panel => panel.initData(hint),
      failed,
    });
  }

  // ---- opinions

  onCommentBtn(): void {
    if (kwibo_vut_Common.isAuditing) kwibo_vut_Common.iOSonCommentBtn();
    else if (!this.tipsNode.children.length) this.panels.open(this.starPrefab, this.tipsNode, fading);
  }

  onComplaintBtn(): void {
    this.panels.open(this.complaintPrefab, this.classOnePanelRoot, fading);
  }

  // ---- services of single hosts

  onDouyinLiteInviteGiftBtn(): void {
    this.panels.open(this.douyinLiteTaskPrefab, this.classOnePanelRoot);
  }

  onDouyinLiteLevelGiftBtn(): void {
    this.panels.open(this.douyinLiteLevelGiftPrefab, this.classOnePanelRoot);
  }

  onDouyinLiteHelpfulBtn(): void {
    this.panels.open(this.douyinLiteHelpfulPrefab, this.classOnePanelRoot);
  }

  onTrillBtn(event: TouchEvent): void {
    press(event, 0.3);
    console.log('不支持关注抖音功能');
    this.panels.open(this.trillUIPrefab, this.classOnePanelRoot, { failed });
  }

  onMoreGameBtn(): void {
    fw.sdk.showPortalAd();
  }

  /** Puts the game on the phone's desktop, and looks a little later whether it is there. */
  onAddToMyGameBtn({ target }: TouchEvent): void {
    const desktop = host();
    target.active = false;
    const look = (done: (installed: boolean) => void) => desktop?.hasShortcutInstalled?.({ success: done });
    const tell = () =>
      look(installed => {
        kwibo_vut_Common.sceneMgr.showTipsUI(installed ? '添加桌面图标成功' : '添加桌面图标失败');
        if (!target.isGone) target.active = !installed;
      });
    look(installed => {
      if (!installed) desktop?.installShortcut?.({ complete: () => this.scheduleOnce(tell, 1) });
    });
  }
}
