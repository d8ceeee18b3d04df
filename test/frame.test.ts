/** A run starts from whatever the storage holds, and what the player earns survives at any moment. */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { device, director, effects, loop, memoryStore, Node, resources, touches, vec, view } from '../engine/index.ts';
import { fw, Platform } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { SdkMgr } from '../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_SdkMgr.ts';
import { levelMaps } from '../script/common/levelMaps.ts';
import { settings } from '../script/config/settings.ts';
import { cst } from '../script/config/wib_rek_const.ts';
import { kwibo_vut_Common as shared } from '../script/kwibo_vut_Common.ts';
import { initLocalStorageData } from '../script/startup/wib_rek_StartUp_DataIniter.ts';
import { wib_Autobind } from '../script/ui/base/wib_rek_Autobind.ts';
import { startGame, strict } from './support/game.ts';
import { hostOf } from './support/hosts.ts';
import { cleared, stored } from './support/record.ts';

const plain = { ...settings };

/** A main line of that length, whatever is built by now. */
function mainLine(length: number): void {
  for (const map of [levelMaps.levelMap1, levelMaps.levelMap2])
    map.splice(0, map.length, ...Array.from({ length }, (_, i) => i + 1));
}

/** Scenes that other parts of the game bring; here they are empty. */
function withScenes(...names: string[]): void {
  const { source } = resources;
  resources.source = (path, answer) =>
    names.some(name => path.endsWith(`scene/${name}`)) ? answer(null, {}) : source(path, answer);
}

beforeEach(() => {
  strict();
  mainLine(400);
});

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  Object.assign(settings, plain);
});

describe('start', () => {
  test('an empty storage gives a new player on the first level of the main line', async () => {
    const game = await startGame();
    const { keyCount, firstTimeToPlay, isRedbagPlayer, clearLv } = fw.lsd;
    expect([keyCount.value, firstTimeToPlay.value, isRedbagPlayer.value, clearLv.value]).toEqual([1, true, null, {}]);
    const { currentGameIndex, currentLevel, nextRlsLv, maxLv } = fw.cls.lvIndex;
    expect([currentGameIndex, currentLevel, nextRlsLv, maxLv]).toEqual([0, 1, 1, 400]);
    expect(Object.values(fw.cls)).not.toContain(undefined);
    expect([fw.isUnkown, fw.shouldShowNextBtnFollowTreasure, shared.getCurrentTitle()]).toEqual([true, false, 0]);
    expect([cst.AppConst.BMS_APP_NAME, fw.bb.canSignIn.value]).toEqual(['tulv_dev', true]);
    withScenes('quimbel_start');
    game.step(0.8);
    expect(director.sceneName).toBe('quimbel_start');
  });

  test('a full record goes on where it was, and the last level is played again', async () => {
    const record = { keyCount: 57, firstTimeToPlay: false, clearLv: cleared(400), clearLv_newGame5: cleared(20) };
    await startGame({ storage: stored(record) });
    const { currentLevel, nextRlsLv, clearLvCount } = fw.cls.lvIndex;
    expect([currentLevel, nextRlsLv, clearLvCount, fw.lsd.keyCount.value]).toEqual([400, 401, 400, 57]);
    expect([shared.getCurrentTitle(), shared.getCurrentLv(), fw.shouldShowNextBtnFollowTreasure]).toEqual([
      14,
      400,
      true,
    ]);
    fw.cls.lvIndex.jumpToLv(-3);
    expect(fw.cls.lvIndex.currentLevel).toBe(1);
  });

  test.each([
    [35, []],
    [36, [4]],
    [66, [4, 5]],
    [96, [4, 5, 6, 7]],
  ])('%i levels in a row open the theme modes %j', async (levels, open) => {
    await startGame({ storage: stored({ clearLv: cleared(levels) }) });
    expect(([4, 5, 6, 7] as const).filter(mode => fw.lsd[`hasOpenNewGame${mode}`].value)).toEqual(open);
  });

  test('a main line that ends on a threshold gives that title once it is cleared', async () => {
    mainLine(43);
    await startGame({ storage: stored({ clearLv: cleared(42) }) });
    expect(shared.getCurrentTitle()).toBe(2);
    fw.lsd.clearLv.value[43] = 1;
    expect(shared.getCurrentTitle()).toBe(3);
  });

  test("the promoters' edition shows everything", async () => {
    settings.platform = 'H5_DAREN';
    await startGame();
    expect([fw.lsd.keyCount.value, fw.cls.lvIndex.currentGameIndex, fw.cls.lvIndex.clearLvCount]).toEqual([
      999, 0, 400,
    ]);
    const earned = vi.fn();
    fw.sdk.showVideoAD(earned);
    expect(earned).toHaveBeenCalledWith();
  });

  test.each([
    [0, 'quimbel_start'],
    [1, 'quimbel_game'],
    [3, 'quimbel_level'],
    [4, 'quimbel_game'],
    [5, 'quimbel_start'],
    [9, 'quimbel_splash'],
  ])('from %i the launch scene leads to %s, once and with one scene manager', async (index, scene) => {
    const game = await startGame();
    withScenes('quimbel_start', 'quimbel_game', 'quimbel_level');
    game.step(1);
    const { sceneMgr } = shared;
    const { lsd } = fw;
    shared.previousSceneIndex = index;
    director.loadScene('quimbel_splash');
    game.step(1);
    expect([director.sceneName, shared.sceneMgr, fw.lsd]).toEqual([scene, sceneMgr, lsd]);
    expect([...director.world.all()].filter(n => n.name === 'persistRootNode')).toHaveLength(1);
  });

  test('a scene that does not come is asked for again', async () => {
    const game = await startGame();
    const { source } = resources;
    resources.source = (_path, answer) => answer(new Error('no network'));
    game.step(1);
    expect([director.sceneName, game.shows('tipsUI')]).toEqual(['quimbel_splash', true]);
    resources.source = source;
    game.step(4);
    expect(director.sceneName).toBe('quimbel_start');
  });
});

