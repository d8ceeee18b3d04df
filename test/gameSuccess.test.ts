/** What comes between a solved level and the next one: one panel at most, chosen in a fixed order. */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  Button,
  bus,
  Component,
  device,
  director,
  instantiate,
  Mirror,
  resources,
  touches,
  view,
} from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { levelMaps } from '../script/common/levelMaps.ts';
import { kwibo_vut_Common as shared } from '../script/kwibo_vut_Common.ts';
import { type At, playAt, standIn } from './support/gameScene.ts';

const plain = { ...shared.lauchConfig };
const span = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i);

beforeEach(() => {
  // Whatever is built by now, every level number has a level here.
  const maps = { levelMap1: 400, levelMap2: 400, levelMap_newGame3: 9, levelMap_newGame4: 9, levelMap_newGame5: 20 };
  for (const [name, length] of Object.entries(maps))
    levelMaps[name as 'levelMap1'].splice(0, Number.POSITIVE_INFINITY, ...span(1, length));
});

afterEach(() => {
  vi.restoreAllMocks();
  view.resize(375, 667);
  Object.assign(shared.lauchConfig, plain);
});

const PANELS = [
  'newGameOpenNode',
  'kwibo_vut_promote',
  'kwibo_vut_growthLineRoomLevelShow',
  'kwibo_vut_growthLineStudentGetShow',
  'easterEggGetNode',
];

async function solveAt(at: At) {
  let told: string[] = [];
  const game = await playAt({
    ...at,
    before: () => {
      told = standIn(...PANELS);
    },
  });
  game.scene.treasurePanel.components.shift();
  game.scene.treasurePanel.addComponent(class treasure extends Component {});
  game.solve();
  if (game.scene.treasurePanel.active) told.push('treasure');
  if (game.scene.successUINode.active) told.push('cleared');
  return { game, told };
}

test.each<[string, At, string[]]>([
  ['an ordinary level', { level: 2 }, ['cleared']],
  ['a title', { level: 3 }, ['kwibo_vut_promote']],
  ['a title that was shown before', { level: 3, record: { unlockGrowthLineLv: { 3: 1 } } }, ['cleared']],
  ['a theme mode', { level: 6 }, ['newGameOpenNode open 3', 'newGameOpenNode']],
  ['a theme mode that was announced before', { level: 6, record: { hasShowNewGame: true } }, ['cleared']],
  ['a theme mode, where there are none', { level: 6, config: { isNewGameMode: 0 } }, ['cleared']],
  ['a room', { level: 8 }, ['kwibo_vut_growthLineRoomLevelShow', 'kwibo_vut_growthLineRoomLevelShow initData 1 true']],
  ['a room, played again', { level: 8, record: { clearLv: { 8: 1 } } }, ['cleared']],
  ['a chest', { level: 10 }, ['treasure']],
  ['a chest that was offered before', { level: 10, record: { getTreasureLevel: { 10: true } } }, ['cleared']],
  [
    'a student',
    { level: 13 },
    ['kwibo_vut_growthLineStudentGetShow', 'kwibo_vut_growthLineStudentGetShow initData 7 true'],
  ],
  ['a room without the growth line', { level: 8, config: { isGrowthLine: 0 } }, ['cleared']],
  [
    'a holiday student',
    { level: 8, mode: 5 },
    ['kwibo_vut_growthLineStudentGetShow', 'kwibo_vut_growthLineStudentGetShow initData 301 true'],
  ],
  ['the egg', { level: 250 }, ['easterEggGetNode', 'easterEggGetNode initData 7']],
])('%s brings %j', async (_what, at, expected) => {
  const { told } = await solveAt(at);
  expect(told).toEqual(expected);
});

test.each([
  [3, 'title2'],
  [8, 'room2'],
  [13, 'student7'],
])('what level %i brings has arrived before it is celebrated', async (level, figure) => {
  const game = await playAt({ level });
  game.step(1.5);
  expect(resources.peek(`kwibo_vut/prefab/figure/${figure}`)).toBeTruthy();
});

