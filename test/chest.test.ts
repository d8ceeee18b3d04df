/** The treasure chest: tapped open against the clock, claimed for a video or left, and harmless over a new level. */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { device, director, loop, type Node, resources, touches } from '../engine/index.ts';
import { fw, Platform } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { levelMaps } from '../script/common/levelMaps.ts';
import { kwibo_vut_Common as shared } from '../script/kwibo_vut_Common.ts';
import { type At, playAt } from './support/gameScene.ts';

const mainLine = [...levelMaps.levelMap2];
const find = (name: string, hidden = false) =>
  [...director.world.all()].find(n => n.name === name && (hidden || n.isActiveInTree)) as Node;

beforeEach(() => {
  levelMaps.levelMap2.splice(0, Number.POSITIVE_INFINITY, ...Array.from({ length: 400 }, () => 1));
});

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  levelMaps.levelMap2.splice(0, Number.POSITIVE_INFINITY, ...mainLine);
});

/** A chest has just come after a solved level. */
async function win({ level = 10, ...at }: At = {}) {
  const game = await playAt({ level, ...at });
  game.solve();
  return game;
}

/** Seconds until the chest is open. */
function opensAfter(game: { step(seconds: number): void; shows(name: string): boolean }): number {
  let seconds = 0;
  for (; !game.shows('m_btnClose') && seconds < 9; seconds += 0.1) game.step(0.1);
  return seconds;
}

test('nobody has to tap: it opens when the time is over', async () => {
  const game = await win();
  expect(opensAfter(game)).toBeCloseTo(5, 0);
});

test('quick taps open it sooner, but not while it lands', async () => {
  const game = await win();
  for (let i = 0; i < 6; i++) game.tap('clickBtn');
  game.step(1);
  expect(find('time').text).not.toBe('0.00s');
  for (let i = 0; i < 6; i++) game.tap('clickBtn');
  expect(opensAfter(game)).toBeLessThan(1.2);
});

test.each<[number, string, number]>([
  [0, 'clickBtn', 0],
  [0, 'chest', 0],
  [1, 'clickBtn', 1],
])('with "winboxBtn" %i, whoever goes on tapping the %s like mad starts %i videos', async (winboxBtn, name, videos) => {
  const game = await win({ config: { winboxBtn } });
  const video = vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation(() => {});
  const place = find(name).worldBox().center;
  for (let t = 0; t < 7; t += 0.15) {
    touches.end(touches.start(place));
    game.step(0.15);
  }
  expect([video.mock.calls.length > 0, game.shows('videoBtn')]).toEqual([videos > 0, true]);
});

test('a chest counts as offered once it was closed, so that one in a tab that is closed comes again', async () => {
  const game = await win();
  opensAfter(game);
  expect(fw.lsd.getTreasureLevel.value).toEqual({});
  game.tap('m_btnClose');
  expect(fw.lsd.getTreasureLevel.value).toEqual({ 10: true });
});

test.each([
  [1, true],
  [2, false],
])('going to the background opens a chest of kind %i on QQ: %s', async (winboxtype, opens) => {
  const heard = new Set<() => void>();
  vi.stubGlobal('qq', {
    onHide: (hide: () => void) => heard.add(hide),
    offHide: (hide: () => void) => heard.delete(hide),
  });
  const game = await win({
    config: { winboxtype },
    before: () => {
      fw.pf = Platform.QQ_MINI;
    },
  });
  const hide = () => {
    for (const each of heard) each();
  };
  hide();
  game.step(1.1);
  expect(game.shows('m_btnClose')).toBe(false);
  hide();
  game.step(1.2);
  expect(game.shows('m_btnClose')).toBe(opens);
  game.tap(opens ? 'm_btnClose' : '$closeBtn');
  expect(heard.size).toBe(0);
});

test.each([
  [1, 'clickBtn'],
  ['1', 'clickBtn'],
  [3, 'clickBtn'],
  ['surprise', 'clickBtn'],
  [null, 'clickBtn'],
  [2, '$togetBtn'],
  ['2', '$togetBtn'],
])('with %j as its kind the player finds "%s", and a way out', async (winboxtype, button) => {
  const game = await win({ config: { winboxtype } });
  expect([game.shows('clickBtn'), game.shows('$togetBtn')]).toEqual([button === 'clickBtn', button !== 'clickBtn']);
  expect(fw.lsd.clearLv.value[10]).toBe(1);
  if (button === 'clickBtn') opensAfter(game);
  game.tap(button === 'clickBtn' ? 'm_btnClose' : '$closeBtn');
  expect([game.scene.treasurePanel.active, game.shows('nextBtnNode')]).toEqual([false, true]);
});

