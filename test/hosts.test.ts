/** Inside every app a watched video earns its reward once, and whatever the host does the player goes on playing. */
import { afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import {
  Button,
  device,
  director,
  Label,
  loop,
  memoryStore,
  Node,
  onFault,
  type Request,
  resources,
  touches,
  vec,
  view,
} from '../engine/index.ts';
import { fw, Platform } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { settings } from '../script/config/settings.ts';
import { cst } from '../script/config/wib_rek_const.ts';
import { kwibo_vut_Common as shared } from '../script/kwibo_vut_Common.ts';
import { quimbel_oppoInsertAds } from '../script/ui/around/quimbel_oppoInsertAds.ts';
import { type Game, type Start, startGame, strict } from './support/game.ts';
import { playAt } from './support/gameScene.ts';
import { hostOf, rowOf, type Video } from './support/hosts.ts';
import { cleared } from './support/record.ts';

const plain = { ...settings };
const units = Object.fromEntries(Object.keys(settings.adUnits).map(kind => [kind, `${kind}-unit`]));
const { VideoADFailCode: Code } = fw.sdk;

let music = true;
const musicIs = (on: boolean) => () => {
  music = on;
};
const sound = { ...device.sound, pauseMusic: musicIs(false), resumeMusic: musicIs(true), music: musicIs(true) };

/** Pictures of ads arrive in their own time, or not at all. */
let arePicturesLost: boolean | 'on their way' = false;
class HostImage {
  onload = () => {};
  onerror = () => {};
  set src(_address: string) {
    if (arePicturesLost !== 'on their way') setTimeout(() => (arePicturesLost ? this.onerror() : this.onload()));
  }
}

beforeEach(() => {
  strict();
  music = true;
  arePicturesLost = false;
  vi.stubGlobal('Image', HostImage);
});

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  Object.assign(settings, plain);
});

/** What the app was asked for. */
const told: unknown[][] = [];
const bring = (platform: string, video: Video) => {
  for (const [name, value] of Object.entries(hostOf(platform, video, told))) vi.stubGlobal(name, value);
};

/** Opens the game in that app. */
async function inside(platform: string, video: Video = 'watched', start: Start = {}) {
  settings.platform = platform;
  settings.adUnits = units as typeof settings.adUnits;
  bring(platform, video);
  const game = await startGame({ until: 'quimbel_start', ...start, machine: { sound, ...start.machine } });
  told.length = 0;
  return game;
}

/** Lets the host's promises settle. */
const settle = () => new Promise(done => setTimeout(done));

const NOT_LOADED = '内容正在加载中，请稍后再试！';
const EARLY = '未完整观看视频广告';
const tooOld = (app = '') => `不支持视频广告，请更新${app}版本`;

/** Texts for a video that was closed early, that failed, and for a host without videos. */
const TEXTS: Record<string, [early: string, failed: string, missing: string]> = {
  H5_4399: [EARLY, NOT_LOADED, tooOld()],
  H5_QTT: [EARLY, NOT_LOADED, NOT_LOADED],
  APPLINK_QTT: [EARLY, NOT_LOADED, NOT_LOADED],
  NV_ANDROID_NORMAL: ['未完整观看广告', NOT_LOADED, NOT_LOADED],
  NV_ANDROID_JH: ['未完整观看广告', NOT_LOADED, NOT_LOADED],
  NV_IPHONE: ['未完整观看广告', '未完整观看广告', NOT_LOADED],
};
for (const platform of Object.keys(Platform)) {
  const { global, app } = rowOf(platform);
  if (global) TEXTS[platform] = [EARLY, NOT_LOADED, tooOld(app)];
}

describe.each(Object.entries(TEXTS))('in %s', (platform, [early, failed, missing]) => {
  let game: Game;
  let now = 0;
  // One run for all videos: what a host still says of the last one must not touch the next.
  beforeAll(async () => {
    game = await inside(platform, 'watched', { machine: { now: () => new Date(now) } });
    // Each test brings the app anew.
    vi.unstubAllGlobals();
  });

  test.each<[Video, 0 | 1, string?]>([
    ['watched', 1],
    ['told twice', 1],
    ['closed early', 0, early],
    ['silent', 0, NOT_LOADED],
    ['watched', 1],
    ['failed', 0, failed],
    ['missing', 0, missing],
  ])('a video that is %s earns %i', async (video, earned, text) => {
    bring(platform, video);
    now += 10_000;
    const toast = vi.spyOn(shared.sceneMgr, 'showTipsUI');
    const answer = vi.fn();
    shared.QQPlayLookVideo(cst.VideoADType.GAME_GET_KEY, answer);
    game.step(1.05);
    await settle();
    game.step(0.3);
    if (video === 'silent') {
      now += 600_000;
      for (let t = 0; t < 600; t += 10) loop.step(10);
      expect([answer.mock.calls.length, music]).toEqual([0, false]);
      // A finger that reaches the game has no video before it.
      const finger = touches.start(vec());
      loop.step(0.1);
      touches.end(finger);
      loop.step(2.1);
    }
    await settle();
    loop.step(1);
    expect(answer.mock.calls).toEqual([[earned]]);
    if (text) expect(toast.mock.lastCall).toEqual([text]);
    expect([music, loop.paused]).toEqual([true, false]);
  });
});

/** What a host was asked to do with ads of a kind. */
const asked = (kind: string) => told.filter(([what]) => what === kind).map(([, detail]) => detail);
const heard = (say: 'log' | 'error' | 'warn') =>
  vi.mocked(console[say]).mock.calls.map(line => line.map(String).join(' '));