test.each<[string, Platform | undefined, string[], string[]]>([
  ['none', undefined, ['isUnkown', 'hasShareing'], ['isNative', 'isWX']],
  ['UNKNOWN', Platform.UNKNOWN, [], ['isUnkown', 'isWxLike']],
  ['BS_IPHONE', Platform.BS_IPHONE, [], ['isNative', 'isIOS', 'isANDROID']],
  ['ZJTD', Platform.ZJTD, ['isWxLike', 'isZJTD'], ['isRedbagPlayer', 'isDOUYIN', 'hasScreenRecording']],
  ['APPLINK_QTT', Platform.APPLINK_QTT, ['isQTT', 'isNeedSyncLocal2Server'], ['isANDROID', 'isH5_QTT']],
  ['NV_ANDROID_JH', Platform.NV_ANDROID_JH, ['isANDROID', 'isNative', 'isANDROID_JH'], ['isWxLike', 'isANDROID_JL']],
])('the platform %s answers what it is', async (_name, platform, yes, no) => {
  await startGame({ storage: stored({ isRedbagPlayer: true }) });
  fw.pf = platform;
  const asked = fw as unknown as Record<string, boolean>;
  expect([yes.filter(name => !asked[name]), no.filter(name => asked[name])]).toEqual([[], []]);
});

