/**
 * Small stand-ins for the apps in which the game runs, shaped like what they offer. They can misbehave. Each function
 * stands on its own, so that it can also be carried into a page.
 */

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

/** The global objects that the host of a platform brings. `told` gathers what it was asked for. */
export function hostOf(platform: string, video: Video, told: unknown[][] = []): Record<string, unknown> {
  const globals = globalThis as Record<string, any>;
  const soon = (work: () => void) => void Promise.resolve().then(work);
  const ends = { watched: [true], 'told twice': [true, true], 'closed early': [false] }[video as string] ?? [];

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
    const isVideo = /Rewarde?d?Video/.test(kind);
    const fails = isVideo && video === 'failed';
    const made: Record<string, unknown> = {
      style: {},
      load() {
        if (!promises) {
          soon(() =>
            fails ? emit('Error', { errCode: 1004 }) : emit('Load', { adList: [{ adId: '7', title: '广告' }] }),
          );
          return undefined;
        }
        if (fails) return Promise.reject({ errCode: 1004 });
        soon(() => emit('Load', { adList: [{ adId: '7', title: '广告' }] }));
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
  const miniGame = (videos = 'createRewardedVideoAd', promises = true, more: object = {}) => {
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
  const quick = (maker: string, promises = true, extra: string[] = []) => ({
    qg: miniGame(undefined, promises, { getProvider: () => maker, hasShortcutInstalled: () => {}, extra }),
  });

  if (platform.startsWith('NV_')) return { callStaticMethod: native };
  const hosts: Record<string, () => Record<string, unknown>> = {
    WECHAT_GAME: () => ({ wx: miniGame() }),
    BAIDU_GAME: () => ({ swan: miniGame() }),
    QQ_MINI: () => ({ qq: miniGame(undefined, true, { extra: ['createBlockAd', 'createAppBox'] }) }),
    ZJTD: () => ({ tt: miniGame() }),
    OPPO_GAME: () => quick('OPPO', true, ['createNativeAd', 'createGamePortalAd', 'createGameBannerAd']),
    VIVO_GAME: () => quick('vivo', false),
    XIAOMI_GAME: () => quick('Xiaomi'),
    JKW_GAME: () => quick('jkw'),
    H5_UC: () => ({ uc: miniGame('createRewardVideoAd') }),
    SINA: () => ({ wb: miniGame() }),
    H5_360: () => ({ qh: miniGame() }),
    H5_MOLI: () => ({ moli: miniGame() }),
    H5_ZHANG_YU: () => ({ zhangyu: miniGame() }),
    H5_4399: () => (video === 'missing' ? {} : { h5api }),
    H5_QTT: () => (video === 'missing' ? {} : { qttGame: qtt }),
    APPLINK_QTT: () => (video === 'missing' ? {} : { qttGame: qtt }),
  };
  return hosts[platform]?.() ?? {};
}
