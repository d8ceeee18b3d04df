/** What the host calls the ads of this build, by the reason for which the game shows them. */
import { settings } from '../../config/settings.ts';
import { cst } from '../../config/wib_rek_const.ts';

export type AdUnits = Record<string, string | undefined>;

/** Reasons without a unit of their own take the default of their kind. */
export function adUnits(): AdUnits {
  const { adUnits: units } = settings;
  return {
    default_vid: units.video,
    default_bid: units.banner,
    [cst.VideoADType.NORMAL]: units.video,
    [cst.BannerADType.NORMAL]: units.banner,
    [cst.InsertADType.NORMAL]: units.interstitial,
    [cst.SplashADType.NORMAL]: units.splash,
    [cst.FeedADType.NORMAL]: units.feed,
    [cst.BlockADType.NORMAL]: units.block,
    [cst.GameboxADType.NORMAL]: units.gameBox,
    [cst.NativeADType.ITEM]: units.nativeItem,
    [cst.NativeADType.BANNER]: units.nativeBanner,
    portalid: units.portal,
    drawerid: units.drawer,
    carouselBannerid: units.carousel,
  };
}

const told = new Set<string>();

/** Once per run: a build without the setting shows nothing of that kind, and the player goes on. */
export function tellMissing(setting: string): void {
  if (told.has(setting)) return;
  told.add(setting);
  console.warn(`[ads] ${setting} is not set for this build`);
}
