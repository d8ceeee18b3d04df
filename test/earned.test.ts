/** What solved levels earn, as a player meets it: in the game scene, and later on the home scene. */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { device, director, loop, resources, touches, vec } from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { levelMaps } from '../script/common/levelMaps.ts';
import { levelPath } from '../script/common/levels.ts';
import { kwibo_vut_Common as shared } from '../script/kwibo_vut_Common.ts';
import { readTemplate } from '../tools/host.ts';
import { Player } from '../tools/play/player.ts';
import { find, type Game, startGame, strict } from './support/game.ts';
import { playAt } from './support/gameScene.ts';
import { cleared, stored } from './support/record.ts';

beforeEach(() => {
  strict();
});

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

/** Steps until it is so, as patient as a player. */
function until(game: Game, what: string, isSo: () => boolean): void {
  for (let t = 0; !isSo(); t += 0.1) {
    if (t > 12) throw new Error(`${what} does not come`);
    game.step(0.1);
  }
}

test('the first thirteen levels, played from an empty storage, bring what they earn in the fixed order', async () => {
  /** The panels, with what a player taps to go on. */
  const panels: Record<string, string> = {
    newGameOpenNode: 'm_btnClose',
    kwibo_vut_promote: 'okBtn',
    kwibo_vut_growthLineRoomLevelShow: 'm_btnClose',
    kwibo_vut_growthLineStudentGetShow: 'm_btnClose',
    treasurePanel: 'm_btnClose',
  };
  const shown = () => Object.keys(panels).filter(name => find(name));
  const game = await startGame({ until: 'quimbel_start' });
  const player = new Player(director.world);
  game.tap('m_imgEgg1');
  game.step(0.5);
  game.tap('startBtn');

  const earned: Record<number, string[]> = {};
  for (let level = 1; level <= 13; level++) {
    const design = levelMaps.levelMap2[level - 1];
    const name = `kwibo_vut_level${design}`;
    until(game, name, () => !!find(name));
    game.step(0.5);
    if (shown().length) {
      // Once in a run a chest comes with "next", over a level that nobody has solved yet.
      expect([level, shown(), fw.lsd.clearLv.value[level]]).toEqual([2, ['treasurePanel'], undefined]);
      until(game, 'the way out', () => game.shows(panels.treasurePanel));
      game.tap(panels.treasurePanel);
      expect(game.shows('nextBtnNode')).toBe(false);
    }
    player.root = find(name);
    for (const gesture of readTemplate(levelPath(design)).play!.right) player.do(gesture);
    until(game, 'anything', () => game.shows('nextBtnNode') || shown().length > 0);
    for (const panel of shown()) {
      earned[level] = [...(earned[level] ?? []), panel];
      expect(game.shows('nextBtnNode')).toBe(false);
      until(game, 'the way out', () => game.shows(panels[panel]));
      game.step(0.5);
      game.tap(panels[panel]);
    }
    until(game, 'the level-cleared panel', () => game.shows('nextBtnNode'));
    expect([shown(), fw.lsd.clearLv.value[level]]).toEqual([[], 1]);
    game.step(0.6);
    game.tap('nextBtnNode');
  }
  expect(earned).toEqual({
    3: ['kwibo_vut_promote'],
    6: ['newGameOpenNode'],
    8: ['kwibo_vut_growthLineRoomLevelShow'],
    10: ['treasurePanel'],
    13: ['kwibo_vut_growthLineStudentGetShow'],
  });
});

test('an egg whose panel does not load does not keep the player from going on', async () => {
  const game = await playAt({ level: 2 });
  const { source } = resources;
  resources.source = (path, answer) =>
    path.includes('easterEggGetNode') ? answer(new Error('offline')) : source(path, answer);
  const next = vi.fn();
  director.events.emit('kwibo_vut_onShowGetEasterEggUI', '7', next);
  game.step(0.1);
  expect([next.mock.calls.length, game.scene.shield.active]).toEqual([1, false]);
});

