/** What is judged is what stands in the box, also after a cross has emptied it. */
import { expect, test } from 'vitest';
import { EditBox } from '../../engine/index.ts';
import type { TypedWord } from '../../subpackages/level/kit/typedWord.ts';
import { openLevel } from '../support/level.ts';

const open = async () => {
  const player = await openLevel<TypedWord>(384);
  return { ...player, box: player.level.node.getAll(EditBox)[0] };
};

test('a wrong word goes with its cross, and the empty box is wrong as well', async () => {
  const { box, step, times, ...player } = await open();
  box.typed('12345');
  player.do('tap okBtn');
  expect(box.text).toBe('12345');
  step(1);
  expect(box.text).toBe('');
  player.do('tap okBtn');
  step(1);
  expect(times('game_quake')).toHaveLength(2);
});

test('a word typed while the cross still stands is kept, and solves the level', async () => {
  const { box, step, times, ...player } = await open();
  box.typed('12345');
  player.do('tap okBtn');
  step(0.3);
  box.typed(' 07734 ');
  step(1);
  expect(box.text).toBe(' 07734 ');
  player.do('tap okBtn');
  step(1);
  expect(times('game_success1')).toHaveLength(1);
});
