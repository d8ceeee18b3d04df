/** The home scene as a player meets it: one tap from play, whatever the backend, the platform and the record say. */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import {
  device,
  director,
  EditBox,
  instantiate,
  memoryStore,
  type Request,
  resources,
  type Store,
  touches,
  view,
} from '../engine/index.ts';
import { logColletor } from '../packages/debug-panel-rek/DebugPanel/debug_rek/tools/debug_rek_LogColletor.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { levelMaps } from '../script/common/levelMaps.ts';
import { newest, themeModes } from '../script/common/themeModes.ts';
import { settings } from '../script/config/settings.ts';
import { kwibo_vut_Common as shared } from '../script/kwibo_vut_Common.ts';
import { startDebug } from '../script/startup/wib_rek_StartUp_DebugIniter.ts';
import { find, type Game, type Start, startGame, strict } from './support/game.ts';
import { cleared, stored } from './support/record.ts';

const plain = { ...settings };

beforeEach(() => {
  strict();
});

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  Object.assign(settings, plain);
  view.resize(750, 1334);
});

/** Whoever comes here is known already, unless a test is about the very first visit. */
function home({ storage = {}, ...start }: Start = {}, isFirst = false) {
  const store =
    typeof storage.read === 'function' ? (storage as Store) : memoryStore(storage as Record<string, string>);
  if (!isFirst) store.write('lsd_firstTimeToPlay', 'false');
  return startGame({ ...start, storage: store, until: 'quimbel_start' });
}

/** Runs until the scene has changed. */
function leads(game: Game, to: string): void {
  for (let t = 0; director.sceneName !== to; t += 0.1) {
    if (t > 3) throw new Error(`"${director.sceneName}" stands in place of "${to}"`);
    game.step(0.1);
  }
}

describe('the way into the game', () => {
  test('a new player hatches a pupil, and the next tap opens the first level', async () => {
    const game = await home({}, true);
    expect(game.shows('startBtn')).toBe(false);
    game.tap('m_imgEgg1');
    game.step(0.5);
    game.tap('startBtn');
    leads(game, 'quimbel_game');
    game.step(0.3);
    expect(shared.actualLevel).toBe(levelMaps.levelMap2[0]);
    expect(shared.tipBtnQuackTime).toBe(20);
    expect(fw.lsd.firstTimeToPlay.value).toBe(false);
  });

  test('when all is cleared the last level opens, and a theme mode is left by coming home', async () => {
    const last = levelMaps.levelMap2.length;
    const game = await home({ storage: stored({ clearLv: cleared(last) }) });
    fw.cls.lvIndex.currentGameIndex = 3;
    director.loadScene('quimbel_start');
    game.step(0.1);
    game.tap('startBtn');
    leads(game, 'quimbel_game');
    game.step(0.1);
    expect([fw.cls.lvIndex.currentGameIndex, shared.actualLevel]).toEqual([0, levelMaps.levelMap2[last - 1]]);
  });

  test('the sound button switches the music at once and for the next run', async () => {
    const store = memoryStore();
    const music = vi.fn();
    const sound = { ...device.sound, music, pauseMusic: vi.fn() };
    const game = await home({ storage: store, machine: { sound } });
    expect(music.mock.lastCall?.[0]).toContain('bgmusic');
    game.tap('colseAudio');
    expect([shared.isSoundOn, game.shows('openAudio'), game.shows('colseAudio')]).toEqual([0, true, false]);
    await home({ storage: store });
    expect([shared.isSoundOn, game.shows('openAudio')]).toEqual([0, true]);
    game.tap('openAudio');
    expect([shared.isSoundOn, game.shows('colseAudio')]).toEqual([1, true]);
  });

  test('a key for a video shows on the key bar', async () => {
    const game = await home();
    game.tap('getKeyBtn');
    game.step(1.2);
    game.tap('yesBtnNode');
    game.step(2.2);
    expect([fw.lsd.keyCount.value, find('keyLabel').text]).toEqual([2, '2']);
  });

  test('a figure that never arrives keeps nobody on the launch picture', async () => {
    const game = await home();
    const { source } = resources;
    resources.reset();
    resources.source = (path, answer) => path.includes('/figure/') || source(path, answer);
    shared.previousSceneIndex = 5;
    director.loadScene('quimbel_splash');
    leads(game, 'quimbel_splash');
    leads(game, 'quimbel_start');
    expect(game.shows('startBtn')).toBe(true);
  });

  test.each(['dialog', 'paper'])('under a panel that stands on the piece "%s" nothing can be tapped', async use => {
    const game = await home();
    director.scene!.add(instantiate({ use }));
    game.tap('startBtn');
    game.step(1);
    expect(director.sceneName).toBe('quimbel_start');
  });

  test.each([
    [1080, 2340, 'width', 240, false],
    [1080, 1920, 'height', 34, false],
    [768, 1024, 'height', 34, true],
  ])('a window of %i × %i is filled by its %s', async (width, height, fit, soundFromTop, isIpad) => {
    view.resize(width, height);
    await home();
    const top = view.height - find('colseAudio').worldBox().top;
    expect([view.fit, Math.round(top), shared.isIpad]).toEqual([fit, soundFromTop, isIpad]);
    expect([shared.screenWidth, shared.screenHeight]).toEqual([director.scene!.width, director.scene!.height]);
  });
});

