/** Ads of a run without a host: a small panel stands for each video, and the player says whether it was watched. */
import type { Node } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import {
  type IADCtrler,
  VideoADFailCode,
  type VideoResult,
} from '../../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_IControllers.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';

const NO_BANNER = '本平台暂不支持banner广告';

export default class FakeAdCtrler implements IADCtrler {
  showVideoAD(done: VideoResult): void {
    if (fw.isH5_DAREN) {
      done();
      return;
    }
    kwibo_vut_Common.sceneMgr.showChoosePanel({
      titleText: '提示',
      msgText: '假装看视频',
      yesText: '看完',
      noText: '没看完',
      yesCB: () => done(),
      noCB: () => done('没看完视频', VideoADFailCode.NOT_COMPLITE),
      pic: 'noto:television',
      fillsScreen: true,
    });
  }

  showInsertAd(type: string): void {
    console.log('[FakeAdCtrler][showInsertAd]', type);
    if (fw.isH5_DAREN) return;
    kwibo_vut_Common.sceneMgr.showChoosePanel({
      titleText: '提示',
      msgText: '假装我是个插屏广告',
      yesText: '关闭',
      noText: '关闭',
    });
  }

  createBannerAd(): null {
    return null;
  }

  showBannerAd_withNode(_type: string, _node: Node): void {
    console.log(NO_BANNER);
  }

  showBannerAd_withStyle(): void {
    kwibo_vut_Common.sceneMgr.showTipsUI(NO_BANNER);
  }

  hideBannerAd(): void {}
  destoryBannerAd(): void {}
}
