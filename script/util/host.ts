/** The app around the game, where there is one: a mini-game host with its global object, or a native shell. */
import { guarded } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { hostRow } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_hosts.ts';

/** An ad object of a host. Old hosts lack some of it, and tell by events what newer ones tell by promises. */
export interface HostAd {
  load?(): Promise<unknown> | undefined;
  show(): Promise<unknown> | undefined;
  hide?(): void;
  destroy?(): void;
  onLoad?(heard: (ad?: any) => void): void;
  offLoad?(heard: (ad?: any) => void): void;
  onError?(heard: (error?: unknown) => void): void;
  offError?(heard: (error?: unknown) => void): void;
  onClose?(heard: (result?: { isEnded?: boolean }) => void): void;
  offClose?(heard: (result?: { isEnded?: boolean }) => void): void;
  onResize?(heard: (size: { width: number; height: number }) => void): void;
  style?: { left?: number; top?: number; width?: number };
}

export interface HostVideo extends HostAd {
  load(): Promise<unknown>;
  onClose(heard: (result?: { isEnded?: boolean }) => void): void;
  /** The component that asked for the video. */
  bind_this?: { adSuccessPlay?(result?: { isEnded?: boolean }): void };
}

interface ShareCard {
  channel?: string;
  title: string;
  desc?: string;
  imageUrl?: string;
  query?: string;
  extra?: { videoPath: string };
  success?(result?: unknown): void;
  fail?(error?: unknown): void;
}

interface Asked<Answer = unknown> {
  success?(answer: Answer): void;
  fail?(error?: unknown): void;
}

/** What the mini-game hosts offer, as far as the game asks for it. */
export interface MiniGameHost {
  vibrateLong?(): void;
  hideLoading?(): void;
  /** The game goes to the background, and comes back. */
  onHide?(heard: () => void): void;
  offHide?(heard: () => void): void;
  onShow?(heard: () => void): void;
  offShow?(heard: () => void): void;
  getSystemInfoSync?(): {
    version?: string;
    SDKVersion?: string;
    screenWidth?: number;
    screenHeight?: number;
    platform?: string;
    appName?: string;
  };
  getLaunchOptionsSync?(): { query?: Record<string, string>; scene?: number | string };
  login?(options: Asked<{ code?: string; anonymousCode?: string }> & { force?: boolean }): void;
  getUserInfo?(options: Asked<{ rawData?: string }> & { withCredentials: boolean }): void;
  navigateToMiniProgram?(target: { appId: string; path?: string }): void;
  setClipboardData?(what: { data: string }): void;
  startAccelerometer?(options: { interval: 'game' }): void;
  stopAccelerometer?(options: object): void;
  /** In parts of the earth's pull, and in its direction: a phone on its back tells z -1. */
  onAccelerometerChange?(heard: (pull: { x: number; y: number; z: number }) => void): void;
  offAccelerometerChange?(heard: (pull: { x: number; y: number; z: number }) => void): void;
  request?(options: Asked<{ data: unknown }> & { url: string; method: string; data: object; header?: object }): void;
  previewImage?(what: { urls: string[] }): void;
  openCustomerServiceConversation?(options: object): void;
  loadSubpackage?(options: Asked & { name: string }): void;
  createRewardedVideoAd?(unit: { adUnitId: string }): HostVideo;
  getGameRecorderManager?(): {
    start(options: { duration: number }): void;
    stop(options: object): void;
    onStop(heard: (result: { videoPath: string }) => void): void;
    onError?(heard: (error?: unknown) => void): void;
  };
  shareAppMessage?(card: ShareCard): void;
  onShareAppMessage?(card: () => ShareCard): void;
  /** The same, where a statistics service counts the shares of WeChat. */
  aldOnShareAppMessage?(card: () => ShareCard): void;
  updateShareMenu?(options: Asked & { withShareTicket: boolean }): void;
  /** QQ: puts the game among the player's favourites. */
  addColorSign?(options: object): void;
  /** Toutiao: shows how to do so. */
  showFavoriteGuide?(options: { type: 'bar'; content: string; position: 'bottom' }): void;
  /** OPPO: the game's icon on the phone's desktop. */
  hasShortcutInstalled?(asked: { success(installed: boolean): void }): void;
  installShortcut?(asked: { complete(): void }): void;
  createMoreGamesButton?(options: object): { show(): void; hide(): void };
}

/** The global object of the host in which the game runs. What it refuses by throwing counts as not answered. */
export function host<T extends object = MiniGameHost>(): T | undefined {
  const row = hostRow(fw.pf);
  const app = 'global' in row && (globalThis as Record<string, any>)[row.global];
  return app ? guarded<T>(app, 'host') : undefined;
}

type Bridge = (owner: string, method: string, ...args: (string | number)[]) => unknown;

const bridge = () => (globalThis as { callStaticMethod?: Bridge }).callStaticMethod;

export const isInNativeApp = (): boolean => !!bridge();

function reach(
  owner: 'AppActivity' | 'AppController',
  method: string,
  args: (string | number)[],
): [unknown] | undefined {
  const call = bridge();
  if (!call) return undefined;
  // Android asks what a method takes and gives; here it is one text or nothing, and no result.
  const takes = owner === 'AppActivity' ? [args.length ? '(Ljava/lang/String;)V' : '()V'] : [];
  try {
    return [call(owner, method, ...takes, ...args)];
  } catch (error) {
    console.error(`[native] ${method}`, error);
    return undefined;
  }
}

/** Calls a static method of the native shell; false when there is none that takes the call. */
export const callNative = (
  owner: 'AppActivity' | 'AppController',
  method: string,
  ...args: (string | number)[]
): boolean => !!reach(owner, method, args);

/** Asks the iOS shell for a number. */
export const askNative = (method: string): number => Number(reach('AppController', method, [])?.[0]) || 0;
