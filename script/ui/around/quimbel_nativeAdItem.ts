/** A small advertisement among the levels of the list. */
import type { Label, Sprite } from '../../../engine/index.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { NativeAdView, type Rect } from './nativeAdView.ts';

export class quimbel_nativeAdItem extends NativeAdView {
  protected readonly template = cst.ResPath.NATIVE_AD_ITEM;
  $icon_sp: Sprite | null = null;
  $title_lbl: Label | null = null;

  protected get picture(): string | undefined {
    const { iconUrlList = [], imgUrlList = [] } = this.onOpponativeLoad_res ?? {};
    return iconUrlList[0] ?? imgUrlList[0];
  }

  protected override _initUi(rect: Rect): void {
    super._initUi(rect);
    const title = this.onOpponativeLoad_res?.title;
    if (title && this.$title_lbl) this.$title_lbl.text = title;
    this.showPicture(this.$icon_sp, this.picture);
  }
}
