/** Ads of Toutiao and Douyin. Interstitials are shown in two of the apps, and the host draws the button for other games. */
import type { Node } from '../../../engine/index.ts';
import { settings } from '../../config/settings.ts';
import { host } from '../../util/host.ts';
import { tellMissing } from '../base/adUnits.ts';
import { placeOnScreen } from '../base/screen.ts';
import WxAdCtrler from '../wx/wib_rek_WxAdCtrler.ts';
import { ttTalentCommon } from './ttTalentCommon.ts';

const SHOWS_INTERSTITIALS = ['Toutiao', 'Douyin'];

export default class ToutiaoAdCtrler extends WxAdCtrler {
  private _moreGamesButton?: { show(): void; hide(): void };

  protected override watched(): void {
    ttTalentCommon.playVideoEnd();
  }

  override showInsertAd(insertType: string): void {
    this.log('showInsertAd', insertType);
    if (!host()) return;
    if (!this.offers('createInterstitialAd')) {
      console.log('stop call insert ad, typeof tt.createBannerAd is not function');
      return;
    }
    const { appName = '' } = host()?.getSystemInfoSync?.() ?? {};
    if (!SHOWS_INTERSTITIALS.includes(appName)) {
      console.log('[ToutiaoAdCtrler][showInsertAd]非今日头条不予显示插屏广告');
      return;
    }
    const unit = this.idDict[insertType];
    if (!unit) tellMissing('VITE_INTERSTITIAL_UNIT');
    const ad = this.create('createInterstitialAd', unit);
    if (!ad) return;
    const closed = () => {
      console.log('[ToutiaoAdCtrler][showInsertAd][close]');
      ad.offClose?.(closed);
      if (appName === 'Toutiao') ad.destroy?.();
    };
    ad.onClose?.(closed);
    this.showOnce(ad, '[ToutiaoAdCtrler][showInsertAd][show]');
  }

  override showMoreGameBtn(node?: Node): void {
    const app = host();
    if (!app?.createMoreGamesButton || app.getSystemInfoSync?.()?.platform !== 'android' || !node) return;
    if (this._moreGamesButton) console.log('[ToutiaoAdCtrler][showMoreGameBtn]已存在更多游戏按钮');
    this._moreGamesButton ??= this._createMoreGameBtn(node);
    this._moreGamesButton?.show();
  }

  hideMoreGameBtn(): void {
    this._moreGamesButton?.hide();
  }

  private _createMoreGameBtn(node: Node): typeof this._moreGamesButton {
    if (!settings.moreGames.length) {
      tellMissing('VITE_MORE_GAMES');
      return undefined;
    }
    const { height, ...place } = placeOnScreen(node);
    return host()?.createMoreGamesButton?.({
      type: 'text',
      text: '更多游戏',
      style: { ...place, height, lineHeight: height, textAlign: 'center', fontSize: Math.round(height / 3) },
      appLaunchOptions: settings.moreGames.map(appId => ({ appId })),
    });
  }

  showAddToMyGameGuide(): void {
    host()?.showFavoriteGuide?.({ type: 'bar', content: '下次从这里找到我', position: 'bottom' });
  }
}