describe('houses', () => {
  const home = (record: Record<string, unknown>) =>
    startGame({ until: 'quimbel_start', storage: stored({ firstTimeToPlay: false, ...record }) });
  const plate = () => find('plate').child('label')!.text;

  test('are built one at a time, oldest first', async () => {
    const game = await home({ clearLv: cleared(25), growthLineRoomWaitingForGetArr: [8, 25] });
    game.step(0.5);
    const names = [plate()];
    while (game.shows('m_btnUpgrade') && names.length < 9) {
      game.tap('m_btnUpgrade');
      game.step(0.1);
      expect(game.shows('m_btnUpgrade')).toBe(false);
      game.step(2);
      names.push(plate());
    }
    expect([names, fw.lsd.growthLineRoomWaitingForGetArr.value]).toEqual([['茅草屋', '小瓦屋', '青瓦小宅'], []]);
  });

  test('can be looked at once they stand', async () => {
    const game = await home({ clearLv: cleared(8), growthLineRoomWaitingForGetArr: [8] });
    const toast = vi.spyOn(shared.sceneMgr, 'showTipsUI');
    const tapRow = (row: number) => {
      const { center } = find('contentNode').children[row].worldBox();
      touches.end(touches.start(center));
      game.step(0.5);
    };
    game.tap('house');
    game.step(0.5);
    tapRow(1);
    expect([toast.mock.lastCall, game.shows('m_imgRoom')]).toEqual([['未解锁等级'], false]);
    tapRow(0);
    expect([find('m_lbLevel').text, game.shows('m_btnHome'), game.shows('m_btnOK')]).toEqual(['Lv.1', false, true]);
    game.tap('m_btnOK');
    expect([game.shows('m_imgRoom'), game.shows('contentNode')]).toEqual([false, true]);
    game.tap('m_btnClose');
    expect(game.shows('contentNode')).toBe(false);
    // The list of titles stands in the same place.
    game.tap('LvTipWordLabel');
    game.step(0.5);
    expect(find('contentNode').children[1].child('titleLabel')!.text).toBe('Lv.2  乡村秀才');
  });

  test.each<[string, string, [number, number][], string[]]>([
    [
      'dragged a little',
      'house',
      [
        [30, 20],
        [20, 30],
      ],
      [],
    ],
    ['dragged aside', 'house', [[-51, 0]], ['1']],
    ['pulled down a little', 'roomNameBg', [[0, -20]], []],
    [
      'pulled straight down',
      'roomNameBg',
      [
        [0, -11],
        [0, -10],
      ],
      ['2'],
    ],
    [
      'pulled down by a finger that trembles',
      'roomNameBg',
      [
        [0.4, -7.3],
        [-0.7, -6.1],
        [1.2, -8.6],
      ],
      ['2'],
    ],
    ['pulled down aslant', 'roomNameBg', [[40, -60]], []],
    ['pushed up', 'roomNameBg', [[0, 60]], []],
  ])('%s, the %s moves by %j, frees %j and comes back', async (_how, name, moves, eggs) => {
    const game = await home({});
    const found = vi.spyOn(shared, 'getEasterEggById').mockImplementation(() => {});
    const handle = find(name);
    const place = handle.position;
    const finger = touches.start(handle.worldBox().center);
    let at = handle.worldBox().center;
    for (const [x, y] of moves) {
      at = at.plus(vec(x, y));
      touches.move(finger, at);
      game.step(1 / 60);
    }
    touches.end(finger, at);
    expect([found.mock.calls.map(([id]) => id), handle.position]).toEqual([eggs, place]);
    game.step(0.5);
    // Whatever the house was touched for, its list comes up.
    expect(game.shows('contentNode')).toBe(name === 'house');
  });

  test('after a level the green button leads home, with a key for the video that was ticked', async () => {
    const game = await playAt({ level: 8, record: { firstTimeToPlay: false }, config: { videoSelect: 1 } });
    const video = vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation((_type, done) => done?.(0));
    game.solve();
    game.step(0.5);
    expect([fw.lsd.clearLv.value[8], find('m_lbLevel').text]).toEqual([1, 'Lv.2']);
    game.tap('m_btnHome');
    game.step(3);
    expect([director.sceneName, fw.lsd.keyCount.value]).toEqual(['quimbel_game', 1]);
    video.mockImplementation((_type, done) => done?.(1));
    game.tap('m_btnHome');
    game.step(3);
    expect([director.sceneName, fw.lsd.keyCount.value, game.shows('m_btnUpgrade')]).toEqual(['quimbel_start', 2, true]);
  });

  test('who closes the panel after its video plays on, and is not sent home by the next house', async () => {
    const game = await playAt({ level: 8, record: { firstTimeToPlay: false }, config: { videoSelect: 1 } });
    const video = vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation((_type, done) => done?.(1));
    game.solve();
    game.step(0.5);
    game.tap('m_btnHome');
    game.step(0.5);
    game.tap('m_btnClose');
    game.step(1);
    fw.cls.lvIndex.jumpToLv(24);
    game.tap('nextBtnNode');
    game.step(2);
    game.solve();
    game.step(2);
    expect([director.sceneName, find('m_lbLevel').text]).toEqual(['quimbel_game', 'Lv.3']);
    // An impatient press after the film asks for no other one.
    video.mockImplementation((_type, done) => void loop.after(3, () => done?.(1)));
    game.tap('m_btnHome');
    game.step(3.1);
    game.tap('m_btnHome');
    game.step(1);
    expect([director.sceneName, video.mock.calls.length]).toEqual(['quimbel_start', 2]);
  });
});

