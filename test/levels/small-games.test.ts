/** What small games must not carry over from one round to the next, and how they bear a slow phone. */
import { beforeEach, expect, test } from 'vitest';
import { type Component, loop, type Node, touches } from '../../engine/index.ts';
import { openLevel } from '../support/level.ts';

beforeEach(() => touches.reset());

const crosses = (level: Component) => level.node.children.filter(n => n.name === 'wrong' && n.active).length;

test('after a mismatch no card turns until the next start, and the new game knows none of the old cards', async () => {
  const { level, step, ...player } = await openLevel(409);
  const isOpen = (card: string) => level.node.find(card)!.children[1].active;
  player.do('tap goBtn', 'wait 1', 'tap card1', 'tap card2', 'tap card7');
  step(0.3);
  expect(isOpen('card7')).toBe(false);
  step(2);
  expect(player.times('game_quake')).toHaveLength(2);
  // The twin of the card that was tapped in vain.
  player.do('tap goBtn', 'wait 1', 'tap card15');
  step(1);
  expect(player.times('game_quake')).toHaveLength(2);
  player.do('tap card7', 'wait 1');
  expect([isOpen('card7'), isOpen('card15')]).toEqual([true, true]);
  expect(player.times('game_quake')).toHaveLength(2);
});

test('a mistake made while the last cards still turn over ends the game for those, too', async () => {
  const { step, ...player } = await openLevel(409);
  player.do('tap goBtn', 'wait 0.2', 'tap card1', 'tap card2', 'wait 0.4', 'tap card12', 'wait 0.2', 'tap card14');
  step(5);
  expect(player.times('game_success2')).toHaveLength(0);
  expect(player.times('game_quake')).toHaveLength(2);
});

test.each([411, 412])('a race of %i that is started while the last cross stands begins at the start', async design => {
  const { level, step, ...player } = await openLevel(design);
  const duck = level.node.find('duck1')!;
  const { x: start } = duck;
  player.do('tap goBtn');
  for (let i = 0; i < 400 && !crosses(level); i++) step(0.05);
  player.do('tap goBtn');
  expect(duck.x).toBeLessThan(start + 100);
  step(0.7);
  expect(duck.x).toBeGreaterThan(start + 300);
  expect(player.times('game_quake')).toHaveLength(1);
});

test('the hamburger of 413 does not build itself: a layer to the side of the bun has to be caught', async () => {
  const { step, ...player } = await openLevel(413, { random: () => 0.85 });
  step(6);
  expect(player.times('game_quake')).toHaveLength(1);
});

test('on a phone that stumbles a layer cannot fall through the counter, and the stack begins again', async () => {
  const { level, step, ...player } = await openLevel<Component & { bagArray: Node[] }>(413, { random: () => 0.99 });
  // All layers fall at the right edge.
  player.do('drag bun by -240,0');
  step(1);
  for (let i = 0; i < 8 && !player.times('game_quake').length; i++) loop.step(0.9);
  expect(player.times('game_quake')).toHaveLength(1);
  step(1.5);
  expect(level.bagArray[1].isActiveInTree).toBe(true);
});