test('rooms and students wait in any case, and a mode that opens later is open from its announcement on', async () => {
  await solveAt({ level: 8, config: { isGrowthLine: 0 } });
  expect(fw.lsd.growthLineRoomWaitingForGetArr.value).toEqual([8]);
  await solveAt({ level: 36 });
  expect([fw.lsd.hasShowNewGame4.value, fw.lsd.hasOpenNewGame4.value]).toEqual([true, true]);
});

test('a panel that cannot be had is left out', async () => {
  const game = await playAt({ level: 8 });
  const { source } = resources;
  resources.source = (path, answer) =>
    path.endsWith('RoomLevelShow') ? answer(new Error('offline')) : source(path, answer);
  game.solve();
  expect([game.shows('nextBtnNode'), game.scene.shield.active]).toEqual([true, false]);
});

test('of two panels on their way the first to come leaves the second its shield', async () => {
  const { scene, step } = await playAt();
  const { source } = resources;
  const coming: (() => void)[] = [];
  resources.source = (path, answer) => {
    if (/growthRankUI|easterEggHintNode/.test(path)) coming.push(() => source(path, answer));
    else source(path, answer);
  };
  scene.onTitlesBtn();
  scene.onShowEasterEggHintNode('');
  const shields = coming.map(arrive => {
    arrive();
    step(0.1);
    return scene.shield.active;
  });
  expect(shields).toEqual([true, false]);
});

test('a panel that is slow to come holds up nobody for long, and what it celebrates is told the next time', async () => {
  const game = await playAt({ level: 3 });
  const { source } = resources;
  let arrive = () => {};
  resources.source = (path, answer) => {
    if (path.includes('promote')) arrive = () => source(path, answer);
    else source(path, answer);
  };
  game.solve();
  game.step(1);
  expect([game.shows('nextBtnNode'), game.scene.shield.active]).toEqual([true, false]);
  arrive();
  game.step(0.2);
  expect(game.shows('okBtn')).toBe(false);
  game.tap('replayBtn');
  game.step(0.1);
  game.solve();
  expect(game.shows('okBtn')).toBe(true);
});

test.each<[Record<string, unknown>, number, number, boolean]>([
  [{ fullScreenAd: 1 }, 1, 12, true],
  [{ fullScreenAd: 1 }, 1, 11, false],
  [{ fullScreenAd: 1 }, 1, 9, false],
  [{ fullScreenAd: 0 }, 1, 12, false],
  [{ fullScreenAd: 1, spaceWinFullScreenAd: 0 }, 1, 12, false],
  [{ fullScreenAd: 1, spaceWinFullScreenAdND: 5 }, 2, 12, false],
  [{ fullScreenAd: 1, spaceWinFullScreenAdND: 5 }, 2, 15, true],
])('with %j on day %i, level %i is followed by an advertisement: %s', async (config, day, level, shown) => {
  const game = await playAt({ level, config, machine: { now: () => new Date(2025, 0, 1) } });
  device.now = () => new Date(2025, 0, day);
  const ad = vi.spyOn(fw.sdk, 'showInsertAd').mockImplementation(() => {});
  game.solve();
  expect([ad.mock.calls.length === 1, game.scene.isPlayingInsert, game.shows('nextBtnNode')]).toEqual([
    shown,
    shown,
    true,
  ]);
});

test.each([
  [5, 844, false],
  [6, 844, true],
  [6, 667, false],
  [9, 844, true],
  [11, 844, false],
])('after level %i a new theme mode is recommended on a screen of 375 × %i: %s', async (level, height, shown) => {
  view.resize(375, height);
  const game = await playAt({ level, record: { hasShowNewGame: true }, config: { isGrowthLine: 0 } });
  game.solve();
  expect([game.shows('nextBtnNode'), game.shows('newGameTips')]).toEqual([true, shown]);
});

