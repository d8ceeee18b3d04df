import { expect, test } from 'vitest';
import { openLevel } from '../support/level.ts';

test('level 278: a thumb that rests on the wall keeps no two fingers from spreading the fridge', async () => {
  const { times, ...player } = await openLevel(278);
  player.do('hold -330,480', 'pinch frige out 2.5', 'lift', 'drag elephant to frige', 'wait 3');
  expect(times('game_success1')).toHaveLength(1);
});