test.each([1, 2])('of kind %i over a new level it records nothing, and leads nowhere', async winboxtype => {
  const game = await playAt({ level: 4, config: { winboxtype } });
  game.scene.treasurePanel.active = true;
  game.step(6);
  game.tap(winboxtype === 1 ? 'm_btnClose' : '$closeBtn');
  expect([fw.lsd.clearLv.value, game.shows('nextBtnNode'), game.scene.successState]).toEqual([{}, false, 0]);
});

test.each([
  [0.4, 1],
  [0.6, 2],
])('a draw of %d holds %i keys, for a video that is watched to its end', async (draw, keys) => {
  const game = await win({ machine: { random: () => draw } });
  let now = 1e12;
  device.now = () => new Date(now);
  const video = vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation((_type, done) => done?.(0));
  const claim = () => {
    game.tap('videoBtn');
    game.step(0.6);
  };
  opensAfter(game);
  game.step(1);
  expect(find('energy').text).toBe(`x ${keys}`);
  claim();
  claim();
  expect([video.mock.calls.length, game.shows('videoBtn'), fw.lsd.keyCount.value]).toEqual([1, true, 1]);
  now += 3000;
  video.mockImplementation((_type, done) => done?.(1));
  claim();
  expect([game.shows('videoBtn'), fw.lsd.keyCount.value, game.shows('nextBtnNode')]).toEqual([false, 1 + keys, true]);
});

test('the line of the open chest starts the video, and gives way to the button that gives up', async () => {
  const game = await win({ config: { winboxtype: 2 } });
  const video = vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation((_type, done) => done?.(0));
  game.tap('$labelBtn');
  game.step(0.6);
  expect([video.mock.calls.length, game.shows('$togetBtn'), game.shows('$giveUpBtn')]).toEqual([1, false, true]);
  game.tap('$giveUpBtn');
  expect(game.shows('nextBtnNode')).toBe(true);
});

test.each([
  [10, false],
  [20, false],
  [30, true],
  [40, false],
  [50, true],
])('after level %i the player is asked whether to give up: %s, on a slow network too', async (level, asks) => {
  const game = await playAt({ level });
  const { source } = resources;
  resources.source = (path, answer) => void loop.after(1, () => source(path, answer));
  game.solve();
  opensAfter(game);
  game.tap('m_btnClose');
  game.step(0.5);
  expect(game.shows('yesBtnNode')).toBe(asks);
  if (!asks) return;
  const video = vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation(() => {});
  game.tap('yesBtnNode');
  game.step(0.6);
  expect(video).toHaveBeenCalledOnce();
  game.tap('m_btnClose');
  expect([game.shows('yesBtnNode'), game.shows('nextBtnNode')]).toEqual([false, true]);
});

test('a film that pays while the player is still asked leaves nothing to claim, nor for the next chest', async () => {
  let now = Date.now();
  const game = await win({ level: 30, machine: { now: () => new Date(now) } });
  const video = vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation(() => {});
  opensAfter(game);
  game.tap('videoBtn');
  game.step(0.6);
  game.tap('m_btnClose');
  game.step(0.5);
  video.mock.lastCall![1]!(1);
  now += 10_000;
  game.tap('yesBtnNode');
  game.scene.treasurePanel.active = true;
  game.step(1);
  expect(video).toHaveBeenCalledOnce();
});

test.each([
  [0, 1],
  [0.5, 1],
  [1, 2],
  [1.5, 3],
])('friends who add %d make it at least %i keys on Douyin Lite', async (keyAddition, keys) => {
  vi.stubGlobal('tt', { getSystemInfoSync: () => ({ appName: 'douyin_lite' }) });
  const game = await win({
    machine: { random: () => 0 },
    before: () => {
      vi.spyOn(fw.cls.douyinLiteGold, 'keyAddition', 'get').mockReturnValue(keyAddition);
    },
  });
  opensAfter(game);
  expect([find('energy').text, find('keyAddTion_lbl').text]).toEqual([`x ${keys}`, `奖励加成${100 * keyAddition}%`]);
});
