/** Ads of QQ: beside those of WeChat's kind there are rows of small pictures, a box of games and a way to close banners. */
import { fadeIn, loop, type Node, vec, wait } from '../../../engine/index.ts';
import type { MiniGame } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_hosts.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { openPanel } from '../../ui/base/openPanel.ts';
import { host } from '../../util/host.ts';
import { type AdUnits, tellMissing } from '../base/adUnits.ts';
import { BannerCtrler } from '../base/BannerCtrler.ts';
import { placeOnScreen } from '../base/screen.ts';
import WxAdCtrler from '../wx/wib_rek_WxAdCtrler.ts';

/** Pictures in a row. */
const BLOCKS = 5;
/** How far the close button stands to the left of the banner. */
const OUTSIDE = 4;

export default class qqMiniAdCtrler extends WxAdCtrler {
  /** The place of the banner, and the close button over its corner. */
  static bannerNode: Node | null = null;
  static adBlock: Node | null = null;
  private static banner?: BannerCtrler;

  private readonly blockC = new BannerCtrler('qqMiniAdCtrler][block');
  private hasGuided = false;

  constructor(idDict: AdUnits, row: MiniGame) {
    super(idDict, row);
    qqMiniAdCtrler.banner = this.bannerC;
    qqMiniAdCtrler.adBlock = null;
    this.bannerC.hidden = () => {
      if (qqMiniAdCtrler.adBlock?.isValid) qqMiniAdCtrler.adBlock.active = false;
    };
  }

  override showBannerAd_withNode(type: string, node: Node, shown?: () => void): void {
    super.showBannerAd_withNode(type, node, shown);
    qqMiniAdCtrler.bannerNode = node;
    this.withAdBlock(() => qqMiniAdCtrler.showAdBlock());
  }

  /** The close button is fetched only where the backend wants it. */
  private withAdBlock(ready: () => void): void {
    if (!kwibo_vut_Common.getConditionByTag('adsclose')) return;
    if (qqMiniAdCtrler.adBlock?.isValid) {
      ready();
      return;
    }
    const nobody = () => {};
    openPanel(
      cst.ResPath.AD_BLOCK,
      kwibo_vut_Common.sceneMgr.node,
      node => {
        // Two banners may have asked for it before it came.
        qqMiniAdCtrler.adBlock?.destroy();
        node.active = false;
        qqMiniAdCtrler.adBlock = node;
        ready();
      },
      nobody,
    );
  }

  /** Shows the close button on the banner's upper left corner, a little later than the banner. */
  static showAdBlock(): void {
    const isWanted = kwibo_vut_Common.getConditionByTag('adsclose');
    console.log('[qqMiniAdCtrler][showAdBlock]', isWanted);
    const { adBlock, bannerNode } = qqMiniAdCtrler;
    if (!isWanted || !bannerNode?.isValid || !adBlock?.parent) return;
    const { left, top } = bannerNode.worldBox();
    const corner = adBlock.parent.pointFromWorld(vec(left, top));
    adBlock.position = corner.plus(adBlock.width / 2 - OUTSIDE, -adBlock.height / 2);
    loop.after(0.3, () => {
      if (!adBlock.isValid || qqMiniAdCtrler.banner?.hasHide) return;
      adBlock.active = true;
      adBlock.stopAll();
      adBlock.opacity = 0;
      adBlock.run(wait(1), fadeIn(0.5));
    });
  }

  showBlockAd(type: string, node: Node, done?: () => void): void {
    const unit = this.idDict[type];
    if (!unit) {
      tellMissing('VITE_BLOCK_UNIT');
      return;
    }
    const { left, top } = placeOnScreen(node);
    const looks = { size: BLOCKS, orientation: 'landscape', style: { left, top } };
    this.blockC.show(`${unit} at ${left}, ${top}`, () => this.create('createBlockAd', unit, looks), done);
  }

  hideBlockAd(): void {
    this.blockC.hide();
  }

  destoryBlockAd(): void {
    this.blockC.destroy();
  }

  showGameBox(): void {
    const unit = this.idDict[cst.GameboxADType.NORMAL];
    if (!unit) {
      tellMissing('VITE_GAME_BOX_UNIT');
      return;
    }
    const box = this.create('createAppBox', unit);
    if (box) this.showOnce(box, '游戏盒子出现');
  }

  /** QQ asks the player by itself, so once per run is enough. */
  showAddToMyGameGuide(): void {
    if (!this.hasGuided) host()?.addColorSign?.({});
    this.hasGuided = true;
  }
}