describe('the backend', () => {
  /** What the server says to each path; `undefined` is no answer, `null` never ends. */
  type Says = Record<string, unknown>;
  const open = { shield_ip: { data: { is_enable: '1' } }, ads_list: { data: { list: [{ slot: 'icon' }] } } };
  const late: (() => void)[] = [];

  const homeWith = (says: Says, storage = {}) => {
    settings.api = 'https://backend.test/';
    late.length = 0;
    const request = ({ url }: Request, answer: (json?: unknown) => void) => {
      const said = says[url.slice(settings.api.length)];
      if (said !== null) late.push(() => answer(said));
    };
    return home({ machine: { request }, storage });
  };
  /** The answers that are due come, and the requests that follow from them. */
  const answers = () => {
    while (late.length) late.shift()!();
  };

  test.each<[string, Says, isAuditing: number, isRedbagPlayer: boolean | null]>([
    ['never answers', { shield_ip: null }, 0, null],
    ['cannot be reached', {}, 0, null],
    ['answers the first question alone', { ...open, info: undefined }, 1, false],
    ['answers with a list', { ...open, info: { data: [] } }, 1, false],
    ['answers with something else', { ...open, info: { error: 'x' } }, 0, null],
    ['answers with nonsense', { shield_ip: { data: 'x' }, info: { data: '@@' } }, 0, null],
    ['wants review mode', { ...open, info: { data: { isAuditing: '1' } } }, 1, false],
    ['marks red-bag players', { ...open, info: { data: { isAuditing: 0, redbag: 1 } } }, 0, true],
  ])('that %s keeps nobody from playing', async (_how, says, isAuditing, isRedbagPlayer) => {
    const game = await homeWith(says);
    answers();
    expect([shared.isAuditing, fw.lsd.isRedbagPlayer.value]).toEqual([isAuditing, isRedbagPlayer]);
    expect(shared.setLevelMap(0)).toBe(levelMaps.levelMap2[0]);
    game.tap('startBtn');
    leads(game, 'quimbel_game');
  });

  test('a configuration switches the scene that stands, key by key', async () => {
    const info = { data: btoa('{"isNewGameMode":"0","delayclose":1,"__proto__":{"hacked":1},"winbox":"false"}') };
    const game = await homeWith({ ...open, info });
    game.step(0.1);
    expect(game.shows('newGameBtn1')).toBe(true);
    const { bannerShowTime } = shared.lauchConfig;
    answers();
    expect([game.shows('newGameBtn1'), game.shows('house')]).toEqual([false, true]);
    expect([shared.closeBtnDelayShowTime, shared.getConditionByTag('winbox')]).toEqual([1.5, false]);
    expect(shared.lauchConfig.bannerShowTime).toBe(bannerShowTime);
    expect(({} as { hacked?: number }).hacked ?? shared.lauchConfig.hacked).toBeUndefined();
    expect(shared.getAdsInfo('icon')).toBeDefined();
  });

  test('buttons make room for a late one without a jump', async () => {
    const game = await homeWith({ ...open, info: { data: { isNewGameMode: 1 } } });
    shared.lauchConfig.isNewGameMode = 0;
    director.loadScene('quimbel_start');
    game.step(0.1);
    const { x } = find('getKeyBtn');
    answers();
    expect([find('getKeyBtn').x, find('newGameBtn1').opacity]).toEqual([x, 0]);
    game.step(0.5);
    expect(find('getKeyBtn').x).toBeGreaterThan(x + 50);
    expect(find('newGameBtn1').opacity).toBe(255);
  });

  test('an answer that comes when the player has gone on counts all the same', async () => {
    const game = await homeWith({ ...open, info: { data: { delayclose: 1, rewardVideoKey: 'unit' } } });
    game.tap('startBtn');
    leads(game, 'quimbel_game');
    const level = shared.actualLevel;
    answers();
    game.step(0.5);
    expect([shared.closeBtnDelayShowTime, shared.lauchConfig.rewardVideoKey]).toEqual([1.5, 'unit']);
    expect([director.sceneName, shared.actualLevel]).toEqual(['quimbel_game', level]);
  });
});

