/** What is still under way when a level is solved changes nothing any more. */
import { expect, test } from 'vitest';
import { openLevel } from '../support/level.ts';

test('a cross that fades after the last right tap does not wipe the numbers of the solved day', async () => {
  const { level, ...player } = await openLevel(347);
  player.do('tap morning', 'tap office', 'tap evening', 'tap bedroom', 'tap office', 'tap evening', 'wait 1');
  expect(level.node.find('numBox')!.children).toHaveLength(5);
  player.do('wait 4');
  expect(player.times('game_success2')).toHaveLength(1);
});

test('the pumpkin that showed how it is cut does not stand whole again among its 1024 pieces', async () => {
  const { level, ...player } = await openLevel(283);
  player.do('enter 1024', 'tap pumpkin', 'tap okBtn', 'wait 3');
  expect(['pumpkin', 'brood'].map(name => level.node.find(name)!.active)).toEqual([false, true]);
});

test.each([
  [240, 'park', ['tap minusBtn 3', 'tap 0,60', 'tap okBtn']],
  [344, 'refilled', ['tap hourglass', 'pose HANDSTAND 0.5']],
])('what a thing still does after a touch does not turn level %i back at the tick', async (design, name, right) => {
  const { level, ...player } = await openLevel(design);
  player.do(...right, 'wait 3');
  const thing = level.node.find(name)!;
  expect([thing.active, thing.angle]).toEqual([true, 180]);
});

test('the angry boy who has just got angrier still goes flat', async () => {
  const { level, ...player } = await openLevel(919);
  player.do('tap calm', 'tap belly', 'wait 2');
  expect(level.node.find('belly')!.isActiveInTree).toBe(false);
});

test.each([
  [354, 'drag boss to hero'],
  [355, 'pinch hero out 4'],
])('of several shots in the air only the first strikes the boss of level %i', async (design, grow) => {
  const player = await openLevel(design);
  player.do(grow, 'wait 0.6', 'tap shootBtn 4', 'wait 8');
  expect(player.clips.filter(clip => clip === 'kwibo_vut_collide')).toHaveLength(1);
  expect(player.times('game_success1')).toHaveLength(1);
  expect(player.times('game_success2')).toHaveLength(1);
});

test.each([
  [13, 'car', ['drag textBtn to redCircle']],
  [30, 'clockNode1', ['clock 09:05', 'enter 0905', 'tap okBtn']],
  [845, 'mermaid', ['drag tail to man']],
])('a finger that comes late takes nothing away from the ending of level %i', async (design, name, right) => {
  const { level, ...player } = await openLevel(design);
  player.do(...right, 'wait 1.5');
  expect(player.times('game_success1')).toHaveLength(1);
  const thing = level.node.find(name)!;
  const look = () => [thing.x, thing.y, thing.scaleX];
  const before = look();
  player.do(`drag ${name} by 200,0`, 'wait 1');
  expect(look()).toEqual(before);
});

test('the mosquito of 392 drinks on when another finger misses it, and once caught it smells nobody any more', async () => {
  const { level, ...player } = await openLevel(392);
  player.do('hold -250,-300', 'wait 2.3', 'tap 250,-250', 'tap character', 'wait 2');
  expect(player.times('game_success1')).toHaveLength(1);
  const lastWord = level.node.find('words')!.text;
  player.do('lift', 'hold 200,-300', 'wait 1');
  expect(level.node.find('words')!.text).toBe(lastWord);
});

test('who has pulled the price of 387 down by its zero is not told off any more', async () => {
  const { level, ...player } = await openLevel(387);
  player.do('drag price+-45,0 by 0,-440', 'wait 2');
  expect(player.times('game_success1')).toHaveLength(1);
  expect([...level.node.all()].map(({ text }) => text)).not.toContain('抹零？不行！');
});
