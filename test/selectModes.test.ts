import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { bus, director, type Node, touches, type Vec, vec } from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { levelMaps } from '../script/common/levelMaps.ts';
import { kwibo_vut_Common } from '../script/kwibo_vut_Common.ts';
import type { quimbel_level } from '../script/quimbel_level.ts';
import { openPanel } from '../script/ui/base/openPanel.ts';
import { type Game, startGame } from './support/game.ts';

let game: Game;
const maps = Object.entries(levelMaps).filter(([name]) => name.startsWith('levelMap_newGame')) as [string, number[]][];
const shipped = maps.map(([, map]) => [...map]);
const reports: string[] = [];
const inScene = (name: string) => [...director.scene!.all()].find(n => n.name === name);
const label = (button: string) => inScene(button)?.find('New Label')?.text;
const press = (at: Vec) => {
  touches.end(touches.start(at));
  game.step(0.5);
};
const shown = (node: Node, names: string[]) => names.filter(name => node.find(name)!.active);

async function start(storage: Record<string, unknown> = {}): Promise<void> {
  const texts = Object.entries({ lsd_firstTimeToPlay: false, ...storage }).map(([key, v]) => [key, JSON.stringify(v)]);
  game = await startGame({ storage: Object.fromEntries(texts), until: 'quimbel_start' });
  vi.spyOn(kwibo_vut_Common, 'sendUmEvent').mockImplementation(({ st3 }) => void reports.push(st3));
}

beforeEach(() => {
  // Every mode has two levels, but for the second, which has none.
  maps.forEach(([name, map]) => {
    map.splice(0, Number.POSITIVE_INFINITY, ...(name.endsWith('2') ? [] : [1, 2]));
  });
  reports.length = 0;
});

afterEach(() => {
  director.scene?.destroy();
  vi.restoreAllMocks();
  maps.forEach(([, map], i) => {
    map.splice(0, Number.POSITIVE_INFINITY, ...shipped[i]);
  });
});

test('the picker enters open modes, and shows what a locked one takes', async () => {
  await start({ lsd_clearLv_fakeMry: { 1: 1, 2: 1 } });
  openPanel('kwibo_vut/prefab/ui/kwibo_vut_moreGameSelect', director.scene);
  game.step(0.1);
  // They come one after another.
  expect(game.shows('$newGame1Btn') && !game.shows('$newGame6Btn')).toBe(true);
  game.step(0.5);
  expect([1, 2, 3, 4].map(mode => label(`$newGame${mode}Btn`))).toEqual(['已通关', '已通关', '新玩法', '新玩法']);

  game.tap('$newGame6Btn');
  game.step(0.5);
  expect(game.shows('$toUnlockBtn')).toBe(true);
  expect(fw.cls.lvIndex.currentGameIndex).toBe(0);
  vi.spyOn(kwibo_vut_Common, 'QQPlayLookVideo').mockImplementation((_type, done) => done?.(1));
  game.tap('$toUnlockBtn');
  expect(game.shows('$toUnlockBtn')).toBe(false);
  expect(shown(inScene('$newGame6Btn')!, ['lock'])).toEqual([]);
  game.tap('$newGame6Btn');
  game.step(0.5);
  expect([director.sceneName, fw.cls.lvIndex.currentGameIndex]).toEqual(['quimbel_game', 6]);
  expect(reports).toEqual(['圣诞关卡（未解锁）', '圣诞关卡（已解锁）']);
});

test('a tap beside the picker closes it, one on its box does not', async () => {
  await start();
  openPanel('kwibo_vut/prefab/ui/kwibo_vut_moreGameSelect', director.scene);
  game.step(0.6);
  game.tap('$frame');
  game.step(0.5);
  expect(game.shows('$frame')).toBe(true);
  press(vec(20, 20));
  expect(game.shows('$frame')).toBe(false);
});

test.each([
  { button: 'm_btnClose', mode: 0, cleared: true },
  { button: 'm_btnOpen', mode: 3, cleared: false },
])('a new mode is announced after its level; $button leads on', async ({ button, mode, cleared }) => {
  await start({ lsd_clearLv: { 1: 1, 2: 1, 3: 1, 4: 1, 5: 1 } });
  game.tap('startBtn');
  game.step(1);
  bus.emit('game_success1');
  bus.emit('game_success2');
  game.step(0.5);
  expect(inScene('modeName')?.text).toBe('老司机');
  expect(fw.lsd.clearLv.value[6]).toBe(1);
  expect(game.shows('successUI')).toBe(false);
  game.tap(button);
  expect(game.shows('successUI')).toBe(cleared);
  game.step(0.5);
  expect([director.sceneName, fw.cls.lvIndex.currentGameIndex]).toEqual(['quimbel_game', mode]);
  expect(game.shows('m_btnOpen')).toBe(false);
});

test('levels of theme modes side by side: cleared, next, locked; a locked mode asks to be opened', async () => {
  await start({ lsd_clearLv_newGame3: { 1: 1 } });
  director.loadScene('quimbel_level');
  game.step(0.5);
  const scene = director.scene!.components.find(c => 'showOtherMode' in c) as quimbel_level;
  scene.pages.node.active = false;
  scene.OtherModeRoot.active = true;
  scene.showOtherMode();
  const buttons = (title: string) => inScene(title)!.child('content1')!.children;
  const marks = ['#frame', '#light', '#completedMark'];
  expect(buttons('老司机').map(b => shown(b, marks))).toEqual([['#completedMark'], ['#light']]);
  expect(buttons('解救美人鱼').map(b => shown(b, marks))).toEqual([['#light'], ['#frame']]);

  press(buttons('一起爬山')[0].worldPosition);
  expect(game.shows('$toUnlockBtn')).toBe(true);
  game.tap('$closeBtn');
  press(buttons('老司机')[1].worldPosition);
  expect([director.sceneName, fw.cls.lvIndex.currentGameIndex, fw.cls.lvIndex.currentLevel]).toEqual([
    'quimbel_game',
    3,
    2,
  ]);
});
