/** Rules of the counter levels that their own solutions do not show: limits, locks, and how long each answer is shown. */
import { describe, expect, test } from 'vitest';
import { type Node, touches } from '../../engine/index.ts';
import type { Counter } from '../../subpackages/level/kit/counter.ts';
import { openLevel } from '../support/level.ts';

const count = (level: Counter) => level.countLabel.text;

describe('the keypad', () => {
  test.each([
    { typed: '0', shows: '0' },
    { typed: '05', shows: '5' },
    { typed: '50', shows: '50' },
    { typed: '9999999999', shows: '999999999' },
    { typed: '10000000012', shows: '1000000001' },
  ])('$typed', async ({ typed, shows }) => {
    const { level, ...player } = await openLevel<Counter>(24);
    player.do(`enter ${typed}`);
    expect(count(level)).toBe(shows);
  });
});

test('a wrong number stays, and nothing can be pressed while its cross shows', async () => {
  const { level, step, ...player } = await openLevel<Counter>(22);
  player.do('tap minusBtn');
  expect(count(level)).toBe('0');
  expect(player.clips).toEqual(['kwibo_vut_click']);
  player.do('tap addBtn 6', 'tap okBtn', 'tap addBtn', 'tap okBtn');
  expect(count(level)).toBe('6');
  step(0.6);
  player.do('tap addBtn', 'tap okBtn', 'tap addBtn', 'tap clearBtn');
  step(60);
  expect(count(level)).toBe('7');
  for (const [event, times] of Object.entries({ game_quake: 1, game_success1: 1, game_success2: 1, game_tip3: 0 }))
    expect(player.times(event), event).toHaveLength(times);
});

test.each([
  { design: 21, answer: 'tap addBtn 10', lasts: 4.4 },
  { design: 22, answer: 'tap addBtn 7', lasts: 4.2 },
  { design: 23, answer: 'tap addBtn 4', lasts: 4.4 },
  { design: 24, answer: 'enter 6', lasts: 3.9 },
  { design: 25, answer: 'enter 32', lasts: 2.4 },
  { design: 44, answer: 'tap addBtn 3', lasts: 2.4 },
])('level $design explains itself and ends after $lasts s', async ({ design, answer, lasts }) => {
  const { step, ...player } = await openLevel(design);
  player.do(answer, 'tap okBtn');
  step(8);
  expect(player.times('game_success2')[0] - player.times('game_success1')[0]).toBeCloseTo(lasts, 1);
});

test('the candles stay where they were put until all ten have been counted, then nobody moves them', async () => {
  const { level, step, ...player } = await openLevel<Counter & { candleNode: Node[]; numNode: Node[] }>(21);
  player.do('drag candle4 by -60,190', 'tap okBtn');
  step(1);
  const dragged = level.candleNode[4].position;
  expect(dragged).not.toEqual(level.candleNode[7].position);
  player.do('tap addBtn 10', 'tap okBtn', 'drag candle4 by 100,0');
  step(3);
  player.do('drag candle9 by 0,-100');
  level.candleNode.forEach((candle, i) => {
    expect(candle.position.distance(level.numNode[i].position.plus(0, -130))).toBeLessThan(0.01);
  });
});

test('the second card overlooks the ninth tap, also after a fresh start', async () => {
  const { level, ...player } = await openLevel<Counter>(32);
  player.do('tap btn 5', 'tap clearBtn', 'tap btn 8');
  expect(count(level)).toBe('8');
  player.do('tap btn');
  expect(count(level)).toBe('8');
  player.do('tap btn');
  expect(count(level)).toBe('9');
});

describe('what time is it', () => {
  type Clocks = Counter & { clockNode1: Node; clock2TimeLabel: { text: string }[] };
  const shown = ({ clock2TimeLabel: [hours, minutes] }: Clocks) => +hours.text * 60 + +minutes.text;

  test('the time counts at which OK is pressed', async () => {
    const { step, ...player } = await openLevel(30);
    player.do('clock 23:59', 'enter 2359', 'clock 00:00', 'tap okBtn');
    step(1);
    expect(player.times('game_quake')).toHaveLength(1);
    player.do('enter 00007', 'tap okBtn');
    expect(player.times('game_success1')).toHaveLength(1);
  });

  test('a touch on the wall clock decides once, and only sideways throws it off', async () => {
    const { level, step, ...player } = await openLevel<Clocks>(30);
    const before = shown(level);
    player.do('hold clockNode1', 'move clockNode1 by 0,40', 'move clockNode1 by 200,0', 'lift');
    step(3);
    expect(level.clockNode1.active).toBe(true);
    expect(shown(level)).toBe(before);
    player.do('swipe clockNode1 right');
    step(0.5);
    expect(level.clockNode1.active).toBe(false);
    step(5.2);
    expect((shown(level) - before + 1440) % 1440).toBe(5);
    touches.reset();
  });
});

test('nobody counts more than 99 shapes', async () => {
  const { level, ...player } = await openLevel<Counter>(239);
  player.do('tap addBtn 100');
  expect(count(level)).toBe('99');
});
