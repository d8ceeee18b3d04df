/** Many people tap everything twice, and mean one thing. */

import { beforeEach, describe, expect, test } from 'vitest';
import { bus, director, Node, touches, type Vec, vec } from '../engine/index.ts';
import { find, type Game, startGame, strict } from './support/game.ts';
import { playAt } from './support/gameScene.ts';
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

describe('quick fingers are heard', () => {
  const heard: string[] = [];
  beforeEach(() => void heard.splice(0));

  function place(name: string, at: Vec, holder: Node): void {
    const thing = holder.add(new Node()).add(new Node(name));
    thing.setSize(100, 100);
    thing.position = thing.parent!.pointFromWorld(at);
    thing.on('touch-end', () => heard.push(name));
  }
  function tapAll(game: Game, ...places: Vec[]): void {
    for (const at of places) {
      const finger = touches.start(at);
      game.step(0.05);
      touches.end(finger);
      game.step(0.1);
    }
  }

  test('on two buttons in turn', async () => {
    const game = await at(1);
    const { center } = director.scene!.worldBox();
    const [a, b] = [center.minus(vec(200)), center.plus(vec(200))];
    place('a', a, director.scene!);
    place('b', b, director.scene!);
    tapAll(game, a, b, b, a, b, a, a);
    expect(heard.join('')).toBe('abbabaa');
  });

  test('in a level, by what comes where a tap has just missed', async () => {
    const game = await playAt({ level: 1 });
    const { levelNode } = game.scene;
    levelNode.destroyChildren();
    const { center } = levelNode.worldBox();
    tapAll(game, center);
    place('duck', center, levelNode);
    game.step(0.05);
    tapAll(game, center);
    expect(heard).toEqual(['duck']);
  });
});
