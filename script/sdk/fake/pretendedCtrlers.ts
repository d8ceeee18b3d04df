/** What serves the game where no app is around it. */
import type { SdkMgrConfig } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_SdkMgr.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import FakeAdCtrler from './wib_rek_FakeAdCtrler.ts';
import FakePlatformToolsCtrler from './wib_rek_FakePlatformToolsCtrler.ts';
import FakeShareCtrler from './wib_rek_FakeShareCtrler.ts';

export const pretendedCtrlers = (): SdkMgrConfig => ({
  shareCtrler: new FakeShareCtrler(),
  adCtrler: new FakeAdCtrler(),
  platformToolsCtrler: new FakePlatformToolsCtrler(),
  bannerShowTime: () => kwibo_vut_Common.lauchConfig.bannerShowTime,
});