describe('who sees which button', () => {
  const optional =
    'guankaBtn getKeyBtn newGameBtn1 newGameBtn2 easterEggUIBtn commentBtn complaintBtn rankBtn rewardBtn cashBtn redbagNode qttCoinTitle qttCoinBtn qttServiceBtn trillBtn douyinLiteHelpfulBtn'.split(
      ' ',
    );
  const themes = ['newGameBtn1', 'newGameBtn2', 'easterEggUIBtn'];
  const host = (name: string, appName = '') => [name, { getSystemInfoSync: () => ({ appName }) }] as const;

  test.each<
    [string, { platform?: string; host?: readonly [string, object]; record?: Record<string, unknown> }, string[]]
  >([
    ['a browser', {}, ['guankaBtn', 'getKeyBtn', 'commentBtn', ...themes]],
    [
      'a red-bag player in WeChat',
      { host: host('wx'), record: { isRedbagPlayer: true } },
      ['rankBtn', 'rewardBtn', 'cashBtn', 'redbagNode', 'commentBtn', ...themes],
    ],
    [
      'the QTT app',
      { platform: 'APPLINK_QTT', record: { isRedbagPlayer: true } },
      ['guankaBtn', 'getKeyBtn', 'commentBtn', 'qttCoinTitle', 'qttCoinBtn', 'qttServiceBtn', ...themes],
    ],
    ['Douyin', { host: host('tt', 'Douyin') }, ['guankaBtn', 'commentBtn', 'trillBtn', ...themes]],
    [
      'Douyin Lite',
      { host: host('tt', 'douyin_lite') },
      ['guankaBtn', 'commentBtn', 'douyinLiteHelpfulBtn', ...themes],
    ],
  ])('%s', async (_who, { platform, host: global, record = {} }, shown) => {
    if (platform) settings.platform = platform;
    if (global) vi.stubGlobal(...(global as [string, object]));
    const game = await home({ storage: stored(record) });
    expect(optional.filter(name => game.shows(name)).sort()).toEqual([...shown].sort());
    // How far it is to the next title is for those who choose their levels.
    expect(game.shows('LvTipWordLabel')).toBe(shown.includes('guankaBtn'));
  });
});