test('after level 22 whoever never signed in is invited to, once', async () => {
  const game = await playAt({ level: 22, config: { isGrowthLine: 0 } });
  game.solve();
  expect([game.shows('kwibo_vut_signInPanel'), fw.lsd.aotuShowSignIn.value]).toEqual([true, true]);
  director.scene!.find('taskNode')!.destroyChildren();
  game.tap('replayBtn');
  game.step(0.1);
  game.solve();
  expect([game.shows('nextBtnNode'), game.shows('kwibo_vut_signInPanel')]).toEqual([true, false]);
});

test.each<[Record<string, unknown>, number, string, Record<string, unknown>?]>([
  [{}, 7, '再过1关就能搬新家'],
  [{ isGrowthLine: 0 }, 7, '再过3关就有宝箱'],
  [{}, 9, '再过1关就有宝箱'],
  [{ winbox: 0 }, 9, '再过3关，有道难题等着你'],
  [{}, 9, '再过3关，有道难题等着你', { getTreasureLevel: { 10: true } }],
])('with %j level %i promises "%s"', async (config, level, promise, record) => {
  const game = await playAt({ level, config, record });
  game.solve();
  expect(shared.getLvForeshow()).toBe(promise);
});

test('both buttons of the recommendation lead into the new theme mode', async () => {
  view.resize(390, 844);
  for (const button of ['newGameBtn1', 'newGameBtn2']) {
    const game = await playAt({ level: 7, record: { hasShowNewGame: true }, config: { isGrowthLine: 0 } });
    game.solve();
    game.tap(button);
    game.step(1);
    expect([director.sceneName, fw.cls.lvIndex.currentGameIndex]).toEqual(['quimbel_game', 3]);
  }
});

test('a level counts from the moment in which it is solved, and what it earns waits', async () => {
  await playAt({ level: 8 });
  bus.emit('game_success1');
  expect([fw.lsd.clearLv.value, fw.lsd.growthLineRoomWaitingForGetArr.value]).toEqual([{ 8: 1 }, [8]]);
});

test('with "next" comes the key that was ticked, or once per run the chest', async () => {
  const game = await playAt({
    level: 31,
    record: { firstTimeToPlay: false },
    config: { videoSelect: 1, isGrowthLine: 0 },
  });
  const video = vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation((_type, done) => done?.(1));
  game.solve();
  expect(game.scene.node.need('selectRoot').x).toBe(game.scene.node.need('nextBtnNode').x);
  game.tap('nextBtnNode');
  expect([video.mock.calls.length, fw.lsd.keyCount.value]).toEqual([1, 2]);
  for (const comes of [true, false]) {
    game.step(2);
    game.solve();
    game.tap('nextBtnNode');
    game.step(0.2);
    expect(game.scene.treasurePanel.active).toBe(false);
    game.step(0.2);
    expect(game.scene.treasurePanel.active).toBe(comes);
    game.scene.treasurePanel.active = false;
  }
  expect(video).toHaveBeenCalledTimes(1);
});

test('the solved level plays its ending to the last word in a photo, and leaves it with the next level', async () => {
  const game = await playAt({ level: 3, config: { isGrowthLine: 0 } });
  const { levelNode, successUINode } = game.scene;
  const part = (name: string) => levelNode.find(name);
  game.tap('btn4');
  game.step(2.5);
  expect([game.shows('nextBtnNode'), successUINode.find('stage')!.get(Mirror)!.of]).toEqual([true, levelNode]);
  game.step(6);
  expect([part('says')?.isActiveInTree, part('title')!.opacity, part('right')!.opacity]).toEqual([true, 0, 0]);
  game.tap('nextBtnNode');
  game.step(0.2);
  expect([game.levels(), part('says'), part('title')!.opacity]).toEqual([['kwibo_vut_level4'], undefined, 255]);
});

