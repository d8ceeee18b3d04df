/** Many people tap everything twice, and mean one thing. */

import { expect, test } from 'vitest';
import { bus, touches } from '../engine/index.ts';
import { find, startGame, strict } from './support/game.ts';
import { cleared, stored } from './support/record.ts';

async function at(level: number, record = {}) {
  strict();
  const storage = stored({ firstTimeToPlay: false, clearLv: cleared(level - 1), ...record });
  const game = await startGame({ storage, until: 'quimbel_start' });
  const tapTwice = (name: string, between = 0.2) => {
    const place = find(name).worldBox().center;
    touches.end(touches.start(place));
    game.step(between);
    touches.end(touches.start(place));
    game.step(2);
  };
  return { ...game, tapTwice };
}

test('a chapter tapped twice shows its levels, and opens none of them', async () => {
  const game = await at(30);
  game.tap('guankaBtn');
  game.step(2);
  game.tapTwice('chapter1');
  expect(game.shows('level1')).toBe(true);
  // Another place can be tapped at once, and the same one a moment later.
  game.tapTwice('backBtn', 0.6);
  expect(game.shows('startBtn')).toBe(true);
});

test('a new title put away with two taps leaves the level-cleared panel to the player', async () => {
  const game = await at(18);
  game.tap('startBtn');
  game.step(2);
  bus.emit('game_success1');
  bus.emit('game_success2');
  game.step(1);
  game.tapTwice('okBtn');
  expect(game.shows('nextBtnNode')).toBe(true);
});

test('a new house that is moved into with two taps can be seen', async () => {
  const game = await at(30, { growthLineRoomWaitingForGetArr: [25] });
  game.tapTwice('m_btnUpgrade');
  expect(game.shows('ladder')).toBe(false);
  game.tap('house');
  game.step(0.5);
  expect(game.shows('ladder')).toBe(true);
});