const quickGame = (maker: string) => ({ qg: { getProvider: () => maker } });
const nativeApp = (userAgent: string) => ({ callStaticMethod: () => {}, navigator: { userAgent } });
const miniGame = { getSystemInfoSync: () => ({}) };
test.each<[string, Record<string, unknown>, Platform | undefined]>([
  ['a browser', {}, undefined],
  ['WeChat', { wx: miniGame }, Platform.WECHAT_GAME],
  ['QQ', { wx: miniGame, qq: miniGame }, Platform.QQ_MINI],
  ['an OPPO phone', quickGame('OPPO'), Platform.OPPO_GAME],
  ['a vivo phone', quickGame('vivo'), Platform.VIVO_GAME],
  ['the Android app', nativeApp('Mozilla/5.0 (Linux; Android 14)'), Platform.NV_ANDROID_NORMAL],
  ['the iPhone app', nativeApp('Mozilla/5.0 (iPhone; CPU iPhone OS 17_0)'), Platform.NV_IPHONE],
])('%s is recognised', async (_host, globals, platform) => {
  for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value);
  await startGame();
  expect(fw.pf).toBe(platform);
});

describe('record', () => {
  test('every change outlives a tab that is closed right after it', async () => {
    const store = memoryStore();
    await startGame({ storage: store });
    shared.saveLevelInfo();
    shared.setKeyCount(4);
    fw.lsd.signInState.value[1] = 1;
    fw.lsd.signInState.update();
    fw.lsd.growthLineRoomWaitingForGetArr.value.push(8);
    fw.lsd.growthLineRoomWaitingForGetArr.update();
    await startGame({ storage: store });
    expect([fw.cls.lvIndex.currentLevel, fw.lsd.keyCount.value, fw.lsd.signInState.value['1']]).toEqual([2, 5, 1]);
    expect(fw.lsd.growthLineRoomWaitingForGetArr.value).toEqual([8]);
    fw.lsd.resetAll();
    await startGame({ storage: store });
    expect([fw.cls.lvIndex.currentLevel, fw.lsd.keyCount.value]).toEqual([1, 1]);
  });

  test('what cannot be read counts as missing, and the rest stays', async () => {
    const rubbish = {
      lsd_clearLv: '{"1":',
      lsd_firstTimeToPlay: '"yes"',
      lsd_growthLineStudentSeatList: '7',
      lsd_signInState: '[]',
      lsd_firstLoginday: 'null',
      kwibo_vut_userLoginData: '{',
      kwibo_vut_dailyTask: '{"dailyTask":[null,{"state":"2","count":3}]}',
      kwibo_vut_music_mute: 'loud',
      playAllDay: '',
    };
    await startGame({ storage: { ...rubbish, lsd_keyCount: '12' } });
    const { clearLv, firstTimeToPlay, growthLineStudentSeatList, keyCount } = fw.lsd;
    expect([clearLv.value, firstTimeToPlay.value, growthLineStudentSeatList.value]).toEqual([{}, true, null]);
    expect([keyCount.value, shared.isSoundOn, shared.getPlayDayNum()]).toEqual([12, 1, 1]);
    shared.getDailyTaskInfo();
    expect(shared.dailyInfo[1]).toMatchObject({ state: 0, count: 3 });
  });

  test('two tabs add up', () => {
    device.store = memoryStore(stored({ keyCount: 5, clearLv: cleared(2), growthLineRoomWaitingForGetArr: [8] }));
    const [one, two] = [initLocalStorageData(), initLocalStorageData()];
    const rooms = two.growthLineRoomWaitingForGetArr.value;
    one.clearLv.value[3] = 1;
    one.clearLv.update();
    two.clearLv.value[9] = 1;
    two.clearLv.update();
    one.keyCount.value -= 5;
    two.keyCount.value += 1;
    one.growthLineRoomWaitingForGetArr.value.push(25);
    one.growthLineRoomWaitingForGetArr.update();
    rooms.shift();
    two.growthLineRoomWaitingForGetArr.update();
    for (const lsd of [one, two, initLocalStorageData()]) {
      expect(lsd.clearLv.value).toEqual({ 1: 1, 2: 1, 3: 1, 9: 1 });
      expect([lsd.keyCount.value, lsd.growthLineRoomWaitingForGetArr.value]).toEqual([1, [25]]);
    }
    one.clearLv.reset();
    expect(two.clearLv.value).toEqual({});
  });

  test('where nothing can be stored the run keeps its progress', async () => {
    const full = { ...memoryStore(), write: () => {} };
    await startGame({ storage: full });
    shared.saveLevelInfo();
    shared.setKeyCount(2);
    expect([fw.cls.lvIndex.nextRlsLv, fw.lsd.keyCount.value]).toEqual([2, 3]);
  });

  test('a new day opens the sign-in until it is claimed, and brings back what counts for a day', async () => {
    const store = memoryStore();
    const on = (day: number) => startGame({ storage: store, machine: { now: () => new Date(2025, 0, day, 12) } });
    await on(5);
    fw.lsd.shareGetKeyCount.value = 2;
    const claim = (day: number) => {
      fw.lsd.signInState.value[day] = 1;
      fw.lsd.signInState.update();
      fw.bb.canSignIn.value = false;
    };
    claim(1);
    await on(5);
    expect([fw.bb.canSignIn.value, fw.lsd.shareGetKeyCount.value, fw.lsd.firstLoginday.value]).toEqual([false, 2, 5]);
    for (let starts = 0; starts < 2; starts++) {
      await on(6);
      expect([fw.bb.canSignIn.value, fw.lsd.shareGetKeyCount.value, fw.lsd.firstLoginday.value]).toEqual([true, 0, 5]);
    }
    expect(store.read('playAllDay')).toBe('2025-1-5,2025-1-6');
    for (let day = 2; day <= 5; day++) claim(day);
    await on(7);
    expect(fw.bb.canSignIn.value).toBe(false);
  });

  test('a game that lay there over midnight begins the new day when it is looked at again', async () => {
    const storage = memoryStore({ lsd_signInState: '{"1":1}', kwibo_vut_lastLoginDay: '2025-1-5' });
    await startGame({ storage, machine: { now: () => new Date(2025, 0, 5, 23) } });
    fw.lsd.shareGetKeyCount.value = 2;
    for (const [day, ...expected] of [
      [5, false, 2, '2025-1-5'],
      [6, true, 0, '2025-1-5,2025-1-6'],
    ] as const) {
      device.now = () => new Date(2025, 0, day, 23);
      view.events.emit('show');
      expect([fw.bb.canSignIn.value, fw.lsd.shareGetKeyCount.value, storage.read('playAllDay')]).toEqual(expected);
    }
  });

  test('who plays over midnight finds the new day on the home scene', async () => {
    const game = await startGame({ until: 'quimbel_start', machine: { now: () => new Date(2025, 0, 5, 23) } });
    fw.lsd.shareGetKeyCount.value = 2;
    for (const [day, shares] of [
      [5, 2],
      [6, 0],
    ]) {
      device.now = () => new Date(2025, 0, day, 23);
      director.loadScene('quimbel_start');
      game.step(0.5);
      expect(fw.lsd.shareGetKeyCount.value).toBe(shares);
    }
  });

  test('what another tab has claimed cannot be claimed again that day', async () => {
    const storage = memoryStore();
    await startGame({ storage, machine: { now: () => new Date(2025, 0, 5) } });
    expect(shared.checkIfCanSignIn()).toBe(true);
    storage.write('lsd_signInState', '{"1":1}');
    storage.write('kwibo_vut_lastLoginDay', '2025-1-5');
    expect(shared.checkIfCanSignIn()).toBe(false);
  });

  test.each([
    ['-3', 2, 3],
    ['1.5', 0, 1],
    ['4', -6, 0],
    ['4', Number.NaN, 4],
  ])('with %s keys stored and %d more there are %i', async (stored, change, keys) => {
    await startGame({ storage: { lsd_keyCount: stored } });
    shared.setKeyCount(change);
    expect(fw.lsd.keyCount.value).toBe(keys);
  });

  test('an odd name among the cleared levels is passed over', async () => {
    await startGame({ storage: { lsd_clearLv: '{"1":1,"2":1,"undefined":1,"2.5":1}' } });
    expect([shared.getMaxPassedLevelInNormalMode(), shared.getCurrentLv()]).toEqual([2, 3]);
  });
});

