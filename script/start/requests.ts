/**
 * Asks the backend how the game is to be, one thing after another: is all of it open here, how is it configured, which
 * other games are there. The player never waits for an answer, and one that comes when the scene has been left counts.
 */
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { isMap } from '../../packages/fw-rek/FrameWork/fw_rek_framework/util/fw_rek_LocalStorageObject.ts';
import type { Answer } from '../common/Backend.ts';
import { cst } from '../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';
import { isOn } from '../ui/base/shown.ts';
import type { HomeSwitches } from './HomeSwitches.ts';

/** Entry points of older editions, for native apps. */
const WHEN_SHUT = ['isShowGroupShare'];
const NEVER = ['isShowGift', 'isShowGroupShare2', 'isShowLuckDial', 'isShowHelpFriendTip'];
const WHEN_OPEN = [
  ...['isShowMoreGame2', 'isShowGroupShare1', 'isShowGetKey', 'isShowTimeGift', 'isShowGetMoney', 'isShowIQ'],
  ...['isShowGetMoneyForce', 'isShowShareLookAnswer', 'isShowTaskAndGetKeyBtn'],
];

function showEntries(shown: string[]): void {
  const all = [...WHEN_OPEN, ...WHEN_SHUT, ...NEVER];
  Object.assign(kwibo_vut_Common, Object.fromEntries(all.map(name => [name, shown.includes(name) ? 1 : 0])));
}

export function httpRequestShieldIP(home: HomeSwitches): void {
  kwibo_vut_Common.ask(kwibo_vut_Common.url.shield_ip, answer => {
    if (!answer) {
      console.log('未联网，不显示所有');
      showEntries(WHEN_SHUT);
      return;
    }
    const payload = answer.data.data;
    console.log('是否屏蔽：', payload);
    kwibo_vut_Common.isShieldIP = isMap(payload) ? Number.parseInt(String(payload.is_enable), 10) : Number.NaN;
    home.setState();
    const { BMS_VERSION: version } = cst.AppConst;
    kwibo_vut_Common.ask(kwibo_vut_Common.url.info, config => configure(home, config), { version });
  });
}

function configure(home: HomeSwitches, answer?: Answer): void {
  const isTaken = kwibo_vut_Common.takeLaunchAnswer(answer);
  // What cannot be read changes nothing; without a configuration the player is decided by the one that holds.
  const isRefused = !answer || Array.isArray(answer.data.data);
  if (!isTaken && !isRefused) return;
  const { isRedbagPlayer } = fw.lsd;
  // Once for ever, whatever the backend says later.
  isRedbagPlayer.value ??= isOn('redbag');
  if (!isTaken) return;
  const { isAuditing, isShieldIP, lauchConfig } = kwibo_vut_Common;
  console.log('启动配置：', lauchConfig);
  showEntries(isAuditing !== 1 && isShieldIP === 1 ? WHEN_OPEN : WHEN_SHUT);
  home.setState();
  kwibo_vut_Common.httpRequestAds();
}
