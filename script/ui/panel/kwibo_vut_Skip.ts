/** Lets the player leave a riddle behind for a few keys; the game goes on as if it had been solved. */
import { bus, device, fadeIn, label, node, wait } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { type GameScene, kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { openPanel } from '../base/openPanel.ts';
import { ad, GamePanel } from '../base/panel.ts';
import { panel } from '../base/panels.ts';
import { isOn, showVideoIcon } from '../base/shown.ts';

export class kwibo_vut_Skip extends GamePanel {
  tipText = label();
  keyLabel = label();
  getKeyBtn = node();
  /** A second way out, in review mode. */
  continueBtn1 = node();
  nativeBannerNode = node();
  shopPrefab = panel('kwibo_vut_Shop', 'kwibo_vut_shopUI');
  protected override btnAudio = 'kwibo_vut_click';

  private readonly native = ad.native(cst.NativeADType.BANNER, () => this.nativeBannerNode);
  protected override ads = {
    native: this.native,
    qtt: ad.feed(cst.PasterADType.SKIP),
    oppo: this.native,
    other: ad.banner(cst.BannerADType.SKIP),
  };

  private get game(): GameScene {
    return kwibo_vut_Common.game!;
  }

  override onLoad(): void {
    showVideoIcon(this.getKeyBtn, isOn('videoicon'));
    this.keyLabel.text = fw.lsd.keyCount.value;
    this.continueBtn1.active = !!kwibo_vut_Common.isAuditing;
    this.continueBtn1.opacity = 0;
    this.continueBtn1.run(wait(1), fadeIn(0.2));
    this.nativeBannerNode.active = false;
  }

  override onEnable(): void {
    super.onEnable();
    this.tipText.text = `消耗${this.game.skipKeyNeed}把钥匙跳过本关，\n是否跳过？`;
  }

  /** Takes away whatever advertises, also what stood there before the panel. */
  override onDisable(): void {
    console.log('onDisable', device.now().getTime());
    fw.sdk.hideBannerAd();
    fw.sdk.hideFeedAd();
    fw.sdk.hideNativeAd();
  }

  onSkipBtn(): void {
    const { skipKeyNeed, successState } = this.game;
    const keys = fw.lsd.keyCount.value;
    console.log(keys, skipKeyNeed);
    // The level may have been solved behind the panel.
    if (successState !== 0) {
      this.close();
      return;
    }
    if (keys < skipKeyNeed) {
      kwibo_vut_Common.sceneMgr.showTipsUI(`钥匙不够${skipKeyNeed}把了`);
      return;
    }
    this.close();
    kwibo_vut_Common.setKeyCount(-skipKeyNeed);
    this.game.isSkipped = true;
    bus.emit('game_success1');
    bus.emit('game_success2');
    kwibo_vut_Common.trackLevel('level_SkipClick_');
  }

  onGetkeyBtn(): void {
    this.playBtnSound();
    if (!kwibo_vut_Common.isAuditing) {
      kwibo_vut_Common.iOSCustomTrackerWithName('rewarde_btn005');
      this.game.getKeyEvents(cst.VideoADType.SKIP_GET_KEY);
      return;
    }
    const { shopNode } = this.game;
    if (shopNode.children.length) return;
    this.node.destroy();
    openPanel(this.shopPrefab.path, shopNode);
  }

  onCloseBtn(): void {
    this.close();
  }
}
