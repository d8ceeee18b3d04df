/** Ads of the UC browser. It asks for no ad units, and has one banner along the lower edge of the screen. */
import type { Node } from '../../../engine/index.ts';
import { host } from '../../util/host.ts';
import WxAdCtrler from '../wx/wib_rek_WxAdCtrler.ts';

const HEIGHT = 200;
/** UC counts the sides of the screen; this is the lower edge, in the middle. */
const AT_THE_BOTTOM = 7;

export default class UCAdCtrler extends WxAdCtrler {
  override showBannerAd_withNode(_type: string, _node: Node, shown?: () => void): void {
    const { screenWidth: width } = host()?.getSystemInfoSync?.() ?? {};
    const style = { gravity: AT_THE_BOTTOM, left: 0, bottom: 0, width, height: HEIGHT };
    this.bannerC.show('', () => this.create('createBannerAd', '', { style }), shown);
  }
}
