/** Decides which buttons the home scene has: by platform, kind of player, and what the backend has switched on. */
import { fadeIn, moveTo, type Node, settle } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { levelMaps } from '../common/levelMaps.ts';
import { newest } from '../common/themeModes.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';
import { isOn, showVideoIcon } from '../ui/base/shown.ts';
import { tagMode } from '../ui/base/themeTag.ts';
import { host } from '../util/host.ts';

/** Seconds until a panel can be closed, with the tag "delayclose" and without. */
const CLOSE_AFTER = { delayed: 1.5, usual: 0.01 };
/** Design levels that end the two shorter lists: for red-bag players, and for all others. */
const LAST_LEVEL = { redbag: 2000, usual: 97 };
/** Seconds in which the scene follows an answer that came late. */
const SOFTLY = 0.3;

/** Nodes of the scene that not every player has. */
function entries(): Record<string, boolean> {
  const { isDOUYIN, isDOUYIN_LITE, isOPPO, isQTT, isRedbagPlayer } = fw;
  const { growthLineCommon, isAuditing, lauchConfig } = kwibo_vut_Common;
  const hasThemes = lauchConfig.isNewGameMode === 1;
  const hasGrowth = lauchConfig.isGrowthLine === 1;
  const earnsCoins = isQTT && !isRedbagPlayer;
  return {
    guankaBtn: !isRedbagPlayer,
    newGameBtn1: hasThemes,
    newGameBtn2: hasThemes,
    getKeyBtn: !isAuditing && !isRedbagPlayer && !isOPPO && !isDOUYIN && !isDOUYIN_LITE,
    easterEggUIBtn: hasThemes,

    growthLineRoomNode: hasGrowth,
    growthLineNode: hasGrowth,
    LvTipWordLabel: !isRedbagPlayer && !!growthLineCommon.getlevelupForeshow(),
    complaintBtn: isOn('feedbackBtn'),
    darenWxTips: fw.isH5_DAREN,

    redbagNode: isRedbagPlayer,
    coinRoot: isRedbagPlayer,
    cashBtn: isRedbagPlayer && !isDOUYIN && !isDOUYIN_LITE,
    rewardBtn: isRedbagPlayer,
    rankBtn: isRedbagPlayer,

    qttCoinTitle: earnsCoins,
    qttCoinRoot: earnsCoins,
    qttCoinBtn: earnsCoins,
    qttServiceBtn: fw.isAppLink_QTT && !isRedbagPlayer,

    douyinLiteInviteGiftBtn: isDOUYIN_LITE,
    douyinLiteLevelGiftBtn: isDOUYIN_LITE,
    douyinLiteHelpfulBtn: isDOUYIN_LITE,
    trillBtn: isDOUYIN && !isAuditing,
    // The host decides on these two.
    moreGameBtnNode: false,
    addToMyGameBtn: false,
  };
}

/**
 * Applied when the scene loads and with every answer of the backend, also when the scene has been left by then. An
 * answer may change the scene under the player's finger: what is new fades in, what makes room glides.
 */
export function setState(scene: Node, isLate = false): void {
  const last = fw.isRedbagPlayer ? LAST_LEVEL.redbag : LAST_LEVEL.usual;
  for (const map of [levelMaps.levelMap3, levelMaps.levelMap4]) map[map.length - 1] = last;
  kwibo_vut_Common.closeBtnDelayShowTime = isOn('delayclose') ? CLOSE_AFTER.delayed : CLOSE_AFTER.usual;
  console.log('setStartUiState', kwibo_vut_Common.isAuditing);
  if (scene.isGone) return;

  const row = scene.need('buttonsNode');
  const stood = row.children.filter(button => button.active).map(button => ({ button, at: button.position }));
  for (const [name, shows] of Object.entries(entries())) {
    const entry = scene.need(name);
    if (isLate && shows && !entry.active) {
      entry.opacity = 0;
      entry.run(fadeIn(SOFTLY));
    }
    entry.active = shows;
  }
  settle(row);
  for (const { button, at } of isLate ? stood : []) {
    const { position } = button;
    button.position = at;
    button.run(moveTo(SOFTLY, position));
  }

  showVideoIcon(scene.need('getKeyBtn'), isOn('videoicon'));
  tagMode(scene.need('newGameBtn1'), newest);
  fw.cls.redBag.setCoinUi(scene.need('coinRoot'));
  fw.cls.qttCoin.setCoinUi(scene.need('qttCoinRoot'));
  if (!fw.isOPPO) return;
  fw.sdk.showMoreGameBtn(scene.need('moreGameBtnNode'));
  checkShowAddToMyGameBtn(scene.need('addToMyGameBtn'));
}

function checkShowAddToMyGameBtn(button: Node): void {
  const desktop = host();
  if (!desktop?.hasShortcutInstalled) console.error('用户版本过低');
  desktop?.hasShortcutInstalled?.({
    success: installed => {
      if (!button.isGone) button.active = !installed;
    },
  });
}
