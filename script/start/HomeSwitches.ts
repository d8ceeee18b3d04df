/** Decides which buttons the home scene has: by platform, kind of player, and what the backend has switched on. */
import { buttonOf } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { levelMaps } from '../common/levelMaps.ts';
import { earlier, newest } from '../common/themeModes.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';
import { isBuilt } from '../ui/base/panels.ts';
import { isOn, showVideoIcon } from '../ui/base/shown.ts';
import { tagMode } from '../ui/base/themeTag.ts';
import { HomeScreen } from './HomeScreen.ts';

/** Seconds until a panel can be closed, with the tag "delayclose" and without. */
const CLOSE_AFTER = { delayed: 1.5, usual: 0.01 };
/** Design levels that end the two shorter lists: for red-bag players, and for all others. */
const LAST_LEVEL = { redbag: 2000, usual: 97 };

/** What the OPPO quick game knows of its icon on the phone's desktop. */
interface Shortcuts {
  hasShortcutInstalled?(asked: { success(installed: boolean): void }): void;
  installShortcut?(asked: { complete(): void }): void;
}
export const shortcuts = (): Shortcuts | undefined => (fw.isOPPO ? (globalThis as { qg?: Shortcuts }).qg : undefined);

const hasLevels = (mode: number) => !!kwibo_vut_Common.mapOf(mode)?.length;

export class HomeSwitches extends HomeScreen {
  /** Applied when the scene loads and with every answer of the backend, also when the scene has been left by then. */
  setState(): void {
    const last = fw.isRedbagPlayer ? LAST_LEVEL.redbag : LAST_LEVEL.usual;
    for (const map of [levelMaps.levelMap3, levelMaps.levelMap4]) map[map.length - 1] = last;
    kwibo_vut_Common.closeBtnDelayShowTime = isOn('delayclose') ? CLOSE_AFTER.delayed : CLOSE_AFTER.usual;
    this.setStartUiState();
  }

  setStartUiState(): void {
    console.log('setStartUiState', kwibo_vut_Common.isAuditing);
    if (this.isGone) return;
    const { isDOUYIN, isDOUYIN_LITE, isOPPO, isQTT, isRedbagPlayer } = fw;
    const isReviewed = !!kwibo_vut_Common.isAuditing;
    const hasThemes = kwibo_vut_Common.lauchConfig.isNewGameMode === 1;
    const hasGrowth = kwibo_vut_Common.lauchConfig.isGrowthLine === 1;
    const earnsCoins = isQTT && !isRedbagPlayer;
    this.rearrange(
      [this.guankaBtn, !isRedbagPlayer && isBuilt('quimbel_level')],
      [this.newGameBtn1, hasThemes && hasLevels(newest)],
      [this.newGameBtn2, hasThemes && isBuilt(this.moreGameSelect) && earlier.some(hasLevels)],
      [this.getKeyBtn, !isReviewed && !isRedbagPlayer && !isOPPO && !isDOUYIN && !isDOUYIN_LITE],
      [this.easterEggUIBtn, hasThemes && isBuilt(this.easterEggUIPrefab)],

      [this.growthLineRoomNode, hasGrowth],
      [this.roomNameBg, hasGrowth],
      [this.growthLineStudentNode, hasGrowth],
      [this.growthLineNode, hasGrowth],
      [this.m_pic_bqNode, !isRedbagPlayer && !this.m_firstPlayNode.active],

      [this.addKeyBtnNode, isBuilt(this.shopPrefab)],
      [this.commentBtn, isReviewed ? fw.isIOS : isBuilt(this.starPrefab)],
      [this.complaintBtn, isOn('feedbackBtn') && isBuilt(this.complaintPrefab)],
      [this.darenWxTips, fw.isH5_DAREN],

      [this.redbagNode, isRedbagPlayer],
      [this.coinRoot, isRedbagPlayer && isBuilt(this.cashUiPrefab)],
      [this.cashBtn, isRedbagPlayer && !isDOUYIN && !isDOUYIN_LITE && isBuilt(this.cashUiPrefab)],
      [this.rewardBtn, isRedbagPlayer && isBuilt(this.rewardInfoPrefab)],
      [this.rankBtn, isRedbagPlayer && isBuilt(this.rankPrefab)],

      [this.qttCoinTitle, earnsCoins],
      [this.qttCoinRoot, earnsCoins],
      [this.qttCoinBtn, earnsCoins && isBuilt(this.qttCoinUiPrefab)],
      [this.qttServiceBtn, fw.isAppLink_QTT && !isRedbagPlayer],

      [this.douyinLiteInviteGiftBtn, isDOUYIN_LITE && isBuilt(this.douyinLiteTaskPrefab)],
      [this.douyinLiteLevelGiftBtn, isDOUYIN_LITE && isBuilt(this.douyinLiteLevelGiftPrefab)],
      [this.douyinLiteHelpfulBtn, isDOUYIN_LITE && isBuilt(this.douyinLiteHelpfulPrefab)],
      [this.trillBtn, isDOUYIN && !isReviewed && isBuilt(this.trillUIPrefab)],
      [this.moreGameBtnNode, false],
      [this.addToMyGameBtn, false],
    );
    buttonOf(this.growthLineNode).interactable = isBuilt(this.titlesPrefab);
    showVideoIcon(this.getKeyBtn, isOn('videoicon'));
    tagMode(this.newGameBtn1, newest);
    // The host and the two economies decide on what is theirs.
    if (isOPPO) fw.sdk.showMoreGameBtn(this.moreGameBtnNode);
    fw.cls.redBag.setCoinUi(this.coinRoot);
    fw.cls.qttCoin.setCoinUi(this.qttCoinRoot);
    this.checkShowAddToMyGameBtn();
  }

  checkShowAddToMyGameBtn(): void {
    const desktop = shortcuts();
    if (!desktop) return;
    if (!desktop.hasShortcutInstalled) console.error('用户版本过低');
    desktop.hasShortcutInstalled?.({
      success: installed => {
        if (!installed && !this.isGone) this.rearrange([this.addToMyGameBtn, true]);
      },
    });
  }
}