test('Douyin players who come by the icon on the desktop find a key', async () => {
  const getLaunchOptionsSync = () => ({ scene: 1023 });
  vi.stubGlobal('tt', { getSystemInfoSync: () => ({ appName: 'Douyin' }), getLaunchOptionsSync });
  const game = await home();
  game.step(2.1);
  expect([fw.lsd.keyCount.value, find('keyLabel').text]).toEqual([2, '2']);
});

test('one thing calls at a time: the new house, then the classmate', async () => {
  const earned = {
    clearLv: cleared(13),
    growthLineRoomWaitingForGetArr: [8],
    growthLineStudentWaitingForGetArr: [{ studentId: 7, lv: 13 }],
  };
  const game = await home({ storage: stored(earned) });
  const calls = () => ['m_imgFinger', 'imgJiantou'].filter(name => game.shows(name));
  expect(calls()).toEqual(['m_imgFinger']);
  game.tap('m_btnUpgrade');
  game.step(1.1);
  expect(calls()).toEqual(['imgJiantou']);
});

test('more games, where the host has them, are offered in the column', async () => {
  settings.platform = 'OPPO_GAME';
  settings.adUnits = { ...settings.adUnits, portal: 'unit' };
  const qg = {
    createGamePortalAd: () => {},
    hasShortcutInstalled: ({ success }: { success(is: boolean): void }) => success(true),
  };
  vi.stubGlobal('qg', qg);
  await home();
  const button = find('moreGameBtnNode');
  const column = find('sideNode').children.filter(each => each.active);
  const above = column[column.indexOf(button) - 1];
  expect(above.x).toBe(button.x);
  expect(above.worldBox().bottom).toBeGreaterThan(button.worldBox().top);
});

test('the balance follows the coins that are earned', async () => {
  settings.platform = 'APPLINK_QTT';
  const game = await home();
  vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation((_type, done) => done?.(1));
  const [bubble] = find('qttCoinRoot').children;
  touches.end(touches.start(bubble.worldBox().center));
  game.step(0.1);
  expect([find('qttCoinCountlb').text, bubble.active]).toEqual(['30', false]);
});

describe('the newest theme mode', () => {
  const { announcedAfter, opened, entered } = themeModes[newest];

  test('is offered for a video while it is locked, and entered afterwards', async () => {
    const game = await home();
    game.tap('newGameBtn1');
    game.step(0.5);
    expect(find('$unlockTips_lbl').text).toBe(`完成Pertolo${announcedAfter}关后解锁`);
    const watch = (answer: string) => {
      game.tap('$toUnlockBtn');
      game.step(1.2);
      game.tap(answer);
      game.step(0.5);
    };
    watch('noBtnNode');
    // No, not even the rest of it.
    game.tap('noBtnNode');
    game.step(0.3);
    expect([fw.lsd[opened].value, game.shows('$toUnlockBtn')]).toEqual([false, true]);
    watch('yesBtnNode');
    expect([fw.lsd[opened].value, game.shows('$toUnlockBtn')]).toEqual([true, false]);
    game.tap('newGameBtn1');
    leads(game, 'quimbel_game');
    expect([fw.cls.lvIndex.currentGameIndex, fw.lsd[entered].value]).toEqual([newest, true]);
  });

  test('closing the guide leaves the mode locked', async () => {
    const game = await home();
    game.tap('newGameBtn1');
    game.step(0.5);
    game.tap('$closeBtn');
    expect([fw.lsd[opened].value, game.shows('$toUnlockBtn')]).toEqual([false, false]);
  });
});

test('the first press of the egg button finds its egg, and the wall opens after it', async () => {
  const game = await home();
  game.tap('easterEggUIBtn');
  game.step(6);
  expect([fw.lsd.easterEggGetArr.value[5]?.unlock, game.shows('easterEggUINode')]).toEqual([0, false]);
  game.tap('m_btnClose');
  game.step(0.5);
  expect(game.shows('easterEggUINode')).toBe(true);
});