describe('backend', () => {
  const config = (payload: unknown) => ({ data: payload });
  const coded = btoa(String.fromCharCode(...new TextEncoder().encode('{"isAuditing":"0","motto":"动脑"}')));
  test.each<[string, unknown, Record<string, unknown>]>([
    ['no answer', undefined, { isAuditing: 1 }],
    ['a page instead of JSON', '<html>', { isAuditing: 1 }],
    ['a list', config([]), { isAuditing: 1 }],
    ['text that is no code', config('??'), { isAuditing: 0 }],
    ['nothing', {}, { isAuditing: 0 }],
    ['base64', config(coded), { isAuditing: 0, motto: '动脑' }],
    [
      'numbers as texts, and things of the wrong kind',
      config({ isAuditing: '1', isNewGameMode: '0', winboxtype: 'big', bannerShowTime: [1], isGrowthLine: null }),
      { isAuditing: 1, isNewGameMode: 0, winboxtype: 1, bannerShowTime: 30, isGrowthLine: 1 },
    ],
  ])('a launch configuration of %s never breaks the game', async (_what, json, expected) => {
    await startGame({ machine: { request: (_request, answer) => answer(json) } });
    shared.url.path = 'http://backend/';
    shared.reFreshHttpRequestConfig();
    shared.httpRequestShare();
    shared.reFreshHttpRequestShieldIP();
    shared.url.path = '';
    const found = { ...shared.lauchConfig, isAuditing: shared.isAuditing };
    expect(found).toMatchObject(expected);
    expect([shared.getShareInfo(3), shared.getAdsInfo('icon'), shared.setLevelMap(0)]).toEqual([null, undefined, 1]);
  });

  test('each question tells who asks, and ad units that an answer lacks stay as they were', async () => {
    settings.bmsPlatformForDebug = 'QQ_MINI';
    settings.adUnits = { ...settings.adUnits, banner: 'banner-0', interstitial: 'insert-0' };
    const slots = { list: [{ slot: 'icon' }, { slot: 'icon' }, { slot: 'other' }] };
    const answers: object[] = [{ bannerKey: 'banner-7', feedKey: 'feed-7' }, slots, { feedKey: 'feed-8' }, slots];
    const asked: Record<string, unknown> = {};
    const request: typeof device.request = ({ url, params }, answer) => {
      asked[url.split('/').pop()!] = params;
      answer(config(answers.shift()));
    };
    await startGame({ machine: { request } });
    const units = (['setBannerId', 'setInsertId', 'setFeedId'] as const).map(set => vi.spyOn(fw.sdk, set));
    shared.url.path = 'http://backend/';
    shared.reFreshHttpRequestConfig();
    shared.reFreshHttpRequestConfig();
    shared.url.path = '';
    const app_name = 'tulvqq';
    expect(asked).toEqual({ info: { app_name, version: '1.0.11' }, ads_list: { app_name } });
    expect(units.map(set => set.mock.lastCall)).toEqual([['banner-7'], ['insert-0'], ['feed-8']]);
    expect([shared.getAdsInfo('icon'), shared.getAdsInfo('other')]).toMatchObject([[{}, {}], { slot: 'other' }]);
  });

  test('without an address nothing is sent, and the defaults show the whole game', async () => {
    const request = vi.fn();
    const game = await startGame({ machine: { request } });
    shared.reFreshHttpRequestConfig();
    shared.sendUmEvent({ st1: 'home', st2: 'btnClick', st3: 'start' });
    const answer = vi.fn();
    shared.httpRequest('info', {}, answer);
    game.step(0.1);
    expect(request).not.toHaveBeenCalled();
    expect(answer.mock.calls).toEqual([[]]);
    expect([shared.isAuditing, shared.lauchConfig.isGrowthLine, shared.lauchConfig.isNewGameMode]).toEqual([0, 1, 1]);
    const tags = ['winbox', 'videoicon', 'share', 'videoSelect', 'redbag', 'delayclose'];
    expect(tags.filter(tag => shared.getConditionByTag(tag))).toEqual(['winbox', 'videoicon']);
  });
});