describe('videos', () => {
  test('have the unit of their reason, or the default one; the launch configuration may bring another', async () => {
    let now = 0;
    await inside('WECHAT_GAME', 'watched', { machine: { now: () => new Date(now) } });
    const answer = vi.fn();
    const ask = async (type: string) => {
      now += 2000;
      fw.sdk.showVideoAD(answer, type);
      await settle();
    };
    await ask(cst.VideoADType.SHOP);
    fw.sdk.setVideoId(undefined);
    await ask(cst.VideoADType.NORMAL);
    fw.sdk.setVideoId('other');
    await ask(cst.VideoADType.SHOP);
    const made = asked('createRewardedVideoAd').filter(detail => detail !== 'show');
    expect(made).toEqual(['video-unit', 'video-unit', 'other'].map(adUnitId => ({ adUnitId })));
  });

  test('asked for too soon do not reach the host; a build without units says so once, and the game goes on', async () => {
    let now = 0;
    const game = await inside('ZJTD', 'silent', { machine: { now: () => new Date(now) } });
    const answer = vi.fn();
    fw.sdk.showVideoAD(() => {}, '');
    now = 999;
    fw.sdk.showVideoAD(answer, '');
    expect(answer.mock.lastCall).toEqual(['视频广告还在准备中，请稍后尝试', Code.NOT_READY]);
    expect(asked('createRewardedVideoAd')).toHaveLength(1);
    settings.adUnits = Object.fromEntries(Object.keys(units).map(kind => [kind, ''])) as typeof settings.adUnits;
    settings.platform = 'SINA';
    bring('SINA', 'watched');
    await startGame({ until: 'quimbel_start' });
    for (let i = 0; i < 2; i++) fw.sdk.showVideoAD(answer, 'VAD_SHOP');
    expect(answer.mock.lastCall).toEqual(['未知广告类型v:VAD_SHOP', Code.UNKNOW_TYPE]);
    expect(heard('warn').filter(line => line.includes('VITE_VIDEO_UNIT'))).toHaveLength(1);
    game.step(1);
  });

  test.each(['ZJTD', 'NV_ANDROID_NORMAL', 'NV_IPHONE'])(
    'belong to the first who asks: in %s an impatient second tap takes nothing away',
    async platform => {
      let now = 0;
      await inside(platform, 'watched', { machine: { now: () => new Date(now) } });
      const [first, second] = [vi.fn(), vi.fn()];
      fw.sdk.showVideoAD(first, '');
      now = 2000;
      fw.sdk.showVideoAD(second, '');
      expect(second.mock.calls).toEqual([['视频广告还在准备中，请稍后尝试', Code.NOT_READY]]);
      await settle();
      expect(first.mock.calls.map(([error]) => !error)).toEqual([true]);
    },
  );

  test('may rest on their last picture for as long as the player likes, also with a thumb at the edge', async () => {
    let now = 0;
    let close = (_result: object) => {};
    await inside('WECHAT_GAME', 'watched', { machine: { now: () => new Date(now) } });
    const video = { show: () => {}, onClose: (heardClose: typeof close) => (close = heardClose) };
    vi.stubGlobal('wx', { createRewardedVideoAd: () => video });
    const answer = vi.fn();
    touches.start(vec());
    fw.sdk.showVideoAD(answer, '');
    await settle();
    now = 900_000;
    for (let t = 0; t < 900; t += 10) loop.step(10);
    expect([answer.mock.calls.length, music]).toEqual([0, false]);
    close({ isEnded: true });
    expect([answer.mock.calls[0][0], music]).toEqual(['', true]);
  });

  test('that never came make way for the next wish', async () => {
    let now = 0;
    await inside('NV_ANDROID_NORMAL', 'silent', { machine: { now: () => new Date(now) } });
    const [first, second] = [vi.fn(), vi.fn()];
    fw.sdk.showVideoAD(first, '');
    now = 45_000;
    fw.sdk.showVideoAD(second, '');
    // With this code no share stands in for it.
    expect([first.mock.calls, second.mock.calls]).toEqual([[[NOT_LOADED, Code.NOT_READY]], []]);
    expect(told.filter(([, method]) => method === 'showVideo')).toHaveLength(2);
  });

  test('that fail as they come up are answered, also by hosts that promise nothing', async () => {
    await inside('VIVO_GAME');
    let fail = () => {};
    const video = { show: () => {}, onError: (heardError: () => void) => (fail = heardError), onClose: () => {} };
    vi.stubGlobal('qg', { createRewardedVideoAd: () => video });
    const answer = vi.fn();
    fw.sdk.showVideoAD(answer, '');
    await settle();
    fail();
    expect([answer.mock.calls, music]).toEqual([[[NOT_LOADED, Code.AD_ERROR]], true]);
  });

  test('that load too late are not forced on the player, nor is a share in their place', async () => {
    await inside('WECHAT_GAME');
    shared.lauchConfig.share = 1;
    const [show, shareAppMessage] = [vi.fn(), vi.fn()];
    let arrive = () => {};
    const load = () => new Promise<void>(done => (arrive = done));
    vi.stubGlobal('wx', { createRewardedVideoAd: () => ({ load, show, onClose: () => {} }), shareAppMessage });
    const answer = vi.fn();
    shared.QQPlayLookVideo(cst.VideoADType.GAME_TIPS, answer);
    loop.step(1);
    expect(music).toBe(false);
    for (let t = 0; t < 25; t++) loop.step(1);
    expect([answer.mock.calls, music]).toEqual([[[0]], true]);
    arrive();
    await settle();
    expect([show.mock.calls, shareAppMessage.mock.calls]).toEqual([[], []]);
  });

  test('say in a browser that the network is gone when the panel that stands for them cannot be fetched', async () => {
    const game = await startGame({ until: 'quimbel_start' });
    vi.spyOn(resources, 'source').mockImplementation((_path, answer) => answer(new Error('offline')));
    const say = vi.spyOn(shared.sceneMgr, 'showTipsUI');
    const answer = vi.fn();
    shared.QQPlayLookVideo(cst.VideoADType.GAME_TIPS, answer);
    game.step(1.5);
    expect([say.mock.lastCall, answer.mock.calls]).toEqual([['网络已断开，请检测网络连接'], []]);
  });

  test('silence the music also when a new scene has begun it while they loaded', async () => {
    await inside('WECHAT_GAME');
    let arrive = () => {};
    const load = () => new Promise<void>(done => (arrive = done));
    vi.stubGlobal('wx', { createRewardedVideoAd: () => ({ load, show: () => {} }) });
    fw.sdk.showVideoAD(() => {}, '');
    fw.cls.audio.play_music('tune', true);
    arrive();
    await settle();
    expect(music).toBe(false);
  });

  test.each([
    [1, undefined],
    [0, NOT_LOADED],
  ])('QTT draws lots when it has none, and %i is an answer too', async (lot, text) => {
    let now = 0;
    await inside('H5_QTT', 'watched', { machine: { now: () => new Date(now) } });
    const reasons: unknown[] = [];
    const showHDAD = vi.fn(({ callback }) => callback(lot));
    const showVideo = (done: (result: number) => void, { index }: { index?: number }) => {
      reasons.push(index);
      done(0);
    };
    vi.stubGlobal('qttGame', { showVideo, showHDAD });
    const answer = vi.fn();
    for (const type of [cst.VideoADType.SHOP, cst.VideoADType.TIPS_GUID_OPEN]) {
      now += 5000;
      fw.sdk.showVideoAD(answer, type);
    }
    expect([reasons, showHDAD.mock.calls[0][0]]).toMatchObject([[5, undefined], { index: 5, rewardtype: 1 }]);
    expect(answer.mock.calls.map(([error]) => error)).toEqual([text, text]);
  });
});