describe('a shared recording', () => {
  test('can be had though the host tells of its file later', async () => {
    let written = (_film: { videoPath: string }) => {};
    const shareAppMessage = vi.fn(({ success }) => success());
    vi.stubGlobal('tt', {
      getSystemInfoSync: () => ({ appName: 'Douyin' }),
      getGameRecorderManager: () => ({
        start() {},
        onStop: (hear: typeof written) => {
          written = hear;
        },
        stop: () => loop.after(0.5, () => written({ videoPath: 'film' })),
      }),
      shareAppMessage,
    });
    const game = await playAt({ mode: 2 });
    game.solve();
    game.tap('$videoShareBtn');
    game.step(1);
    expect(shareAppMessage.mock.lastCall![0].extra).toEqual({ videoPath: 'film' });
    expect(fw.lsd.easterEggGetArr.value[8].count).toBe(1);
  });

  const solveWith = async (shares: number) => {
    const easterEggGetArr = { 8: { unlock: shares < 3 ? 0 : 1, count: shares } };
    const game = await playAt({
      mode: 2,
      record: { easterEggGetArr },
      before: () => {
        vi.spyOn(fw, 'hasScreenRecording', 'get').mockReturnValue(true);
        vi.spyOn(fw.cls.screenTap, 'checkReaward').mockReturnValue(true);
      },
    });
    game.solve();
    game.step(0.5);
    return game;
  };

  test.each([
    [2, '获得皮肤', 3, 1, ['8']],
    [1, '获得皮肤', 2, 1, []],
    [3, '获得钥匙', 3, 2, []],
  ])('after %i of them promises %s', async (before, promise, after, keys, eggs) => {
    const game = await solveWith(before);
    const hatched: string[] = [];
    director.events.on('kwibo_vut_onShowGetEasterEggUI', id => hatched.push(id));
    const share = vi.spyOn(fw.cls.screenTap, 'share').mockImplementation(done => done(0));
    expect(find('$tis_lbl').text).toBe(promise);
    game.tap('$videoShareBtn');
    expect([fw.lsd.keyCount.value, game.shows('$videoShareBtn')]).toEqual([1, true]);
    share.mockImplementation(done => done(1));
    game.tap('$videoShareBtn');
    expect([fw.lsd.easterEggGetArr.value[8].count, fw.lsd.keyCount.value, hatched]).toEqual([after, keys, eggs]);
    if (eggs.length) {
      // Who has hatched comes first.
      until(game, 'the way out', () => game.shows('m_btnClose'));
      game.tap('m_btnClose');
    }
    // The last level of a mode leads home instead of on.
    const leadsOn = () => game.shows('nextBtnNode') || game.shows('backBtnNode');
    expect(leadsOn()).toBe(false);
    game.tap('$okBtn');
    expect(leadsOn()).toBe(true);
  });
});

test.each<[string[], boolean, string | null]>([
  [['okBtn'], true, '3'],
  [['start5', 'start2', 'okBtn'], true, '3'],
  [['start5', 'okBtn'], false, '3'],
  [['start5', 'cancelBtn'], false, null],
])('stars: %j is thanked for: %s', async (taps, isThanked, stored) => {
  const game = await startGame({ until: 'quimbel_start', storage: { lsd_firstTimeToPlay: 'false' } });
  game.tap('commentBtn');
  game.step(0.6);
  for (const name of taps) game.tap(name);
  game.step(0.5);
  expect([game.shows('kuang2'), device.store.read('commentStar')]).toEqual([isThanked, stored]);
  game.step(2);
  expect(game.shows('startNode')).toBe(false);
});