test('what was said with the phone upside down stands upright in the photo; a kangaroo jumps into one that was skipped', async () => {
  const game = await playAt({ record: { keyCount: 2 } });
  game.scene.levelNode.children[0].add(instantiate({ name: 'words', text: '放我下来！', angle: 180 }));
  game.tap('skipBtn');
  game.step(0.5);
  game.tap('payBtn');
  game.step(0.1);
  expect([Math.abs(director.scene!.find('turned')!.angle), game.shows('leaper')]).toEqual([180, true]);
  game.tap('replayBtn');
  game.step(0.1);
  game.solve();
  expect([Math.abs(director.scene!.find('turned')!.angle), game.shows('leaper')]).toEqual([0, false]);
});

test('a finger that rests on a button while the level gets solved does not press it', async () => {
  const game = await playAt({ record: { keyCount: 2 } });
  const finger = touches.start(game.help.tipBtn.worldBox().center);
  game.solve();
  touches.end(finger);
  game.step(0.1);
  expect([game.help.tipUINode.active, fw.lsd.keyCount.value]).toEqual([false, 2]);
});

test.each([
  [44, 0],
  [45, 1],
])('"next" after level %i asks %i times for the motion sensors', async (level, times) => {
  const askForMotion = vi.fn();
  const game = await playAt({ level, machine: { askForMotion }, config: { isGrowthLine: 0 } });
  game.solve();
  game.tap('nextBtnNode');
  expect(askForMotion).toHaveBeenCalledTimes(times);
});

test('where the banner of a host stands, the level-cleared panel has no button', async () => {
  const { game } = await solveAt({ level: 2 });
  const banner = shared.sceneMgr.bannerNode.worldBox();
  const buttons = [...game.scene.successUINode.all()].filter(node => node.isActiveInTree && node.get(Button));
  expect(buttons.filter(node => node.worldBox().overlaps(banner)).map(node => node.name)).toEqual([]);
});

test.each([
  [375, 667],
  [390, 844],
  [768, 1024],
])('at %i x %i the party lies neither under the bar nor over a button', async (width, height) => {
  view.resize(width, height);
  // A line praises the first level, a picture the fifth.
  for (const level of [1, 5]) {
    const game = await playAt({ level });
    game.solve();
    game.step(1.5);
    const part = (name: string) => game.scene.node.need(name);
    expect(part('imgCrown').worldBox().top).toBeLessThanOrEqual(part('topBar').worldBox().bottom);
    const party = [part('photo').children[0], ...['praise', 'foreshow', 'completeNode'].map(part)];
    const buttons = [...game.scene.successUINode.all()].filter(node => node.isActiveInTree && node.get(Button));
    const covered = buttons.filter(node => party.some(each => each.worldBox().overlaps(node.worldBox())));
    expect(covered.map(node => node.name)).toEqual([]);
  }
});

/** What is asked for banners from now on. */
function banners(): string[] {
  const asked: string[] = [];
  for (const name of ['showBannerAd', 'hideBannerAd'] as const)
    vi.spyOn(fw.sdk, name).mockImplementation(() => void asked.push(name));
  return asked;
}

test('the banner makes room for the egg wall, and comes back after it', async () => {
  const { game } = await solveAt({ level: 2 });
  game.step(1);
  const asked = banners();
  for (let i = 0; i < 2; i++) {
    game.tap('easterEggUIBtn');
    game.step(1);
    game.tap('m_btnClose');
    game.step(0.4);
  }
  expect(asked).toEqual(['hideBannerAd', 'showBannerAd', 'hideBannerAd', 'showBannerAd']);
});

test('the page with a banner has taken it away before the next one shows its own', async () => {
  const game = await playAt({ level: 210, levels: [210] });
  const asked = banners();
  game.scene.init();
  game.step(0.5);
  expect(asked).toEqual(['hideBannerAd', 'showBannerAd']);
});

test('the crown hides an egg behind two taps', async () => {
  const game = await playAt({ before: () => standIn('easterEggGetNode') });
  const egg = vi.spyOn(shared, 'getEasterEggById');
  game.solve();
  game.step(1);
  game.tap('imgCrown');
  expect(egg).not.toHaveBeenCalled();
  game.tap('imgCrown');
  expect(egg).toHaveBeenCalledWith('3');
});