describe('rewards', () => {
  test('a video earns its reward when it is watched to the end', async () => {
    const game = await startGame();
    withScenes('quimbel_start');
    game.step(1);
    const earned = vi.fn();
    shared.QQPlayLookVideo(earned);
    expect(game.shows('tipsUI')).toBe(true);
    game.step(1.1);
    expect(game.shows('tipsUI')).toBe(false);
    game.tap('noBtnNode');
    game.step(0.5);
    // "Go on watching" brings the video back.
    game.tap('yesBtnNode');
    game.step(0.5);
    game.tap('yesBtnNode');
    expect(earned).not.toHaveBeenCalled();
    game.step(0.25);
    expect(earned.mock.calls).toEqual([[1]]);
    shared.QQPlayLookVideo(cst.VideoADType.SHOP, earned);
    game.step(1.1);
    game.tap('noBtnNode');
    game.step(0.5);
    game.tap('noBtnNode');
    expect([earned.mock.lastCall, game.shows('cardNode')]).toEqual([[0], false]);
  });

  test('three quick taps ask for one video', async () => {
    const game = await startGame();
    withScenes('quimbel_start');
    game.step(1);
    const earned = vi.fn();
    for (let taps = 0; taps < 3; taps++) {
      shared.QQPlayLookVideo(earned);
      game.step(0.3);
    }
    game.step(0.5);
    expect(earned.mock.calls).toEqual([[0], [0]]);
    game.tap('yesBtnNode');
    game.step(0.3);
    expect([earned.mock.lastCall, game.shows('yesBtnNode')]).toEqual([[1], false]);
  });

  test.each([
    [true, undefined, 1],
    [false, expect.any(String), 0],
  ])('a share that ends with %s is answered', async (went, error, result) => {
    const share: typeof device.share = (_what, answer) => answer(went);
    await startGame({ machine: { share } });
    const [reward, plainShare] = [vi.fn(), vi.fn()];
    fw.cls.sov.share(reward, cst.ShareGroupType.TIPS_KEY);
    shared.toQQPlayShare(plainShare);
    expect([reward.mock.calls[0][0], plainShare.mock.calls]).toEqual([error, [[result]]]);
  });
});

