/** Which controllers serve which host. A browser without a host never loads this. */
import {
  hostRow,
  type MiniGame,
  type OtherHost,
  Platform,
} from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_hosts.ts';
import type { IADCtrler } from '../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_IControllers.ts';
import type { SdkMgrConfig } from '../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_SdkMgr.ts';
import AndroidAdCtrler from './android/wib_jqz_AndroidAdCtrler.ts';
import AndroidJhAdCtrler from './android/wib_jqz_AndroidJhAdCtrler.ts';
import { type AdUnits, adUnits } from './base/adUnits.ts';
import HostShareCtrler from './base/HostShareCtrler.ts';
import HostToolsCtrler from './base/HostToolsCtrler.ts';
import { pretendedCtrlers } from './fake/pretendedCtrlers.ts';
import H5_4399AdCtrler from './h5_4399/wib_jqz_H5_4399AdCtrler.ts';
import H5_QTTAdCtrler from './h5_qtt/wib_jqz_H5_QTTAdCtrler.ts';
import H5_QTTLoginCtrler from './h5_qtt/wib_jqz_H5_QTTLoginCtrler.ts';
import UCAdCtrler from './h5_uc/wib_jqz_UCAdCtrler.ts';
import IosAdCtrler from './ios/wib_zwv_IosAdCtrler.ts';
import IosPlatformToolsCtrler from './ios/wib_zwv_IosPlatformToolsCtrler.ts';
import OppoAdCtrler from './oppo/wib_jqz_OppoAdCtrler.ts';
import qqMiniAdCtrler from './qqMini/wib_rek_qqMiniAdCtrler.ts';
import ToutiaoAdCtrler from './toutiao/wib_jqz_ToutiaoAdCtrler.ts';
import ToutiaoLoginCtrler from './toutiao/wib_jqz_ToutiaoLoginCtrler.ts';
import WxAdCtrler from './wx/wib_rek_WxAdCtrler.ts';

type AdClass = new (units: AdUnits, row: MiniGame) => IADCtrler;
const MINI_GAMES: Record<NonNullable<MiniGame['ads']>, AdClass> = {
  qq: qqMiniAdCtrler,
  toutiao: ToutiaoAdCtrler,
  oppo: OppoAdCtrler,
  uc: UCAdCtrler,
};

const OTHERS: Record<Exclude<OtherHost['ads'], 'pretended'>, () => IADCtrler> = {
  android: () => new AndroidAdCtrler(adUnits()),
  gathered: () => new AndroidJhAdCtrler(adUnits()),
  ios: () => new IosAdCtrler(),
  qtt: () => new H5_QTTAdCtrler(),
  4399: () => new H5_4399AdCtrler(),
};

const LOGINS: Partial<Record<string, () => SdkMgrConfig['loginCtrler']>> = {
  toutiao: () => new ToutiaoLoginCtrler(),
  qtt: () => new H5_QTTLoginCtrler(),
};

export function platformCtrlers(platform?: Platform): SdkMgrConfig {
  const pretended = pretendedCtrlers();
  const row = hostRow(platform);
  if (row.ads === 'pretended') return pretended;
  const MiniGameAds = 'global' in row && row.ads ? MINI_GAMES[row.ads] : WxAdCtrler;
  return {
    ...pretended,
    loginCtrler: LOGINS[row.ads ?? '']?.(),
    shareCtrler: new HostShareCtrler(),
    adCtrler: 'global' in row ? new MiniGameAds(adUnits(), row) : OTHERS[row.ads](),
    platformToolsCtrler: platform === Platform.NV_IPHONE ? new IosPlatformToolsCtrler() : new HostToolsCtrler(),
  };
}
