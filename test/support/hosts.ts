/**
 * Small stand-ins for the apps in which the game runs, shaped like what they offer. They can misbehave. Each function
 * stands on its own, so that it can also be carried into a page.
 */

import { hostRow, type MiniGame, Platform } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_hosts.ts';

/** How a rewarded video goes. */
export type Video =
  | 'watched'
  | 'closed early'
  | 'failed'
  /** Shown, and never heard of again. */
  | 'silent'
  /** Watched once, reported twice. */
  | 'told twice'
  /** The host has no videos. */
  | 'missing';

/** What the table of hosts says of this one. */
type Row = Partial<Pick<MiniGame, 'global' | 'video' | 'app'>>;

export const rowOf = (platform: string) => hostRow(Platform[platform as keyof typeof Platform]) as Row;

/** The global objects that the host of a platform brings. `told` gathers what it was asked for. */
export function hostOf(
  platform: string,
  video: Video,
  told: unknown[][] = [],
  { global: name = '', video: videos = '' } = rowOf(platform),
): Record<string, unknown> {
  const globals = globalThis as Record<string, any>;
  const soon = (work: () => void) => void Promise.resolve().then(work);
  const ends = { watched: [true], 'told twice': [true, true], 'closed early': [false] }[video as string] ?? [];

  /** An ad that the game draws by itself. */
  const found = { adList: [{ adId: '7', title: '广告', imgUrlList: ['https://ads.test/7'] }] };

  /** An ad object as the mini-game hosts make them. */
  const ad = (kind: string, promises = true) => {
    const heard: Record<string, Set<(told?: unknown) => void>> = {
      Load: new Set(),
      Close: new Set(),
      Error: new Set(),
    };
    const emit = (event: string, what?: unknown) => {
      for (const hear of [...heard[event]]) hear(what);
    };
    const isVideo = kind === videos;
    const fails = isVideo && video === 'failed';
    const made: Record<string, unknown> = {
      style: {},
      load() {
        if (!promises) {
          soon(() => (fails ? emit('Error', { errCode: 1004 }) : emit('Load', found)));
          return undefined;
        }
        if (fails) return Promise.reject({ errCode: 1004 });
        soon(() => emit('Load', found));
        return Promise.resolve();
      },
      show() {
        told.push([kind, 'show']);
        if (isVideo) for (const isEnded of ends) soon(() => emit('Close', { isEnded }));
        return Promise.resolve();
      },
      hide: () => told.push([kind, 'hide']),
      destroy: () => told.push([kind, 'destroy']),
      onResize: () => {},
    };
    for (const [event, hears] of Object.entries(heard)) {
      made[`on${event}`] = (hear: () => void) => hears.add(hear);
      // A host that forgets to forget: whoever listened once is told for ever.
      made[`off${event}`] = (hear: () => void) => video !== 'told twice' && hears.delete(hear);
    }
    return made;
  };
  /** Writes its file in its own time, and takes no second recording before the first has ended. */
  const recorder = () => {
    let stopped = (_film: { videoPath: string }) => {};
    let films = 0;
    let runs = false;
    const did = (what: string) => told.push(['recorder', what]);
    return {
      onStop: (heard: typeof stopped) => (stopped = heard),
      start() {
        did(runs ? 'ignored' : 'start');
        runs = true;
      },
      stop() {
        did('stop');
        setTimeout(() => {
          runs = false;
          stopped({ videoPath: `${++films}.mp4` });
        });
      },
    };
  };
  const recorded = recorder();
  const miniGame = (promises = true, more: object = {}) => {
    const made: Record<string, unknown> = {
      getSystemInfoSync: () => ({ screenWidth: 375, screenHeight: 667, platform: 'android', appName: 'Toutiao' }),
      shareAppMessage: (card: { success(): void }) => card.success(),
      navigateToMiniProgram: () => {},
      ...more,
    };
    const kinds = ['createInterstitialAd', 'createBannerAd', ...(video === 'missing' ? [] : [videos])];
    for (const kind of [...kinds, ...((made.extra as string[] | undefined) ?? [])])
      made[kind] = (options: unknown) => {
        told.push([kind, options]);
        return ad(kind, promises);
      };
    return made;
  };

  /** What the native shells call back, one after another. */
  const callBack = (...calls: [name: string, message?: string][]) => {
    for (const [name, message] of calls) soon(() => globals[name](message));
  };
  const native = (owner: string, method: string, ...args: unknown[]) => {
    told.push([owner, method, ...args]);
    if (video === 'missing' && /^showVideo/.test(method)) throw new Error('no such method');
    if (method === 'showVideo') {
      if (video === 'failed') callBack(['rewardVideoSuccess'], ['videoError']);
      else callBack(['rewardVideoSuccess'], ...ends.map((end): [string] => [end ? 'videoFinish' : 'videoUnfinish']));
    }
    if (method === 'showVideoAd') {
      const messages = ends.map(end => `unityAds${end ? 1 : 0}`);
      const shown =
        video === 'failed' ? ['unityAds0'] : ['playAds', ...messages, ...(ends.length ? ['playAdsEnd'] : [])];
      callBack(...shown.map((message): [string, string] => ['iOSSendMsg', message]));
    }
    return /^getView/.test(method) ? 800 : undefined;
  };

  const qtt = {
    showVideo(done: (result: number) => void, reason: unknown) {
      told.push(['showVideo', reason]);
      if (video === 'failed') soon(() => done(9));
      for (const end of ends) soon(() => done(end ? 1 : 2));
    },
    showBanner: () => told.push(['showBanner']),
    hideBanner: () => told.push(['hideBanner']),
  };
  const h5api = {
    playAd(heard: (state: { code: number }) => void) {
      const codes = video === 'failed' ? [10010] : [10000, ...ends.map(end => (end ? 10001 : 10002))];
      for (const code of codes) soon(() => heard({ code }));
    },
  };
  const quick = (maker: string, promises = true, extra: string[] = []) =>
    miniGame(promises, { getProvider: () => maker, hasShortcutInstalled: () => {}, extra });

  if (platform.startsWith('NV_')) return { callStaticMethod: native };
  if (platform.includes('QTT')) return video === 'missing' ? {} : { qttGame: qtt };
  if (platform === 'H5_4399') return video === 'missing' ? {} : { h5api };
  const apps: Record<string, () => object> = {
    QQ_MINI: () => miniGame(true, { extra: ['createBlockAd', 'createAppBox'] }),
    ZJTD: () => miniGame(true, { getGameRecorderManager: () => recorded }),
    OPPO_GAME: () => quick('OPPO', true, ['createNativeAd', 'createGamePortalAd', 'createGameBannerAd']),
    VIVO_GAME: () => quick('vivo', false),
    XIAOMI_GAME: () => quick('Xiaomi'),
    JKW_GAME: () => quick('jkw'),
  };
  return name ? { [name]: (apps[platform] ?? miniGame)() } : {};
}
