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