test('a wrong answer is heard by its sound while a level is played, and every clip plays on', async () => {
  const effect = vi.fn(() => 7);
  await startGame();
  await startGame({ machine: { sound: { ...device.sound, effect } } });
  const checkShowTipsGuidPanel = vi.fn();
  shared.gameScene = { checkShowTipsGuidPanel } as never;
  expect(effects.play('kwibo_vut_error')).toBe(7);
  fw.cls.lvIndex.isPlaying = true;
  effects.play('kwibo_vut_error');
  effects.play('kwibo_vut_right', true);
  expect(checkShowTipsGuidPanel).toHaveBeenCalledTimes(1);
  expect(effect.mock.calls).toEqual([
    ['kwibo_vut_error', false],
    ['kwibo_vut_error', false],
    ['kwibo_vut_right', true],
  ]);
});

test('the sound switch is kept, and switching it on plays the last music that was asked for', async () => {
  const store = memoryStore();
  const music = vi.fn();
  const start = () => startGame({ storage: store, machine: { sound: { ...device.sound, music } } });
  await start();
  fw.cls.audio.set_music_mute(1);
  await start();
  expect([shared.isSoundOn, fw.cls.audio.music_mute]).toEqual([0, 1]);
  fw.cls.audio.play_music('home.mp3', true);
  fw.cls.audio.play_music('game.mp3', true);
  expect(music).not.toHaveBeenCalled();
  fw.cls.audio.set_music_mute(0);
  expect([music.mock.calls, shared.isSoundOn]).toEqual([[['game.mp3', true, 1]], 1]);
});

