/** Where panels send the player: on to a level, or to friends with an invitation. */
import { pick } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { DESCRIPTIONS } from '../../ctrler/wib/wib_jqz_screenTapCtrler.ts';
import { leadTo } from '../../kwibo_vut_Common.ts';
import { host } from '../../util/host.ts';

/** A level of the present mode. */
export function playLevel(level: number): void {
  fw.cls.lvIndex.jumpToLv(level);
  leadTo('game');
}

/** The host makes a code word that friends paste into it. */
export function inviteByCodeWord(): void {
  const say = (what: string) => () => console.log(`[douyinLiteTask][_share]${what}`);
  host()?.shareAppMessage?.({
    channel: 'token',
    title: 'Moxarel',
    desc: pick(DESCRIPTIONS),
    query: '',
    success: say('分享成功'),
    fail: say('分享失败'),
  });
}