describe('other ads', () => {
  /** Each host with the ads that it makes for these wishes, in the names of its own interface. */
  test.each<[string, string[]]>([
    ['WECHAT_GAME', ['createBannerAd', 'createInterstitialAd']],
    ['BAIDU_GAME', ['createBannerAd', 'createInterstitialAd']],
    ['QQ_MINI', ['createBannerAd', 'createInterstitialAd', 'createBlockAd', 'createAppBox']],
    ['ZJTD', ['createBannerAd', 'createInterstitialAd']],
    ['OPPO_GAME', ['createBannerAd', 'createNativeAd', 'createGamePortalAd', 'createGameBannerAd']],
    ['VIVO_GAME', ['createBannerAd', 'createInterstitialAd']],
    ['H5_UC', ['createBannerAd', 'createInterstitialAd']],
    ['H5_QTT', ['showBanner']],
    ['H5_4399', []],
  ])('%s', async (platform, made) => {
    const game = await inside(platform);
    const { sdk } = fw;
    const { bannerNode } = shared.sceneMgr;
    sdk.showBannerAd(cst.BannerADType.NORMAL, bannerNode);
    sdk.showInsertAd(cst.InsertADType.NORMAL);
    sdk.showBlockAd(cst.BlockADType.NORMAL, bannerNode);
    sdk.showGameBox();
    sdk.showPortalAd();
    sdk.showCarouselBannerAd();
    sdk.showNativeAd(cst.NativeADType.ITEM, bannerNode);
    sdk.showFeedAd(cst.PasterADType.SHOP);
    await settle();
    game.step(0.1);
    const kinds = told.map(([kind]) => String(kind)).filter(kind => /^create|^showB/.test(kind));
    expect([...new Set(kinds)].sort()).toEqual([...made].sort());
    sdk.hideBannerAd();
    if (made.includes('createBannerAd')) expect(asked('createBannerAd').at(-1)).toBe('hide');
  });

  test('a banner that is hidden while it is on its way does not stay', async () => {
    await inside('WECHAT_GAME');
    let arrive = () => {};
    const hide = vi.fn();
    const show = () => new Promise<void>(done => (arrive = done));
    vi.stubGlobal('wx', { createBannerAd: () => ({ show, hide }) });
    fw.sdk.showBannerAd(cst.BannerADType.NORMAL, shared.sceneMgr.bannerNode);
    fw.sdk.hideBannerAd();
    hide.mockClear();
    arrive();
    await settle();
    expect(hide).toHaveBeenCalled();
  });

  test.each([
    ['WECHAT_GAME', 'other'],
    ['OPPO_GAME', 'video-unit'],
  ])('in %s a unit of the launch configuration makes normal videos come from %s', async (platform, unit) => {
    await inside(platform);
    fw.sdk.setVideoId('other');
    fw.sdk.showVideoAD(() => {}, cst.VideoADType.NORMAL);
    expect(asked('createRewardedVideoAd')[0]).toEqual({ adUnitId: unit });
  });

  test('under review OPPO shows no banner, also when the review is told as a text', async () => {
    await inside('OPPO_GAME');
    for (const isAuditing of [1, '1', '0', 0]) {
      shared.isAuditing = isAuditing as number;
      fw.sdk.showBannerAd(cst.BannerADType.NORMAL, shared.sceneMgr.bannerNode);
      fw.sdk.hideBannerAd();
    }
    expect(asked('createBannerAd').filter(detail => detail === 'show')).toHaveLength(2);
  });

  test('on OPPO a native ad and the page of other games take turns, and both go away', async () => {
    quimbel_oppoInsertAds.showTimes = 0;
    const game = await inside('OPPO_GAME');
    const comesUp = async () => {
      fw.sdk.showInsertAd(cst.InsertADType.NORMAL);
      for (let i = 0; i < 3; i++) {
        game.step(0.2);
        await settle();
      }
      return game.shows('nativeAdBanner');
    };
    expect(await comesUp()).toBe(true);
    // This one has a way out of its own.
    game.tap('$mask');
    expect(game.shows('$img_sp')).toBe(true);
    game.tap('$closeBtn');
    game.step(0.1);
    expect([game.shows('$img_sp'), game.shows('$mask')]).toEqual([false, false]);
    expect([await comesUp(), asked('createGamePortalAd')[0]]).toEqual([false, { adUnitId: 'portal-unit' }]);
    // The page's end is never told: a touch on the veil is enough.
    game.tap('$mask');
    expect(game.shows('$mask')).toBe(false);
    // An ad without its picture, and a host without such ads, must not leave the player behind a veil.
    arePicturesLost = true;
    expect([await comesUp(), game.shows('$mask')]).toEqual([false, false]);
    await comesUp();
    game.tap('$mask');
    arePicturesLost = 'on their way';
    await comesUp();
    game.tap('$mask');
    expect(game.shows('$mask')).toBe(false);
    await comesUp();
    game.tap('$mask');
    vi.stubGlobal('qg', {});
    expect([await comesUp(), game.shows('$mask')]).toEqual([false, false]);
  });

  test.each([
    [cst.NativeADType.ITEM, 750, 120],
    [cst.NativeADType.BANNER, 750, 200],
    [cst.NativeADType.BANNER, 300, 600],
  ])('a native ad (%s) covers nothing beside its anchor of %i by %i', async (type, width, height) => {
    const game = await inside('OPPO_GAME');
    const anchor = director.scene!.add(new Node('anchor'));
    anchor.setSize(width, height);
    fw.sdk.showNativeAd(type, anchor);
    for (let i = 0; i < 3; i++) {
      game.step(0.1);
      await settle();
    }
    const ad = [...director.world.all()].find(node => node.name === '$content')!.worldBox();
    expect(ad.width <= width + 0.01 && ad.height <= height + 0.01).toBe(true);
    expect(ad.center.distance(anchor.worldPosition)).toBeLessThan(0.01);
  });

  test('in the level select the ad lies beside everything that can be tapped', async () => {
    const game = await inside('OPPO_GAME');
    director.loadScene('quimbel_level');
    for (let i = 0; i < 5; i++) {
      game.step(0.1);
      await settle();
    }
    const ad = [...director.world.all()].find(node => node.name === '$content')!;
    const own = [...ad.all()];
    const covered = [...director.scene!.all()]
      .filter(node => node.isActiveInTree && node.get(Button) && !own.includes(node))
      .filter(node => node.worldBox().overlaps(ad.worldBox()));
    expect([game.shows('$icon_sp'), covered.map(node => node.name)]).toEqual([true, []]);
  });

  test('a banner that was refused late takes nothing from the one after it', async () => {
    await inside('WECHAT_GAME');
    const refusals: (() => void)[] = [];
    const hide = vi.fn();
    const show = () => new Promise<void>((_, refuse) => refusals.push(refuse));
    vi.stubGlobal('wx', { createBannerAd: () => ({ show, hide }) });
    const [low, high] = [new Node('low'), new Node('high')].map(node => director.scene!.add(node));
    high.y = 80;
    for (const anchor of [low, high]) fw.sdk.showBannerAd(cst.BannerADType.NORMAL, anchor);
    hide.mockClear();
    refusals[0]();
    await settle();
    expect(hide).not.toHaveBeenCalled();
  });

  test('a banner is built anew where its next anchor stands', async () => {
    await inside('WECHAT_GAME');
    const [low, high] = [new Node('low'), new Node('high')].map(node => director.scene!.add(node));
    high.y = 80;
    for (const anchor of [low, low, high]) fw.sdk.showBannerAd(cst.BannerADType.NORMAL, anchor);
    const tops = asked('createBannerAd').flatMap(detail => (detail as { style?: { top: number } }).style?.top ?? []);
    expect([tops.length, Math.round(tops[0] - tops[1])]).toEqual([2, 40]);
  });

  test.each([
    [375, 667, 0],
    [375, 667, 48],
    [589, 736, 0],
  ])(
    'on %i x %i, with %i below for the phone, a banner stands at the foot of the game',
    async (screenWidth, screenHeight, bar) => {
      view.resize(screenWidth, screenHeight);
      await inside('WECHAT_GAME');
      const info = { screenWidth, screenHeight: screenHeight + bar };
      vi.stubGlobal('wx', { ...(globalThis as any).wx, getSystemInfoSync: () => info });
      fw.sdk.showBannerAd(cst.BannerADType.NORMAL, shared.sceneMgr.bannerNode);
      const { left, top, width } = (asked('createBannerAd')[0] as { style: Record<string, number> }).style;
      const { height } = shared.sceneMgr.bannerNode;
      expect([left + width / 2, top + (height * screenHeight) / view.height]).toEqual([screenWidth / 2, screenHeight]);
      view.resize(375, 667);
    },
  );

  test.each([
    ['WECHAT_GAME', true],
    ['OPPO_GAME', true],
    ['H5_360', false],
    ['VIVO_GAME', false],
  ])('in %s the button for other games shows: %s', async (platform, shows) => {
    await inside(platform);
    const button = new Node('more');
    button.active = false;
    fw.sdk.showMoreGameBtn(button);
    expect(button.active).toBe(shows);
    fw.sdk.hideMoreGameBtn();
    expect(button.active).toBe(false);
  });

  test('on QQ the corner of a banner gets a close button where the backend wants it', async () => {
    const game = await inside('QQ_MINI');
    const show = () => fw.sdk.showBannerAd(cst.BannerADType.NORMAL, shared.sceneMgr.bannerNode);
    show();
    game.step(2);
    expect(game.shows('adBlock')).toBe(false);
    shared.lauchConfig.adsclose = 1;
    for (let i = 0; i < 2; i++) show();
    game.step(2);
    expect(game.shows('adBlock')).toBe(true);
    game.tap('adBlock');
    expect([game.shows('adBlock'), asked('createBannerAd').at(-1)]).toEqual([false, 'hide']);
    show();
    fw.sdk.hideBannerAd();
    game.step(2);
    expect(game.shows('adBlock')).toBe(false);
  });

  test('on QQ no close button stands where a banner has failed, be it late', async () => {
    const game = await inside('QQ_MINI');
    shared.lauchConfig.adsclose = 1;
    let fail = () => {};
    const show = () => new Promise((_, no) => (fail = () => no(new Error('no ad'))));
    vi.stubGlobal('qq', { createBannerAd: () => ({ show, hide: refuse }) });
    onFault(() => {});
    for (const after of [0, 0.6, 5]) {
      fw.sdk.showBannerAd(cst.BannerADType.NORMAL, shared.sceneMgr.bannerNode);
      game.step(after);
      fail();
      await settle();
      game.step(2);
      expect(game.shows('adBlock')).toBe(false);
    }
  });

  test.each([
    ['Toutiao', ['show', 'destroy']],
    ['Douyin', ['show']],
    ['douyin_lite', []],
  ])('interstitials of the Toutiao family in %s', async (appName, expected) => {
    await inside('ZJTD');
    const done: string[] = [];
    let closed = () => {};
    const ad = {
      load: () => Promise.resolve(),
      show: async () => void done.push('show'),
      destroy: () => done.push('destroy'),
      onClose: (heardClose: () => void) => (closed = heardClose),
    };
    vi.stubGlobal('tt', { getSystemInfoSync: () => ({ appName }), createInterstitialAd: () => ad });
    fw.sdk.showInsertAd(cst.InsertADType.NORMAL);
    await settle();
    closed();
    expect(done).toEqual(expected);
  });
});