test('theme modes have their own levels and their own progress', async () => {
  const game = await startGame({ storage: stored({ clearLv: cleared(5) }) });
  levelMaps.levelMap_newGame5.push(1079, 1080);
  shared.gotoNewGame(5);
  shared.saveLevelInfo();
  const { lvIndex } = fw.cls;
  expect([lvIndex.maxLv >= 2, lvIndex.nextRlsLv, fw.lsd.clearLv_newGame5.value]).toEqual([true, 2, { 1: 1 }]);
  expect([shared.setLevelMap(0), fw.lsd.hasGotoNewGame5.value, shared.previousSceneIndex]).toEqual([1079, true, 4]);
  expect([lvIndex.clearLvCount, shared.checkIfNewGameAllCompleted(5)]).toEqual([5, false]);
  game.step(0.1);
  levelMaps.levelMap_newGame5.splice(-2);
});

test('native callbacks are passed on a moment later; a long absence ends with an interstitial', async () => {
  let now = new Date(2025, 4, 10);
  const game = await startGame({ machine: { now: () => now } });
  const native = globalThis as unknown as Record<'videoReward' | 'gameHide' | 'gameShow', () => void>;
  const video = vi.fn();
  shared.videoCallBack = video;
  native.videoReward();
  expect(video).not.toHaveBeenCalled();
  game.step(0.25);
  expect(video).toHaveBeenCalledWith(1);
  const ad = vi.spyOn(fw.sdk, 'showInsertAd').mockImplementation(() => {});
  shared.isAfterLoginDay = true;
  for (const seconds of [119, 121]) {
    native.gameHide();
    now = new Date(now.getTime() + seconds * 1000);
    native.gameShow();
  }
  expect(ad).toHaveBeenCalledTimes(1);
  expect(loop.paused).toBe(false);
});

test('the recording of a solved level can be shared at once, though the host writes its file later', async () => {
  const told: unknown[][] = [];
  const { tt } = hostOf('ZJTD', 'watched', told) as { tt: Record<string, unknown> };
  const shareAppMessage = vi.fn((card: { success(): void }) => card.success());
  const getSystemInfoSync = () => ({ appName: 'Douyin' });
  vi.stubGlobal('tt', { ...tt, getSystemInfoSync, shareAppMessage });
  await startGame();
  expect([fw.isZJTD, fw.isDOUYIN, fw.isDOUYIN_LITE, fw.hasScreenRecording]).toEqual([true, true, false, true]);
  const { screenTap } = fw.cls;
  const written = () => new Promise(done => setTimeout(done, 5));
  const shares = vi.fn();
  // The level is begun anew, and solved.
  screenTap.start();
  screenTap.start();
  expect(screenTap.checkReaward()).toBe(false);
  await written();
  screenTap.stop();
  expect(screenTap.checkReaward()).toBe(true);
  screenTap.share(shares);
  screenTap.share(shares);
  expect(shares).not.toHaveBeenCalled();
  await written();
  expect(shares.mock.calls).toEqual([[1]]);
  expect(shareAppMessage.mock.calls[0][0]).toMatchObject({ extra: { videoPath: '2.mp4' } });
  expect(told.map(([, what]) => what)).toEqual(['start', 'stop', 'start', 'stop']);
  screenTap.start();
  screenTap.share(shares);
  expect([screenTap.checkReaward(), shares.mock.lastCall]).toEqual([false, [0]]);
});

