/**
 * Asks the backend how the game is to be, one thing after another: is all of it open here, how is it configured, which
 * other games are there. The player never waits for an answer, and one that comes when the scene has been left counts.
 */
import type { Node } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { isMap } from '../../packages/fw-rek/FrameWork/fw_rek_framework/util/fw_rek_LocalStorageObject.ts';
import type { Answer } from '../common/Backend.ts';
import { cst } from '../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';
import { isOn } from '../ui/base/shown.ts';
import { setState } from './entries.ts';

/** Entry points of older editions, for native apps. */
const WHEN_SHUT = ['isShowGroupShare'];
const NEVER = ['isShowGift', 'isShowGroupShare2', 'isShowLuckDial', 'isShowHelpFriendTip'];
const WHEN_OPEN = [
  ...['isShowMoreGame2', 'isShowGroupShare1', 'isShowGetKey', 'isShowTimeGift', 'isShowGetMoney', 'isShowIQ'],
  ...['isShowGetMoneyForce', 'isShowShareLookAnswer', 'isShowTaskAndGetKeyBtn'],
];

function preset(shown: string[], told: string): void {
  console.log(told);
  const all = [...WHEN_OPEN, ...WHEN_SHUT, ...NEVER];
  Object.assign(kwibo_vut_Common, Object.fromEntries(all.map(name => [name, shown.includes(name) ? 1 : 0])));
}

export function httpRequestShieldIP(home: Node): void {
  kwibo_vut_Common.ask(kwibo_vut_Common.url.shield_ip, answer => {
    if (!answer) {
      preset(WHEN_SHUT, '未联网，不显示所有');
      return;
    }
    const payload = answer.data.data;
    console.log('是否屏蔽：', payload);
    kwibo_vut_Common.isShieldIP = isMap(payload) ? Number.parseInt(String(payload.is_enable), 10) : Number.NaN;
    setState(home, true);
    const { BMS_VERSION: version } = cst.AppConst;
    kwibo_vut_Common.ask(kwibo_vut_Common.url.info, config => configure(home, config), { version });
  });
}

function configure(home: Node, answer?: Answer): void {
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
  if (isAuditing === 1) preset(WHEN_SHUT, '现在是审核模式===========================');
  else if (isShieldIP === 1) preset(WHEN_OPEN, '现在是非审核不屏蔽模式-------------------------');
  else preset(WHEN_SHUT, '现在是非审核屏蔽模式++++++++++++++++++++++++++');
  setState(home, true);
  kwibo_vut_Common.httpRequestAds();
}
