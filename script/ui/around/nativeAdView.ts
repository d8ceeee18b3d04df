/** An advertisement that the host hands over as pictures and texts, and that the game draws by itself. */
import {
  buttonOf,
  director,
  instantiate,
  type Node,
  resources,
  type Sprite,
  type Template,
  type Vec,
} from '../../../engine/index.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { wib_Autobind } from '../base/wib_rek_Autobind.ts';

/** As the host describes it. */
export interface NativeAdRecord {
  adId: string;
  title?: string;
  iconUrlList?: string[];
  imgUrlList?: string[];
  logoUrl?: string;
}

/** The host's object behind it, which wants to know when it is seen and tapped. */
export interface NativeAdSource {
  reportAdShow?(ad: { adId: string }): void;
  reportAdClick?(ad: { adId: string }): void;
}

/** Where its anchor stands on the screen. */
export interface Rect {
  at: Vec;
  width: number;
  height: number;
}

/** Loaders tell pictures by the end of their address. */
const AS_PICTURE = '?aa=1.jpg';

function fetchPicture(address: string, done: (error?: { code: number; msg: string }) => void): void {
  const image = new (globalThis as Record<string, any>).Image();
  image.crossOrigin = 'anonymous';
  image.onload = () => done();
  image.onerror = () => done({ code: 404, msg: `加载远程资源${address}失败}` });
  image.src = address;
}

export abstract class NativeAdView {
  node!: Node;
  $content!: Node;
  $clickBtn: Node | null = null;
  protected readonly startScale: number = 1;
  protected abstract readonly template: string;
  /** Without this picture there is nothing to show. */
  protected abstract get picture(): string | undefined;
  onOpponativeLoad_res?: NativeAdRecord;
  private source?: NativeAdSource;

  load(source: NativeAdSource, ad: NativeAdRecord, rect: Rect, failed: () => void = () => {}): void {
    this.source = source;
    this.onOpponativeLoad_res = ad;
    resources.load<Template>(this.template, (error, template) => {
      if (error || !template || !director.scene) return failed();
      // Another one may have been asked for, or this one taken away, while the template was on its way.
      if (this.onOpponativeLoad_res !== ad) return;
      this.node?.destroy();
      this.node = instantiate(template, this.template);
      director.scene.add(this.node);
      wib_Autobind.quick(this);
      if (this.$clickBtn) buttonOf(this.$clickBtn);
      this.node.active = false;
      this._initUi(rect);
      fetchPicture(this.picture + AS_PICTURE, error => {
        if (this.onOpponativeLoad_res !== ad) return;
        if (error) {
          console.error('[nativeAdView]', error);
          this.hide();
          failed();
          return;
        }
        this.node.active = true;
        source.reportAdShow?.({ adId: ad.adId });
      });
    });
  }

  hide(): void {
    this.onOpponativeLoad_res = undefined;
    if (this.node?.isValid) this.node.destroy();
  }

  /** As large as its anchor allows: around it there are buttons. */
  protected _initUi({ at, width, height }: Rect): void {
    const { $content } = this;
    $content.scale = Math.min(width / $content.width, height / $content.height) * this.startScale;
    $content.position = this.node.pointFromWorld(at);
  }

  protected showPicture(sprite: Sprite | null, address?: string): void {
    if (sprite && address) kwibo_vut_Common.createImage(sprite, address + AS_PICTURE);
  }

  $$clickBtn_te(): void {
    const ad = this.onOpponativeLoad_res;
    if (ad) this.source?.reportAdClick?.({ adId: ad.adId });
  }
}