test('a host that loses a recording keeps nobody waiting, and records the next level', async () => {
  const start = vi.fn();
  const shareAppMessage = vi.fn();
  let refuse = () => {};
  let write = (_film: { videoPath: string }) => {};
  const recorder = {
    start,
    stop: () => {},
    onStop: (heard: typeof write) => (write = heard),
    onError: (heard: typeof refuse) => (refuse = heard),
  };
  vi.stubGlobal('tt', { getGameRecorderManager: () => recorder, shareAppMessage });
  settings.platform = 'ZJTD';
  const game = await startGame();
  const { screenTap } = fw.cls;
  screenTap.start();
  refuse();
  screenTap.stop();
  expect(screenTap.checkReaward()).toBe(false);

  // This time it says nothing at all.
  const shares = vi.fn();
  screenTap.start();
  screenTap.stop();
  screenTap.share(shares);
  game.step(5.1);
  expect(shares.mock.calls).toEqual([[0]]);
  screenTap.start();
  expect(start).toHaveBeenCalledTimes(3);

  // The file comes after all: nobody shares it as that of the next level.
  write({ videoPath: 'late.mp4' });
  expect(start).toHaveBeenCalledTimes(4);
  screenTap.stop();
  write({ videoPath: 'next.mp4' });
  screenTap.share(shares);
  expect(shareAppMessage.mock.calls).toMatchObject([[{ extra: { videoPath: 'next.mp4' } }]]);
});

test('a pattern of taps (2) and slips (1) at the top of the screen shows the hidden text', async () => {
  settings.hiddenText = '你好';
  const game = await startGame();
  withScenes('quimbel_start');
  const strip = vec(director.world.width / 2, director.world.height - 100);
  const touch = (kind: string) => touches.end(touches.start(strip), kind === '2' ? strip : vec(10, 10));
  const text = () => [...shared.sceneMgr.tipsUI.all()].at(-1)!.text;
  for (const kind of '2221222') touch(kind);
  game.step(0.1);
  expect([text(), game.shows('tipsUI')]).not.toContain('你好');
  touch('1');
  expect([text(), game.shows('tipsUI')]).toEqual(['你好', true]);
  game.step(2.1);
  expect(game.shows('tipsUI')).toBe(false);
});

test('a block ad is built anew once its time is over', () => {
  let now = 0;
  device.now = () => new Date(now);
  const ad = { showVideoAD: () => {}, createBannerAd: () => {}, destoryBlockAd: vi.fn(), showBlockAd: vi.fn() };
  const sdk = new SdkMgr({ adCtrler: ad, bannerShowTime: () => 30 });
  for (now of [0, 30_000, 30_001, 60_001]) sdk.showBlockAd(cst.BlockADType.NORMAL, new Node());
  expect([ad.destoryBlockAd.mock.calls.length, ad.showBlockAd.mock.calls.length]).toEqual([1, 4]);
});

test.each([true, false])('while debugging (%s) a button solves the level', async testMode => {
  settings.testMode = testMode;
  const game = await startGame();
  const fn = vi.fn();
  shared.createResult({ parentNode: director.scene!, pos: vec(200, 0), fn });
  if (testMode) game.tap('result');
  expect([game.shows('result'), fn.mock.calls.length]).toEqual([testMode, testMode ? 1 : 0]);
});

test('a panel finds its marked nodes and handlers by their names', async () => {
  const root = new Node('panel');
  const inner = root.add(new Node('inner'));
  for (const name of ['$closeBtn', '#num', 'plain']) inner.add(new Node(name));
  const closed = vi.fn();
  const panel: Record<string, unknown> & { node: Node } = { node: root, $missing: null, $$closeBtn_te: closed };
  wib_Autobind.quick(panel);
  expect([panel.$closeBtn, panel.$num, panel.$missing]).toEqual([inner.children[0], undefined, null]);
  wib_Autobind.quick(panel, '#');
  expect(panel.$num).toBe(inner.children[1]);
});
