/** Advertisements that a backend may have shown while the chest is tapped. The tag for them is off by default. */
import type { Node } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { isOn } from '../base/shown.ts';

const TAG = 'winboxbanner';
const { BannerADType, BlockADType, NativeADType, PasterADType } = cst;
const isPhoneShop = () => fw.isANDROID_OPPO || fw.isANDROID_XIAOMI;

/** `state` is 0 over a new level, 2 after a solved one. */
export function showAdUnderFinger(state: number, holder: Node, nativeHolder: Node): void {
  if (!isOn(TAG)) return;
  if (fw.isOPPO && state === 0) fw.sdk.showCarouselBannerAd();
  if ((fw.isOPPO && state === 2) || isPhoneShop()) fw.sdk.showNativeAd(NativeADType.BANNER, nativeHolder);
  if (!fw.isQQ) return;
  // After solved levels the two kinds take turns.
  const isBanner = state === 2 && ++kwibo_vut_Common.succeseTreasureShowTimes % 2 === 1;
  if (isBanner) fw.sdk.showBannerAd(BannerADType.TREASURE, holder);
  else fw.sdk.showBlockAd(BlockADType.NORMAL, holder);
}

export function showAdAfterTaps(state: number): void {
  if (!isOn(TAG)) return;
  const showBanner = () => fw.sdk.showBannerAd(BannerADType.TREASURE, kwibo_vut_Common.sceneMgr.bannerNode);
  if (fw.isQTT) fw.sdk.showFeedAd(PasterADType.TREASURE);
  else if (fw.isOPPO) {
    if (state === 0) fw.sdk.hideCarouselBannerAd();
    if (state === 2) fw.sdk.hideNativeAd();
  } else if (fw.isQQ) {
    fw.sdk.hideBlockAd();
    showBanner();
  } else if (isPhoneShop()) {
    fw.sdk.hideNativeAd();
    showBanner();
  }
}
