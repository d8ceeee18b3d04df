/** Switches of the whole game. These defaults show all of it; a backend may answer with other values. */
import { settings } from '../config/settings.ts';

export function launchDefaults(): Record<string, any> {
  const { banner, interstitial, video, feed } = settings.adUnits;
  return {
    isAuditing: 0,
    /** Titles, houses and students; the home scene comes first. */
    isGrowthLine: 1,
    /** Theme modes and easter eggs. */
    isNewGameMode: 1,
    /** Offers help after three wrong taps. */
    isBrainTipsPage: 1,
    /** Interstitials on or off. */
    fullScreenAd: 0,
    /** None up to this level, then one every so many levels: on the player's first day, and on later ones. */
    startWinFullScreenAd: 10,
    spaceWinFullScreenAd: 3,
    spaceWinFullScreenAdND: 3,
    /** 1 the treasure chest, 2 the welfare chest. */
    winboxtype: 1,
    /** The sign-in panel can be closed before the claim. */
    istaskBackBtn: 1,
    /** Seconds after which a block ad is built anew. */
    bannerShowTime: 30,
    isAdsTrack: 0,
    bannerKey: banner,
    fullvideoKey: interstitial,
    rewardVideoKey: video,
    feedKey: feed,
    // Conditions, asked by their names; those that are missing are off.
    winbox: true,
    videoicon: true,
  };
}
