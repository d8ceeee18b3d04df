/** Rules of the drive levels that their own solutions do not show: the crash, and when a trick counts. */
import { expect, test } from 'vitest';
import type { Node } from '../../engine/index.ts';
import type { Drive } from '../../subpackages/level/kit/car.ts';
import { openLevel } from '../support/level.ts';

test.each([
  { design: 39, lasts: 1.7 },
  { design: 60, lasts: 1.8 },
])('after a crash the car of level $design stands at the start again', async ({ design, lasts }) => {
  const { level, step, ...player } = await openLevel<Drive>(design);
  const start = level.carNode.position;
  player.do('tap carBtn');
  expect(level.carBtnNode.active).toBe(false);
  for (let i = 0; i < 300 && !player.clips.includes('kwibo_vut_collide'); i++) step(0.01);
  const touching = level.stoneNode.x - level.carNode.x;
  expect(touching).toBeGreaterThanOrEqual(190);
  expect(touching).toBeLessThan(200);
  step(lasts - 0.1);
  expect(player.times('game_quake')).toEqual([]);
  step(0.2);
  expect(player.times('game_quake')).toHaveLength(1);
  expect(level.carNode.position).toEqual(start);
  expect(level.carBtnNode.active).toBe(true);
  expect(level.stoneNode.angle).toBe(0);
  expect(level.wheelNode[0].isMoving).toBe(false);
});

test('a car that is already on its way can still be turned round; other swipes change nothing', async () => {
  const { level, step, ...player } = await openLevel<Drive>(39);
  player.do('swipe car right', 'swipe car up', 'swipe car down');
  step(1);
  expect(level.carNode.x).toBe(level.startNode.x);
  player.do('tap carBtn', 'wait 0.5', 'swipe car left');
  step(12);
  expect(player.times('game_quake')).toEqual([]);
  expect(player.times('game_success2')).toHaveLength(1);
  expect(level.carNode.x).toBeGreaterThan(level.stoneNode.x);
});

test('the phone must be tossed while the car is on the arrows', async () => {
  const { level, step, ...player } = await openLevel<Drive>(60);
  player.do('tap carBtn', 'wait 0.3', 'pose THROW 0.3');
  step(4);
  expect(player.times('game_success1')).toEqual([]);
  expect(player.times('game_quake')).toHaveLength(1);
  player.do('tap carBtn', 'wait 1.6', 'pose THROW 0.3');
  for (let i = 0; i < 100 && !player.times('game_success1').length; i++) step(0.01);
  expect(player.times('game_success1')).toHaveLength(1);
  expect(level.carNode.position).toEqual(level.guidepostNode.position.plus(-25, -15));
});

test('a cloud rains once, and the car can start again afterwards', async () => {
  const { level, step, ...player } = await openLevel<Drive & { rainAction(): void }>(164);
  player.do('tap cloud', 'wait 1');
  level.rainAction();
  player.do('tap carBtn');
  expect(level.carBtnNode.active).toBe(true);
  step(1.5);
  expect(level.stoneNode.active).toBe(false);
  level.rainAction();
  player.do('tap carBtn');
  expect(level.carBtnNode.active).toBe(false);
});

test('a floor that opens at the last moment saves the car from the stone', async () => {
  const { level, step, ...player } = await openLevel<Drive>(176);
  player.do('tap carBtn', 'hold btn1+-50,0', 'hold btn2+50,0');
  const gap = () => level.stoneNode.parentBox().left - level.carNode.parentBox().right;
  for (let i = 0; i < 1000 && gap() > 0; i++) step(0.01);
  player.do('move btn2+50,0 by 60,0', 'lift');
  step(8);
  expect(player.clips).not.toContain('kwibo_vut_collide');
  expect(player.times('game_success2')).toHaveLength(1);
});

test('solved while the car bounces off the stone, stone and bus stop go back to the start with it', async () => {
  const { level, step, ...player } = await openLevel<Drive & { passengerNode: Node }>(89);
  player.do('tap carBtn', 'wait 2.2', 'drag guidepost to car');
  expect(player.times('game_quake')).toEqual([]);
  step(2.4);
  expect(player.times('game_success1')).toHaveLength(1);
  expect(player.times('game_quake')).toHaveLength(1);
  expect(level.carNode.x).toBe(level.startNode.x);
  expect(level.guidepostNode.x - level.carNode.x).toBeCloseTo(230);
  expect(level.node.placeOf(level.passengerNode).x).toBeCloseTo(level.node.placeOf(level.carNode).x);
});

test('a car that drives off above the signpost of 162 comes back', async () => {
  const { level, step, ...player } = await openLevel<Drive>(162);
  player.do('drag car by 0,330', 'tap carBtn');
  step(12);
  expect(player.times('game_quake')).toHaveLength(1);
  expect([level.carNode.position, level.carBtnNode.active]).toEqual([level.startNode.position, true]);
});
