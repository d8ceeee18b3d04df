/** Level 114: which lamps make a face. */
import { expect, test } from 'vitest';
import { openLevel } from '../support/level.ts';

test.each([
  { lamps: [1, 4, 10], right: 1 },
  { lamps: [2, 4, 9], right: 1 },
  { lamps: [1, 2, 12], right: 1 },
  { lamps: [1, 4, 10, 7], right: 0 },
  { lamps: [2, 4, 10], right: 0 },
  { lamps: [1, 4, 10, 13], right: 1 },
])('lamps $lamps', async ({ lamps, right }) => {
  const level = await openLevel(114);
  level.do(...lamps.map(lamp => `tap btn${lamp}`), 'tap okBtn');
  level.step(1);
  expect(level.times('game_success1')).toHaveLength(right);
});

test('after a wrong face all lamps but the mouth are dark', async () => {
  const level = await openLevel(114);
  level.do('tap btn1', 'tap btn5', 'tap okBtn', 'tap btn1', 'tap btn4', 'tap btn10', 'tap okBtn');
  level.step(1);
  expect(level.times('game_success1')).toHaveLength(1);
});
