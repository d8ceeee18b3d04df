/** Where keys come from: one for each video, and one for each of the day's first shares. */
import { forever, label, node, scaleTo, wait } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { ASKER, onShellVideo } from '../../util/shellVideo.ts';
import { ad, clearCamera, GamePanel } from '../base/panel.ts';
import { isOn, showWhere } from '../base/shown.ts';

const SHARES_A_DAY = 2;

export class kwibo_vut_Shop extends GamePanel {
  keyBar = node();
  keyLabel = label();
  lookBtn = node();
  lookTTBtn = node();
  shareNode = node();
  nativeBannerNode = node();
  /** False when it is opened from the home scene. */
  m_openByGameFlag = true;
  protected override btnAudio = 'kwibo_vut_click';
  addKeyAudio = 'kwibo_vut_addKey';

  protected override ads = {
    native: ad.native(
      cst.NativeADType.BANNER,
      () => this.nativeBannerNode,
      () => fw.isANDROID_OPPO || fw.isANDROID_XIAOMI,
    ),
    qtt: () => {
      fw.sdk.hideBannerAd();
      return ad.feed(cst.PasterADType.SHOP)();
    },
    oppo: ad.carousel(),
    other: ad.banner(cst.BannerADType.SHOP),
  };

  override onLoad(): void {
    console.log('shop--onLoad');
    showWhere([this.lookBtn, !fw.isZJTD], [this.lookTTBtn, fw.isZJTD]);
    this.nativeBannerNode.active = false;
    clearCamera(this.keyBar);
    onShellVideo(this, ASKER.shop, earned => this.videoEnded(earned));
  }

  override onEnable(): void {
    super.onEnable();
    this.shareNode.active = isOn('share');
  }

  override start(): void {
    const button = fw.isZJTD ? this.lookTTBtn : this.lookBtn;
    button.run(forever(scaleTo(0.1, 1.1), scaleTo(0.2, 0.9), scaleTo(0.1, 1), wait(0.6)));
  }

  /** Keys may come from anywhere while the shop is open. */
  override update(): void {
    this.keyLabel.text = fw.lsd.keyCount.value;
  }

  onPlayVideoBtn(): void {
    kwibo_vut_Common.iOSCustomTrackerWithName('rewarde_btn002');
    kwibo_vut_Common.QQPlayLookVideo(cst.VideoADType.SHOP, earned => this.videoEnded(!!earned));
  }

  private videoEnded(earned: boolean): void {
    console.log('商店-看完视频');
    if (earned) this.addKey();
  }

  onShareBtn(): void {
    fw.cls.sov.share(error => {
      const { shareGetKeyCount } = fw.lsd;
      const { sceneMgr } = kwibo_vut_Common;
      if (shareGetKeyCount.value >= SHARES_A_DAY) {
        sceneMgr.showTipsUI('每天两次机会已经达到，请明天再来');
        return;
      }
      console.log('商店分享回来', error);
      if (error) sceneMgr.showTipsUI(error);
      else {
        shareGetKeyCount.value++;
        this.addKey();
      }
    }, cst.ShareGroupType.TIPS_KEY);
  }

  private addKey(): void {
    // The film may have outlasted the shop.
    if (!this.isGone) this.play(this.addKeyAudio);
    kwibo_vut_Common.setKeyCount(1);
    kwibo_vut_Common.sceneMgr.showTipsUI('成功+1钥匙');
  }

  onCloseBtn(): void {
    this.close();
  }
}
