/** Each try is judged once, and the next one begins afresh. */
import { expect, test } from 'vitest';
import { openLevel } from '../support/level.ts';

const errors = (clips: string[]) => clips.filter(clip => clip === 'kwibo_vut_error').length;

test('keys pressed while the line rises to a minus do not have the number judged twice', async () => {
  const player = await openLevel(284);
  player.do('drag touch by 0,70', 'tap numBtn2 3', 'wait 2');
  expect(errors(player.clips)).toBe(1);
  player.do('tap numBtn9 2', 'drag touch by 0,-70', 'tap numBtn9', 'wait 3');
  expect(errors(player.clips)).toBe(1);
  expect(player.times('game_success1')).toHaveLength(1);
});

test('pins come nearer in several goes, and not before all of it are they hit', async () => {
  const player = await openLevel(231);
  player.do('pinch btn1 out 1.6', 'tap btn2', 'wait 2');
  expect(errors(player.clips)).toBe(1);
  const again = await openLevel(231);
  again.do('pinch btn1 out 1.6', 'pinch btn1 out 1.6', 'tap btn2', 'wait 2');
  expect(again.times('game_success1')).toHaveLength(1);
});

test('a third candle puts out all of them, each with a cross', async () => {
  const player = await openLevel(263);
  player.do('hold btn1', 'hold btn2', 'hold btn3', 'wait 0.3');
  expect(errors(player.clips)).toBe(3);
  player.do('wait 3');
  expect(player.times('game_success1')).toEqual([]);
});

test('two fingers that only close on the fridge get one cross', async () => {
  const player = await openLevel(278);
  player.do('pinch frige in 3', 'wait 1');
  expect([errors(player.clips), player.times('game_quake').length]).toEqual([1, 1]);
});

test('a seesaw that is let go before it tips is neither right nor wrong', async () => {
  const player = await openLevel(296);
  player.do('drag 200,0 by 0,-100', 'wait 3', 'drag -200,0 by 0,-100', 'wait 3');
  expect([errors(player.clips), player.times('game_success1').length]).toEqual([0, 0]);
});
