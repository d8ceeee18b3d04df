/** Hints and answers as a player buys them, from within a level. */
import { afterEach, expect, test, vi } from 'vitest';
import { bus, Label, type Node, resources, Sprite } from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { levelMaps } from '../script/common/levelMaps.ts';
import { levelPath, levels } from '../script/common/levels.ts';
import { kwibo_vut_Common as shared } from '../script/kwibo_vut_Common.ts';
import { inLines } from '../script/ui/base/inLines.ts';
import { readTemplate } from '../tools/host.ts';
import { type Playing, playAt } from './support/gameScene.ts';

afterEach(() => {
  vi.restoreAllMocks();
});

const TEXT_LEVEL = 15;
const PICTURE_LEVEL = 5;
const { hint = '', answer = '' } = readTemplate(levelPath(TEXT_LEVEL));

const textOf = (node?: Node) => node?.getAll(Label)[0].text.replaceAll('\n', '');
const seen = ({ help, shows }: Playing) => {
  const panel = help.tipUINode;
  return {
    keys: fw.lsd.keyCount.value,
    tips: [textOf(panel.find('$tipText1_lbl')), textOf(panel.find('$tipText2_lbl'))].filter(Boolean),
    took: shows('$keyMinusNode') ? 1 : 0,
    offers: ['$useKeyBtn', '$canNoUseKeyBtn', '$videoGetBtn'].filter(shows),
  };
};

/** The stand-in for a video, watched to its end. */
function watch(game: Playing): void {
  game.step(1.1);
  game.tap('yesBtnNode');
  game.step(0.3);
}

function close(game: Playing): void {
  game.step(0.4);
  game.tap('$closeBtn');
  expect(game.help.tipUINode.active).toBe(false);
}

test('hint and answer cost a key each, once for ever; without keys the answer costs a video', async () => {
  const game = await playAt({ level: TEXT_LEVEL, record: { keyCount: 1 } });
  game.tap('tipBtn');
  expect(seen(game)).toEqual({ keys: 0, tips: [hint], took: 1, offers: ['$canNoUseKeyBtn', '$videoGetBtn'] });
  expect(textOf(game.help.tipUINode.find('$remainKey_lbl'))).toBe('当前共有0把钥匙');
  game.tap('$canNoUseKeyBtn');
  expect(textOf(shared.sceneMgr.tipsUI)).toBe('剩余钥匙不足');
  close(game);

  shared.setKeyCount(5);
  game.step(0.1);
  game.tap('tipBtn');
  const all = { keys: 4, tips: [hint, answer], offers: [] };
  expect(seen(game)).toEqual({ ...all, took: 1 });
  close(game);
  shared.setKeyCount(-4);
  game.step(0.1);
  game.tap('tipBtn');
  expect(seen(game)).toEqual({ ...all, keys: 0, took: 0 });
  close(game);
  game.tap('restartBtn');
  game.step(0.1);
  expect(game.levels()).toEqual([`kwibo_vut_level${TEXT_LEVEL}`]);
});

test.each([
  ['$useKeyBtn', 2],
  ['$videoGetBtn', 3],
])('the open panel reveals the answer by %s', async (button, keys) => {
  const game = await playAt({ level: TEXT_LEVEL, record: { keyCount: 4 } });
  game.tap('tipBtn');
  game.step(0.3);
  game.tap(button);
  if (button === '$videoGetBtn') watch(game);
  expect(seen(game)).toEqual({ keys, tips: [hint, answer], took: 1, offers: [] });
});

test('opened for a video, the panel takes no keys and goes one step at a time', async () => {
  const game = await playAt({ level: TEXT_LEVEL, record: { keyCount: 0 } });
  game.tap('tipBtn');
  watch(game);
  expect(seen(game)).toEqual({ keys: 0, tips: [hint], took: 0, offers: ['$canNoUseKeyBtn', '$videoGetBtn'] });
  expect([game.shows('$titleAnswer'), game.shows('$titleTips')]).toEqual([true, false]);
  close(game);
  game.tap('getAnswerBtn');
  watch(game);
  expect(seen(game)).toEqual({ keys: 0, tips: [hint, answer], took: 0, offers: [] });
});

test('whoever has read a hint finds on the stage what it speaks of', async () => {
  const game = await playAt({ level: levelMaps.levelMap2.indexOf(307) + 1, record: { keyCount: 1 } });
  const shine = game.scene.levelNode.find('shine')!;
  game.tap('tipBtn');
  expect(shine.active).toBe(false);
  close(game);
  game.step(1);
  expect(shine.active).toBe(true);
});

test('a drawn answer tells everything for one key', async () => {
  const game = await playAt({ level: PICTURE_LEVEL, record: { keyCount: 3 } });
  for (const took of [1, 0, 0]) {
    game.tap('tipBtn');
    game.step(0.1);
    const { children } = game.help.tipUINode.find('$tipIconNode')!;
    expect(children.map(picture => [picture.scale, picture.getAll(Sprite).length > 0])).toEqual([[0.8, true]]);
    expect([fw.lsd.keyCount.value, seen(game).took]).toEqual([2, took]);
    expect(game.shows('$multyTipsContent')).toBe(false);
    close(game);
  }
});

test('a level that did not load sells nothing', async () => {
  const game = await playAt({ level: 1, record: { keyCount: 3 } });
  resources.source = (_path, tell) => tell(new Error('offline'));
  fw.cls.lvIndex.jumpToLv(TEXT_LEVEL);
  bus.emit('game_initLevel');
  game.step(0.1);
  game.tap('tipBtn');
  expect([fw.lsd.keyCount.value, fw.lsd.unlockTips1Lv.value, game.help.tipUINode.active]).toEqual([3, {}, false]);
});

test('three wrong answers bring an offer, which leads to the hint for a video', async () => {
  let now = 0;
  const game = await playAt({ level: TEXT_LEVEL, record: { keyCount: 0 }, machine: { now: () => new Date(now) } });
  for (let i = 0; i < 3; i++) {
    now += 2000;
    game.scene.checkShowTipsGuidPanel();
  }
  game.step(0.6);
  game.tap('$openBtn');
  game.step(1.1);
  game.tap('noBtnNode');
  game.step(0.5);
  game.tap('noBtnNode');
  game.step(0.3);
  expect([game.shows('$openBtn'), game.help.tipUINode.active]).toEqual([true, false]);
  game.tap('$openBtn');
  watch(game);
  expect([game.shows('$openBtn'), seen(game).tips, fw.lsd.keyCount.value]).toEqual([false, [hint], 0]);
});

test('texts break where one would draw breath, and never before a comma or after a quotation mark', () => {
  expect(inLines('挪开苹果，点下面的青苹果', 11)).toBe('挪开苹果，\n点下面的青苹果');
  expect(inLines('苹果可以挪开', 11)).toBe('苹果可以挪开');
  expect(inLines('青苹果：它坐了我一上午，我脸都绿了！', 10.2)).toContain('一上午');
  for (const text of [...levels.map(design => readTemplate(levelPath(design)).answer!), '他说：“', '啊'.repeat(30)]) {
    const lines = inLines(text, 8);
    expect(lines.replaceAll('\n', '')).toBe(text);
    expect(lines).not.toMatch(/\n[，。：”]|“\n/);
  }
});
