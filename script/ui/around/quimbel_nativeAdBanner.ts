/** A large advertisement with a close button of its own. */
import type { Node, Sprite } from '../../../engine/index.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { NativeAdView, type Rect } from './nativeAdView.ts';

export class quimbel_nativeAdBanner extends NativeAdView {
  protected readonly template = cst.ResPath.NATIVE_AD_BANNER;
  $img_sp: Sprite | null = null;
  $logo_sp: Sprite | null = null;
  $closeBtn: Node | null = null;
  $tag: Node | null = null;
  private onAdClose?: () => void;

  onClose(closed?: () => void): void {
    this.onAdClose = closed;
  }

  protected get picture(): string | undefined {
    return this.onOpponativeLoad_res?.imgUrlList?.[0];
  }

  protected override _initUi(rect: Rect): void {
    super._initUi(rect);
    this.showPicture(this.$img_sp, this.picture);
    this.showPicture(this.$logo_sp, this.onOpponativeLoad_res?.logoUrl);
    // However small the ad is, a finger must find the way out, and an eye the word that it is one.
    for (const part of [this.$closeBtn, this.$tag]) if (part) part.scale = 1 / this.$content.scale;
  }

  $$closeBtn_te(): void {
    this.hide();
  }

  override hide(): void {
    super.hide();
    this.handleAdCloseFunc();
  }

  /** Whoever showed it hears once that it is gone. */
  private handleAdCloseFunc(): void {
    const closed = this.onAdClose;
    this.onAdClose = undefined;
    closed?.();
  }
}
