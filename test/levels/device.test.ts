/** Rules of the levels that take the phone itself as input: how long a pose must be held, and what stays as it is. */
import { describe, expect, test, vi } from 'vitest';
import { touches, vec } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { find, openLevel } from '../support/level.ts';

describe('held poses', () => {
  test.each([
    [46, 'SIDE_LIE_TOWARD_RIGHT', 0.6],
    [49, 'SIDE_LIE_TOWARD_RIGHT', 0.6],
    [50, 'HANDSTAND', 1],
    [52, 'ADOWN', 0.8],
    [53, 'SHAKE', 0.2],
    [56, 'SHAKE', 0.2],
    [59, 'HANDSTAND', 1],
  ])('level %i is solved by %s, longer than %d s without a break', async (design, pose, seconds) => {
    const { step, times, ...player } = await openLevel(design);
    kwibo_vut_Common.addVibrate = vi.fn();
    const short = `pose ${pose} ${seconds - 0.05}`;
    player.do(short, 'wait 0.05', short);
    step(0.5);
    expect(times('game_success1')).toEqual([]);
    player.do(`pose ${pose} ${seconds + 0.1}`);
    player.do(`pose ${pose} 2`);
    step(1);
    expect(times('game_success1')).toHaveLength(1);
    expect(kwibo_vut_Common.addVibrate).toHaveBeenCalledTimes(1);
  });

  test.each([
    [54, 'tap bottle5'],
    [57, 'tap sheep7'],
  ])('level %i can be guessed without shaking', async (design, gesture) => {
    const { times, ...player } = await openLevel(design);
    player.do(gesture);
    expect(times('game_success1')).toHaveLength(1);
  });
});

test('level 40 follows the finger, and is judged when that has left', async () => {
  const { level, step, times } = await openLevel(40);
  const plate = find(level, 'num');
  const turnTo = (degrees: number) => {
    const angle = (degrees * Math.PI) / 180;
    const finger = touches.start(plate.worldPosition.plus(0, 60));
    touches.move(finger, plate.worldPosition.plus(vec(Math.sin(angle), Math.cos(angle)).times(60)));
    step(0.3);
    const solved = times('game_success1').length;
    touches.end(finger);
    step(0.3);
    return solved;
  };
  turnTo(169);
  turnTo(191);
  expect(plate.angle).toBeCloseTo(191);
  expect(times('game_success1')).toEqual([]);
  expect(turnTo(175)).toBe(0);
  expect(times('game_success1')).toHaveLength(1);
  expect(plate.angle).toBe(180);
});

test.each([
  [40, 'tapped', ['tap num'], 0],
  [40, 'turned a quarter', ['hold num', 'move num by 80,0', 'wait 0.2', 'lift'], 0],
  [53, 'shaken with a finger', ['rub earth 2'], 0],
])('level %i, %s', async (design, _what, gestures, solved) => {
  const { step, times, ...player } = await openLevel(design);
  player.do(...gestures);
  step(1.5);
  expect(times('game_success1')).toHaveLength(solved);
  expect(times('game_quake')).toEqual([]);
});

test('level 47: one touch throws once, only to the right, and a miss puts everything back', async () => {
  const { level, step, times, ...player } = await openLevel(47);
  const dart = find(level, 'dart');
  const start = dart.position;
  player.do('hold dart', 'move dart by -100,0', 'move dart by 300,0', 'lift');
  step(1);
  expect(dart.position).toEqual(start);
  player.do('swipe dart right');
  step(1.2);
  expect(times('game_quake')).toHaveLength(1);
  expect([dart.position, dart.angle, find(level, 'balloon').opacity]).toEqual([start, 0, 255]);
});

test('level 48: the potato that smiles upside down is refused while the phone is upright, and nothing else is locked by that', async () => {
  const { clips, times, ...player } = await openLevel(48);
  player.do('tap potato3', 'tap potato1');
  expect(clips).toEqual(['kwibo_vut_error', 'kwibo_vut_error']);
  player.do('pose HANDSTAND', 'tap potato3');
  expect(times('game_success1')).toHaveLength(1);
});

test('level 50: the bat opens its eyes again, unless it sleeps for good', async () => {
  const { level, step, ...player } = await openLevel(50);
  const eyes = () => find(level, 'eye1').active;
  player.do('pose HANDSTAND 0.5');
  step(0.1);
  expect(eyes()).toBe(true);
  player.do('pose HANDSTAND 1.2');
  step(0.1);
  expect(eyes()).toBe(false);
});

test('level 51: the number stays out, and a wrong one is wiped away', async () => {
  const { level, step, ...player } = await openLevel(51);
  player.do('pose ADOWN 0.1', 'enter 521', 'tap okBtn');
  expect([find(level, 'num').active, find(level, 'count').text]).toEqual([true, '521']);
  step(1);
  expect(find(level, 'count').text).toBe('0');
});

test('level 55 keeps a wrong number, and the apples need not fall', async () => {
  const { level, step, times, ...player } = await openLevel(55);
  player.do('tap addBtn 5', 'tap okBtn');
  step(1);
  player.do('tap addBtn', 'tap okBtn');
  expect(times('game_success1')).toHaveLength(1);
  expect(find(level, 'apple1').active).toBe(false);
});

test('level 26: one switch is not enough, however long it is held', async () => {
  const { step, times, ...player } = await openLevel(26);
  player.do('hold btn1');
  step(3);
  player.do('lift', 'hold btn2');
  step(1);
  expect(times('game_success1')).toEqual([]);
});