describe('native apps', () => {
  test('a level ends above the banner that stays there; home has the whole screen', async () => {
    const endAbove = vi.fn();
    const game = await inside('NV_ANDROID_NORMAL', 'watched', { machine: { endAbove } });
    expect(endAbove).not.toHaveBeenCalled();
    director.loadScene('quimbel_game');
    game.step(0.1);
    expect(endAbove.mock.lastCall).toEqual([shared.sceneMgr.bannerNode.height]);
    director.loadScene('quimbel_start');
    game.step(0.1);
    expect(endAbove.mock.lastCall).toEqual([0]);
  });

  const AD = ['showVideo', 'showInsertBanner', 'addBanner', 'showSplashAd', 'showFeedAd'];
  const events = () => told.filter(([, method]) => method === 'sendMsg').map(([, , , event]) => event);

  test('Android is asked in its own notation, and events carry the channel', async () => {
    await inside('NV_ANDROID_JH');
    const { sdk } = fw;
    sdk.showVideoAD(() => {}, cst.VideoADType.SHOP);
    sdk.showInsertAd(cst.InsertADType.NORMAL);
    sdk.showBannerAd(cst.BannerADType.SHOP, shared.sceneMgr.bannerNode);
    sdk.showFeedAd(cst.FeedADType.NORMAL);
    const TEXT = '(Ljava/lang/String;)V';
    expect(told.filter(([, method]) => AD.includes(String(method)))).toEqual([
      ['AppActivity', 'showVideo', TEXT, 'video-unit'],
      ['AppActivity', 'showInsertBanner', TEXT, 'interstitial-unit'],
      ['AppActivity', 'addBanner', TEXT, 'banner-unit'],
      ['AppActivity', 'showFeedAd', '()V'],
    ]);
    const name = `${cst.AppConst.BMS_APP_NAME}_juhe_ad_success`;
    expect(events()).toEqual([`${name}_rewarde_count`, `${name}_video_count`]);
    // The configuration has no feed ads: none are asked for.
    sdk.setFeedId(undefined);
    told.length = 0;
    sdk.showFeedAd(cst.FeedADType.NORMAL);
    sdk.showNativeAd(cst.NativeADType.BANNER, shared.sceneMgr.bannerNode);
    expect(told).toEqual([]);
  });

  test.each([
    ['NV_ANDROID_OPPO', ['hideNativeAdvanceGroupBanner', 'hideNativeAdvanceBigBanner'], true],
    ['NV_ANDROID_XIAOMI', ['hideNativeAdvanceBigBanner'], false],
    ['NV_ANDROID_NORMAL', [], false],
  ])('%s: one kind of ad takes the place of the others', async (platform, hidden, hasMoreGames) => {
    await inside(platform);
    const { unionSdkCallback } = globalThis as unknown as { unionSdkCallback: Record<string, () => void> };
    unionSdkCallback.onBannerShow();
    expect(told.map(([, method]) => method)).toEqual(hidden);
    const button = new Node('more');
    button.active = false;
    fw.sdk.showMoreGameBtn(button);
    expect(button.active).toBe(hasMoreGames);
    fw.sdk.jumpApp('没有');
    expect(shared.sceneMgr.tipsUI.getAll(Label)[0].text).toBe('没有');
  });

  test('an interstitial over an Android video leaves nothing to earn', async () => {
    await inside('NV_ANDROID_NORMAL', 'silent');
    const answer = vi.fn();
    fw.sdk.showVideoAD(answer, '');
    await settle();
    fw.sdk.showInsertAd(cst.InsertADType.NORMAL);
    expect(music).toBe(false);
    (globalThis as unknown as { videoFinish(): void }).videoFinish();
    expect([answer.mock.calls, music]).toEqual([[[expect.any(String), Code.AD_ERROR]], true]);
  });

  test('the game stands still under an ad of iOS, and goes on with it or when the player comes back', async () => {
    await inside('NV_IPHONE', 'silent');
    const { iOSSendMsg } = globalThis as unknown as { iOSSendMsg(message: string): void };
    const state = () => [loop.paused, music];
    const answer = vi.fn();
    fw.sdk.showVideoAD(answer, '');
    await settle();
    expect(state()).toEqual([true, false]);
    iOSSendMsg('unityAds1');
    expect([answer.mock.calls, state()]).toEqual([[[]], [true, false]]);
    // The end of the ad is never told.
    view.events.emit('show');
    expect(state()).toEqual([false, true]);
    iOSSendMsg('playAds');
    iOSSendMsg('playAdsEnd');
    expect(state()).toEqual([false, true]);
  });

  test('the first opening is told to the statistics of iOS once', async () => {
    const game = await inside('NV_IPHONE');
    const { YmInitted } = globalThis as unknown as { YmInitted(value: string): void };
    const trackers = () => told.filter(([, method]) => String(method).startsWith('customTracker')).map(call => call[2]);
    YmInitted('1');
    game.step(5.1);
    YmInitted('1');
    game.step(5.1);
    expect(trackers().filter(name => name === 'first_click_new')).toHaveLength(1);
    expect(fw.lsd.hasEmitIosFirstTimeEvent.value).toBe(true);
  });
});