describe('the tools for developers', () => {
  // Each test has a console of its own.
  beforeEach(() => void Object.assign(logColletor, { listens: false }));

  /** The panel is fetched when it is wanted for the first time. */
  const panelOpens = (game: Game) => vi.waitFor(() => expect(game.shows('debugPanel')).toBe(true), 30_000);

  /** 2 is a tap on the area at the top, 1 a touch that leaves it. */
  function touch(game: Game, pattern: string): void {
    const { center } = find('testNode').worldBox();
    for (const kind of pattern) {
      touches.end(touches.start(center), kind === '1' ? center.plus(300) : center);
      game.step(0.05);
    }
  }

  const texts = () => [...find('debugPanel').all()].filter(n => n.isActiveInTree).map(n => n.text);

  test('open by their pattern and the touch after it, for the rest of the run', async () => {
    const game = await home();
    // The fourth touch is wrong and starts the count again; it is not the first of the next try.
    touch(game, '2222' + '2212212' + '2');
    expect(game.shows('debugNode')).toBe(false);
    touch(game, '1' + '22212212');
    expect(game.shows('debugNode')).toBe(false);
    touch(game, '1');
    expect(game.shows('debugNode')).toBe(true);
    await panelOpens(game);
    console.warn('told to', { whom: 'the console' });
    game.tap('tab日志');
    expect(texts()).toContain('told to {"whom":"the console"}');
    director.loadScene('quimbel_start');
    game.step(0.1);
    expect([game.shows('debugNode'), game.shows('debugPanel')]).toEqual([true, true]);
    await home();
    expect(game.shows('debugNode')).toBe(false);
  });

  test('show the running scene from its nodes down to single values', async () => {
    const game = await home();
    startDebug(true);
    await panelOpens(game);
    game.tap('tab场景');
    game.tap('nodeItem');
    game.tap('cpmItem');
    const [shown, hidden] = ['· startBtn', '· debugNode'].map(name => () => texts().some(text => text.endsWith(name)));
    expect([texts().includes('quimbel_start'), texts().includes('only1: true')]).toEqual([true, true]);
    expect([shown(), hidden()]).toEqual([true, false]);
    game.tap('showAll');
    expect([shown(), hidden(), texts().includes('only1: true')]).toEqual([true, true, true]);
  });

  test.each<[string, number | 'last' | undefined]>([
    ['', 1],
    ['12关', 12],
    ['abc', undefined],
    ['99999', 'last'],
  ])('a jump to "%s" leads to level %s', async (typed, wanted) => {
    const level = wanted === 'last' ? levelMaps.levelMap2.length : wanted;
    const game = await home({ storage: stored({ clearLv: cleared(3) }) });
    shared.debug = true;
    find('Canvas').find('debugNode')!.active = true;
    find('jumpLevelEditBox').get(EditBox)!.text = typed;
    game.tap('jumpLevelBtn');
    game.step(0.7);
    expect(director.sceneName).toBe(level ? 'quimbel_game' : 'quimbel_start');
    expect(fw.cls.lvIndex.currentLevel).toBe(level ?? 4);
    expect(Object.keys(fw.lsd.clearLv.value)).toHaveLength((level ?? 4) - 1);
  });

  test('"clear all" leaves nothing of the player and starts anew', async () => {
    const restart = vi.fn();
    const storage = memoryStore(stored({ clearLv: cleared(30), keyCount: 9 }));
    const game = await home({ storage, machine: { restart } });
    find('Canvas').find('debugNode')!.active = true;
    game.tap('clearAllBtn');
    game.step(2);
    expect(restart).toHaveBeenCalledOnce();
    expect([storage.read('lsd_clearLv'), storage.read('lsd_keyCount'), storage.read('playAllDay')]).toEqual([
      null,
      null,
      null,
    ]);
  });
});
