/** One advertisement that the host draws over the game: built when it is first shown, then hidden and shown again. */
import { guard } from '../../../engine/index.ts';
import type { HostAd } from '../../util/host.ts';

export class BannerCtrler {
  private ad?: HostAd;
  /** Its unit, and where it stands. */
  private key?: string;
  hasHide = true;
  /** Hears whenever it is hidden, also because it has failed. */
  hidden = () => {};

  constructor(private readonly name: string) {}

  show(key: string, create: () => HostAd | undefined, shown: () => void = () => {}): void {
    if (key !== this.key) this.destroy();
    this.key = key;
    this.ad ??= this.build(create);
    const { ad } = this;
    if (!ad) return;
    this.hasHide = false;
    const showing = async () => ad.show();
    showing().then(
      () => {
        if (ad !== this.ad) return;
        // It may have been hidden while it was on its way.
        if (this.hasHide) this.hide();
        else shown();
      },
      error => this.failed(ad, error),
    );
  }

  hide(): void {
    this.hasHide = true;
    // One that the player has closed may refuse.
    guard(() => this.ad?.hide?.(), this.name);
    this.hidden();
  }

  destroy(): void {
    const { ad } = this;
    this.hide();
    this.ad = undefined;
    guard(() => ad?.destroy?.(), this.name);
  }

  private build(create: () => HostAd | undefined): HostAd | undefined {
    const ad = create();
    ad?.onError?.(error => this.failed(ad, error));
    return ad;
  }

  /** The next request builds a new one. */
  private failed(ad: HostAd, error: unknown): void {
    console.error(`[${this.name}]`, error);
    if (ad === this.ad) this.destroy();
  }
}