/** A backend that answers by the end of the address, and keeps what it was asked. */
function backend(answers: Record<string, unknown> = {}) {
  const requests: { path: string; params: Record<string, unknown> }[] = [];
  const request: typeof device.request = ({ url, params = {} }, answer) => {
    requests.push({ path: url.replace(/^https:\/\/\w+/, ''), params });
    const found = Object.entries(answers).find(([path]) => url.includes(path));
    loop.after(0, () => answer(found && { data: found[1] }));
  };
  settings.api = 'https://game/';
  settings.promoterApi = 'https://promoters';
  shared.url.path = settings.api;
  return { requests, request };
}

afterEach(() => {
  shared.url.path = '';
});

describe('who the player is', () => {
  const hello = { code: 'c&d', anonymousCode: 'a=1' };
  const player = { anonymous_openid: 'anon-7', openid: 'open-7', token: 'secret-7' };
  const app = (query: Record<string, string>, request: typeof device.request) => ({
    ...(hostOf('ZJTD', 'watched', told).tt as object),
    /** The host's own way to the network. */
    request: ({
      data: params,
      success,
      ...call
    }: Request & { data: Request['params']; success(answer: object): void }) =>
      request({ ...call, params }, data => success({ data })),
    getLaunchOptionsSync: () => ({ query }),
    login: ({ success }: { success(answer: object): void }) => success(hello),
    getUserInfo: ({ success }: { success(answer: object): void }) => success({ rawData: '{}' }),
  });

  /** How a link leads to the first request, and to what is told of a watched video. */
  test.each<[string, Record<string, string>, string[], Record<string, unknown>]>([
    ['no link', {}, ['//common/tt/session/sign_in'], { play_type: 'normal' }],
    [
      'a promoter',
      { dr_type: 'promote', dr_pid: '7&x=/' },
      ['/game/Video/getPreVideoId?dr_pid=7%26x%3D%2F', '/game/user/auth'],
      { play_type: 'normal', user_info: '{}' },
    ],
    ['a promoter without a name', { dr_type: 'promote' }, ['//common/tt/session/sign_in'], { play_type: 'normal' }],
    [
      'a shared video',
      { dr_type: 'share', dr_pid: '7', pre_video_id: '9' },
      ['//common/tt/session/sign_in'],
      { play_type: 'daren', dr_pid: '7', pre_video_id: '9', user_info: expect.stringContaining('open-7') },
    ],
    [
      'a shared video that tells nothing',
      { dr_type: 'share' },
      ['//common/tt/session/sign_in'],
      { play_type: 'daren' },
    ],
  ])('in the Toutiao family: %s', async (_link, query, paths, report) => {
    const { requests, request } = backend({ sign_in: player, auth: { open_id: 'open-8' }, getPreVideoId: '8' });
    settings.platform = 'ZJTD';
    settings.adUnits = units as typeof settings.adUnits;
    vi.stubGlobal('tt', app(query, request));
    const game = await startGame({ until: 'quimbel_start' });
    game.step(0.1);
    const asks = requests.map(({ path }) => path).filter(path => /sign_in|game\//.test(path));
    expect(asks).toEqual(paths);
    expect(fw.bb.sys_openId.value).toBe(paths.length > 1 ? undefined : 'open-7');
    fw.sdk.showVideoAD(() => {}, '');
    await settle();
    expect(requests.at(-1)).toMatchObject({ path: '/game/Video/apd', params: report });
    expect(JSON.stringify(requests)).not.toContain('undefined');
    const lines = (['log', 'warn', 'error'] as const).flatMap(heard).join('\n');
    expect(lines).not.toMatch(/open-[78]|anon-7|secret-7/);
  });

  test.each<[string, unknown, number, string[]]>([
    [
      'an older copy is replaced',
      JSON.stringify({ clearLv: cleared(1), keyCount: 9 }),
      3,
      ['record_get', 'record_set'],
    ],
    [
      'a newer copy holds, but for what another day has used up',
      JSON.stringify({ clearLv: cleared(8), keyCount: 9, signInState: 'x', shareGetKeyCount: 2 }),
      9,
      ['record_get'],
    ],
    ['a copy that cannot be read counts as none', '{"clearLv":', 3, ['record_get', 'record_set']],
    ['a new player has an empty one', '', 3, ['record_get', 'record_set']],
    ['without an answer nothing is uploaded', undefined, 3, ['record_get']],
    ['nor after an error', null, 3, ['record_get']],
    ['nor after an error in words', 'expired', 3, ['record_get']],
  ])('in the QTT apps the record follows the player: %s', async (_what, copy, level, paths) => {
    const answers = { qtt_login: { open_id: 'open-9', token: 'secret-9' }, record_set: {} };
    const { requests, request } = backend(copy === undefined ? answers : { ...answers, record_get: copy });
    settings.platform = 'APPLINK_QTT';
    const addNewRole = vi.fn();
    vi.stubGlobal('qttGame', { addNewRole });
    const storage = { lsd_clearLv: JSON.stringify(cleared(2)), lsd_keyCount: '4' };
    const machine = { request, launchQuery: { ticket: 't' } };
    const game = await startGame({ storage, until: 'quimbel_start', machine });
    game.step(0.2);
    const asks = requests.map(({ path }) => path.slice(1)).filter(path => path.startsWith('record'));
    expect([asks, fw.cls.lvIndex.nextRlsLv, addNewRole.mock.calls.length]).toEqual([paths, level, 1]);
    expect([fw.lsd.keyCount.value, fw.lsd.shareGetKeyCount.value]).toEqual([level === 9 ? 9 : 4, 0]);
    view.events.emit('hide');
    expect(requests.at(-1)?.path === '/record_set').toBe(paths.length > 1 || level === 9);
    expect((['log', 'warn', 'error'] as const).flatMap(heard).join('\n')).not.toMatch(/open-9|secret-9/);
  });

  test('who comes to a new phone finds his village there, also when the record comes late', async () => {
    settings.platform = 'H5_QTT';
    const { request: ask } = backend({
      qtt_login: { open_id: 'Li' },
      record_get: '{"firstTimeToPlay":false,"clearLv":{"1":1}}',
    });
    const request: typeof ask = (what, answer) =>
      void loop.after(what.url.endsWith('record_get') ? 2 : 0, () => ask(what, answer));
    const game = await startGame({ until: 'quimbel_start', machine: { request, launchQuery: { ticket: 't' } } });
    expect(game.shows('startBtn')).toBe(false);
    game.step(4);
    expect([director.sceneName, game.shows('startBtn')]).toEqual(['quimbel_start', true]);
  });

  test('who shares a phone with other players of the QTT apps keeps what is his own', async () => {
    const copies: Record<string, string | undefined> = {
      Li: '',
      Zhao: '',
      // The server says nothing of her record.
      Sun: undefined,
      Wang: JSON.stringify({ clearLv: cleared(8), getQttCoin: 20 }),
    };
    settings.platform = 'H5_QTT';
    const { request: ask } = backend();
    const store = memoryStore({ lsd_clearLv: JSON.stringify(cleared(2)), lsd_getQttCoin: '500' });
    const play = async (open_id: string) => {
      const request: typeof ask = ({ url, params = {} }, answer) => {
        if (url.endsWith('record_set')) copies[open_id] = String(params.record);
        const data = url.endsWith('qtt_login') ? { open_id } : copies[open_id];
        loop.after(0, () => answer({ data }));
      };
      const machine = { request, launchQuery: { ticket: 't' } };
      const game = await startGame({ storage: store, until: 'quimbel_start', machine });
      game.step(2);
      const reached = [fw.cls.lvIndex.nextRlsLv, fw.lsd.getQttCoin.value, director.sceneName];
      view.events.emit('hide');
      return reached;
    };
    expect(await play('Li')).toEqual([3, 500, 'quimbel_start']);
    expect(await play('Wang')).toEqual([9, 20, 'quimbel_start']);
    expect(await play('Sun')).toEqual([1, 0, 'quimbel_start']);
    expect(await play('Zhao')).toEqual([1, 0, 'quimbel_start']);
    expect(await play('Li')).toEqual([3, 500, 'quimbel_start']);
    expect(JSON.parse(copies.Wang!).getQttCoin).toBe(20);
  });
});

test.each([
  ['WECHAT_GAME', 'wx', 1],
  ['OPPO_GAME', 'qg', 1],
  ['VIVO_GAME', 'qg', 0],
  ['ZJTD', 'tt', 0],
])('%s fetches the package of levels a moment after the start: %s %i', async (platform, name, times) => {
  const loadSubpackage = vi.fn(({ fail }) => fail('offline'));
  settings.platform = platform;
  vi.stubGlobal(name, { loadSubpackage });
  const game = await startGame();
  expect(loadSubpackage).not.toHaveBeenCalled();
  game.step(1.1);
  expect(loadSubpackage).toHaveBeenCalledTimes(times);
});

test('the phone tells its pose through the host, as long as somebody watches', async () => {
  let now = 0;
  await inside('WECHAT_GAME', 'watched', { machine: { now: () => new Date(now) } });
  type Pull = { x: number; y: number; z: number };
  let tell: ((pull: Pull) => void) | undefined;
  vi.stubGlobal('wx', {
    onAccelerometerChange: (heardPull: typeof tell) => (tell = heardPull),
    offAccelerometerChange: () => (tell = undefined),
  });
  const rest = (pull: Pull) => {
    for (let i = 0; i < 60; i++, now += 20) tell!(pull);
  };
  const held = vi.fn();
  fw.sdk.addAccelerometerEvent(cst.AcceleType.ADOWN, held);
  rest({ x: 0, y: -1, z: 0 });
  rest({ x: 0, y: 0, z: 1 });
  rest({ x: 0, y: 0, z: -1 });
  expect(held.mock.calls).toEqual([[true], [false]]);
  const shaken = vi.fn();
  fw.sdk.addAccelerometerEvent(cst.AcceleType.SHAKE, shaken);
  for (const x of [3, -3, 3, -3]) for (let i = 0; i < 6; i++, now += 20) tell!({ x, y: -1, z: 0 });
  expect(shaken.mock.calls[0]).toEqual([true]);
  fw.sdk.stopAccelerometerEvent();
  expect([tell, held.mock.calls.length]).toEqual([undefined, 2]);
});

test('until the host feels something the game feels for itself', async () => {
  const watchPose = vi.fn();
  await inside('WECHAT_GAME', 'watched', { machine: { watchPose } });
  let tell = (_pull: object) => {};
  vi.stubGlobal('wx', { onAccelerometerChange: (heardPull: typeof tell) => (tell = heardPull) });
  const held = vi.fn();
  fw.sdk.addAccelerometerEvent(cst.AcceleType.ADOWN, held);
  loop.step(1.1);
  watchPose.mock.lastCall![1](true);
  tell({ x: 0, y: -1, z: 0 });
  expect(held.mock.calls).toEqual([[true], [false]]);
});

test.each([
  ['tells that it went out', (card: Card) => card.success(), 1],
  ['tells that it did not', (card: Card) => card.fail(), 0],
  ['tells nothing, but the player comes back', (_card: Card, back: () => void) => back(), 1],
])('a share through the host that %s is answered once', async (_how, shares, result) => {
  await inside('QQ_MINI');
  let back = () => {};
  const onShow = (came: () => void) => (back = came);
  vi.stubGlobal('qq', { onShow, shareAppMessage: (card: Card) => shares(card, back) });
  const answer = vi.fn();
  shared.toQQPlayShare(answer);
  back();
  loop.step(1.1);
  expect(answer.mock.calls).toEqual([[result]]);
});

const refuse = () => {
  throw new Error('not here');
};

test('a host that throws where it has nothing to offer keeps nobody from playing', async () => {
  Object.assign(settings, { platform: 'ZJTD', adUnits: units });
  const refused = { getSystemInfoSync: refuse, getGameRecorderManager: refuse, updateShareMenu: refuse };
  vi.stubGlobal('tt', Object.assign(hostOf('ZJTD', 'watched').tt as object, refused));
  onFault(() => {});
  const game = await startGame({ until: 'quimbel_start' });
  const answer = vi.fn();
  shared.QQPlayLookVideo(cst.VideoADType.SHOP, answer);
  game.step(1.05);
  await settle();
  game.step(0.3);
  expect(answer.mock.calls).toEqual([[1]]);
  expect([!!fw.cls.screenTap, shared.sceneMgr.node.passesTouches]).toEqual([true, true]);
});

test('a chest closes also where the host refuses to hide a banner that does not stand', async () => {
  vi.stubGlobal('qttGame', { hideBanner: refuse });
  settings.platform = 'H5_QTT';
  const game = await playAt({ level: 10, record: { clearLv: cleared(9) }, before: () => onFault(() => {}) });
  game.solve();
  game.step(9);
  game.tap('m_btnClose');
  expect(game.shows('nextBtnNode')).toBe(true);
});

test.each([
  ['lacks all that it should do', {}],
  ['refuses to begin', { onStop: () => {}, start: refuse, stop: refuse }],
])('a level ends also where the recorder of the host %s', async (_how, recorder) => {
  vi.stubGlobal('tt', { getGameRecorderManager: () => recorder });
  settings.platform = 'ZJTD';
  const game = await playAt({ level: 3 });
  game.solve();
  expect([game.scene.successState, fw.cls.screenTap.checkReaward()]).toEqual([2, false]);
});

test('coming back from the page of a host that tells nothing is one share, however often it was asked for', async () => {
  await inside('WECHAT_GAME');
  const back: (() => void)[] = [];
  const shareAppMessage = vi.fn();
  vi.stubGlobal('wx', { shareAppMessage, onShow: (came: () => void) => back.push(came) });
  const answer = vi.fn();
  // A second tap that follows at once is not even heard.
  for (const seconds of [0, 2, 2]) {
    fw.cls.sov.share(answer);
    loop.step(seconds);
  }
  expect(shareAppMessage).toHaveBeenCalledTimes(2);
  for (const came of back) came();
  // The next one takes nothing away from it.
  fw.cls.sov.share(() => {});
  loop.step(1.1);
  expect(answer.mock.calls).toEqual([[undefined]]);
});

interface Card {
  success(): void;
  fail(): void;
}

test.each([
  ['is over', 'end'],
  ['fails', 'error'],
])('a film that %s gives the screen back', async (_how, told) => {
  const game = await inside('WECHAT_GAME');
  const heard: Record<string, () => void> = {};
  const on = (event: string) => (hear: () => void) => {
    heard[event] = hear;
  };
  const film = { src: 'film.mp4', start: vi.fn(), end: vi.fn(), error: vi.fn() };
  shared.videoMgr!.playVideo(film);
  expect(game.shows('loadLabel')).toBe(false);
  vi.stubGlobal('wx', { createVideo: () => ({ onPlay: on('play'), onEnded: on('end'), onError: on('error') }) });
  shared.videoMgr!.playVideo(film);
  game.step(0.4);
  expect(game.shows('loadLabel')).toBe(true);
  heard.play();
  expect([film.start.mock.calls.length, game.shows('loadLabel')]).toEqual([1, false]);
  heard[told]();
  heard[told]();
  const over = [film.end, film.error].map(each => each.mock.calls.length);
  expect([over, game.shows('videoTs')]).toEqual([told === 'end' ? [1, 0] : [0, 1], false]);
});
