/** The app around the game, where there is one: a mini-game host with its global object, or a native shell. */
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';

/** What the WeChat-like hosts offer, as far as the game asks for it. */
export interface MiniGameHost {
  vibrateLong?(): void;
  hideLoading?(): void;
  /** The game goes to the background. */
  onHide?(heard: () => void): void;
  offHide?(heard: () => void): void;
  getSystemInfoSync?(): { version?: string; SDKVersion?: string; screenWidth?: number; screenHeight?: number };
  navigateToMiniProgram?(target: { appId: string; path?: string }): void;
  createRewardedVideoAd?(unit: { adUnitId: string }): HostVideo;
  getGameRecorderManager?(): {
    start(options: { duration: number }): void;
    stop(options: object): void;
    onStop(heard: (result: { videoPath: string }) => void): void;
  };
  shareAppMessage?(card: {
    channel?: string;
    title: string;
    desc?: string;
    imageUrl?: string;
    query?: string;
    extra?: { videoPath: string };
    success(): void;
    fail(): void;
  }): void;
}

export interface HostVideo {
  load(): Promise<unknown>;
  onClose(heard: (result?: { isEnded?: boolean }) => void): void;
  /** The component that asked for the video. */
  bind_this?: { adSuccessPlay?(result?: { isEnded?: boolean }): void };
}

/** The global object of the host in which the game runs. */
export function host(): MiniGameHost | undefined {
  const { wx, tt, qq, swan } = globalThis as Record<string, any>;
  if (fw.isWX) return wx;
  if (fw.isZJTD) return tt;
  if (fw.isQQ) return qq;
  return fw.isBD ? swan : undefined;
}

type Bridge = (owner: string, method: string, ...args: (string | number)[]) => void;

const bridge = () => (globalThis as { callStaticMethod?: Bridge }).callStaticMethod;

export const isInNativeApp = (): boolean => !!bridge();

/** Calls a static method of the native shell. */
export function callNative(owner: 'AppActivity' | 'AppController', method: string, ...args: (string | number)[]): void {
  bridge()?.(owner, method, ...args);
}
