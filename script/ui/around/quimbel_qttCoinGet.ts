/**
 * Idle: no button leads here in this edition. Gives QTT players a handful of coins, and twice as many for a video.
 */
import { label, loop, type Node, node, type TouchEvent } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { pulse, shine } from '../../anime/wib_rek_AnimeLib.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { ad, GamePanel } from '../base/panel.ts';
import { isOn } from '../base/shown.ts';
import { press } from '../base/students.ts';

/** Seconds from the press until the coins count, and until the popup is gone. */
const PAID_AFTER = 0.3;
const GONE_AFTER = 0.6;
/** Seconds until a banner under a running level gives way. */
const BANNER_STAYS = 1;
const AD = ad.feed(cst.PasterADType.QTT_COIN_GET);

export class quimbel_qttCoinGet extends GamePanel {
  m_lbGold = label();
  /** The glow, and the rays. */
  m_imgStarGuang1 = node();
  m_imgGuang2 = node();
  m_btnVideo = node();
  m_lbVideo = label();
  m_imgVideoIcon = node();
  m_offLineNode = node();
  m_imgGoldIcon = node();
  /** Both ways out come late, and together. */
  waysOut = node();
  private m_gold = 0;
  private m_offLineIncomeFlag = false;
  private isLeaving = false;

  protected override ads = { native: AD, qtt: AD, oppo: AD, other: AD };

  override onLoad(): void {
    pulse(this.m_btnVideo, 1.2, 0.5);
  }

  override onEnable(): void {
    super.onEnable();
    shine(this.m_imgGuang2, this.m_imgStarGuang1);
    kwibo_vut_Common.sceneMgr.playGiftSound();
    this.m_imgVideoIcon.active = isOn('videoicon');
    if (fw.cls.lvIndex.isPlaying) this.scheduleOnce(hideBanner, BANNER_STAYS);
  }

  override onDisable(): void {
    super.onDisable();
    if (fw.cls.lvIndex.isPlaying) fw.sdk.showBannerAd(cst.BannerADType.SUCCEED, kwibo_vut_Common.sceneMgr.bannerNode);
  }

  protected override get closeBtn(): Node {
    return this.waysOut;
  }

  /** Told right after the popup was made; without an amount there is nothing to take and nothing to double. */
  showOffLineIncome(gold: number): void {
    this.m_offLineIncomeFlag = true;
    this.m_gold = gold;
    this.m_lbGold.text = `+${gold}`;
    this.m_lbVideo.text = '双倍领取';
    this.m_offLineNode.active = true;
    pulse(this.m_imgGoldIcon, 1.2, 0.5);
  }

  btnClick_close(event: TouchEvent): void {
    press(event);
    this.take(1);
  }

  btnClick_ok(event: TouchEvent): void {
    press(event);
    this.take(1);
  }

  btnClick_video(event: TouchEvent): void {
    press(event);
    if (this.m_offLineIncomeFlag) kwibo_vut_Common.subEvent('offLineIncome_video');
    kwibo_vut_Common.QQPlayLookVideo(cst.VideoADType.QTT_COIN_GET, earned => this.afterLookVideo(earned ? 0 : 1));
  }

  /** 0 when the video was watched to its end. */
  afterLookVideo(result: 0 | 1): void {
    if (this.isGone) return;
    console.log('## 趣金币-是否看完视频', result);
    if (result === 0) this.take(2);
  }

  /** The popup pays once, whatever is pressed while it leaves. */
  private take(times: 1 | 2): void {
    if (this.isLeaving) return;
    this.isLeaving = true;
    const coins = this.m_gold * times;
    const { qttCoin } = fw.cls;
    if (coins) {
      loop.after(PAID_AFTER, () => qttCoin.updateQttCoin(coins));
      qttCoin.showGoldFlyNode();
    }
    this.gotoClose(coins ? GONE_AFTER : 0);
  }

  /** After so many seconds. */
  gotoClose(delay = 0): void {
    if (this.m_offLineIncomeFlag) kwibo_vut_Common.sceneMgr.playGetGoldSound();
    this.scheduleOnce(() => this.node.destroy(), delay);
  }
}

function hideBanner(): void {
  fw.sdk.hideBannerAd();
}
