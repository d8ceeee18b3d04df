/** Fingers that must be held together, and friends who are called in vain. */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { bus, type Component, type Node } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { openLevel } from '../support/level.ts';

beforeEach(() => void vi.spyOn(console, 'log').mockImplementation(() => {}));
afterEach(() => void vi.restoreAllMocks());

const cups = ['hold btn1', 'hold btn2', 'hold btn3'];

test('the die is caught when the cups stand still, not before, and no cup is wrong after that', async () => {
  const { level, step, ...player } = await openLevel<Component & { griddleNode: Node }>(177);
  step(6);
  player.do(...cups);
  step(3);
  expect(player.times('game_success1')).toEqual([]);
  player.do('lift', 'wait 3', 'hold btn1', 'hold btn3', 'wait 1');
  expect(player.times('game_success1')).toEqual([]);
  expect(level.griddleNode.active).toBe(false);
  player.do('hold btn2', 'wait 0.1', 'lift', 'wait 4');
  expect(level.griddleNode.active).toBe(true);
  expect(player.times('game_success2')).toHaveLength(1);
  expect(player.clips.slice(player.clips.indexOf('kwibo_vut_right'))).not.toContain('kwibo_vut_error');
});

test('a single finger tears no tissue, and two tear it only outwards', async () => {
  const { times, ...player } = await openLevel(171);
  player.do('hold btn1', 'move btn1 by 80,0', 'hold btn2', 'wait 1', 'move btn1 by -40,0', 'move btn2 by 40,0');
  expect(times('game_success1')).toEqual([]);
  player.do('move btn2 by -10,0', 'wait 1');
  expect(times('game_success1')).toHaveLength(1);
});

test.each([
  { design: 89, gesture: 'drag guidepost by -600,0', says: [] },
  { design: 171, gesture: 'tap btn1', says: ['戳破也是一张！'] },
])('level $design does not take a finger that leaves for one that stays', async ({ design, gesture, says }) => {
  const { level, ...player } = await openLevel(design);
  player.do(gesture);
  expect(level.node.children.filter(n => n.name === 'says').map(n => n.child('words')!.text)).toEqual(says);
});

test.each([
  { design: 119, button: 'invite' },
  { design: 136, button: 'invite' },
  { design: 153, button: 'shareBtn' },
  { design: 170, button: 'invite' },
])('level $design says that a friend is coming only when one was called', async ({ design, button }) => {
  let shares = false;
  const { level, step, ...player } = await openLevel<Component & { tipNode: Node }>(design, {
    share: (_what, answer) => answer(shares),
  });
  const shows = () => level.tipNode.active && level.tipNode.opacity > 0;
  player.do(`tap ${button}`);
  step(1);
  expect(shows()).toBe(false);
  shares = true;
  player.do(`tap ${button}`);
  step(1);
  expect(shows()).toBe(true);
  step(3);
  expect(shows()).toBe(false);
  bus.emit('share1');
  step(1);
  expect(shows()).toBe(true);
  expect(player.times('game_success1')).toEqual([]);
});

test.each([
  { design: 152, told: [] },
  { design: 173, told: ['分享成功'] },
])('level $design hears of a share that an app has begun', async ({ design, told }) => {
  const toasts: string[] = [];
  const { sceneMgr } = kwibo_vut_Common;
  kwibo_vut_Common.sceneMgr = { showTipsUI: (text: string) => toasts.push(text) } as unknown as typeof sceneMgr;
  await openLevel(design);
  bus.emit('share0');
  bus.emit('share1');
  expect(toasts).toEqual(told);
  kwibo_vut_Common.sceneMgr = sceneMgr;
});
