/** What a platform brings: each family of hosts writes the controllers that it has, and the facade calls them. */
import type { Node, Pose } from '../../../../../engine/index.ts';

export interface LoginReply {
  token?: string;
  is_new?: number | string;
  open_id?: string;
  user_id?: string;
}

export interface ILoginCtrler {
  login(done: (reply?: LoginReply) => void, extra?: unknown): void;
}

export interface ShareRecord {
  title?: string;
  imageUrl?: string;
  query?: string;
  queryObj?: Record<string, unknown>;
}

/** `isGuess`: the host tells nothing, but the player has come back from its sheet. */
export type ShareResult = (shared: boolean, isGuess?: boolean) => void;

export interface IShareCtrler {
  share(record?: ShareRecord, done?: ShareResult, extra?: unknown): void;
}

/** Why a rewarded video earned nothing. */
export enum VideoADFailCode {
  /** Closed before its end. */
  NOT_COMPLITE = 1,
  /** Failed to load or to show. */
  AD_ERROR,
  /** Asked for again too soon, or given up by the game. */
  NOT_READY,
  /** The host is too old. */
  NOT_SUPPORT,
  /** No ad unit for this reason. */
  UNKNOW_TYPE,
  /** The player would rather not. */
  NONE,
}

/** Goes with `NOT_READY`. */
export const TOO_SOON = '视频广告还在准备中，请稍后尝试';

/** An empty text means that the reward is earned, whatever code stands beside it. */
export type VideoResult = (error?: string, code?: VideoADFailCode) => void;

export interface IADCtrler {
  showVideoAD(done: VideoResult, videoType?: string): void;
  createBannerAd(a?: unknown, b?: unknown, c?: unknown): unknown;
  showSplashAd?(type: string): void;
  showInsertAd?(type: string): void;
  showBannerAd_withNode?(type: string, node: Node, shown?: () => void): void;
  showBannerAd_withStyle?(type: string, style: unknown, shown?: () => void): void;
  hideBannerAd?(): void;
  destoryBannerAd?(): void;
  showFeedAd?(type: string): void;
  hideFeedAd?(): void;
  showBlockAd?(type: string, node: Node, done?: () => void): void;
  hideBlockAd?(): void;
  destoryBlockAd?(): void;
  showNativeAd?(type: string, node: Node, shown?: () => void, closed?: () => void): void;
  hideNativeAd?(): void;
  showPortalAd?(x?: unknown, closed?: () => void): void;
  hidePortalAd?(): void;
  showCarouselBannerAd?(): void;
  hideCarouselBannerAd?(): void;
  hideDrawerAd?(): void;
  showMoreGameBtn?(node: Node): void;
  hideMoreGameBtn?(): void;
  showGameBox?(): void;
  showAddToMyGameGuide?(type: string): void;
  setBannerId?(id?: string): void;
  setVideoId?(id?: string): void;
  setInsertId?(id?: string): void;
  setFeedId?(id?: string): void;
  canShowVideoAD?: boolean;
  canShowBanner?: boolean;
}

/** How players come to the game. Nothing asks yet; a channel controller would tell it in its data. */
export enum ChannelType {
  NORMAL,
  SHARE,
}

export interface IChannelCtrler {
  data?: unknown;
}

export interface IPlatformToolsCtrler {
  showKefu(): void;
  showImage?(image: unknown): void;
  jumpApp?(appId: string, a?: unknown, b?: unknown, c?: unknown, d?: unknown): void;
  setClipboardData?(text: string): void;
  addAccelerometerEvent?(pose: Pose, held: (on: boolean) => void): void;
  stopAccelerometerEvent?(): void;
}
