/** The shooter at the end of the main line: what a lost game costs, and how the flock gets faster. */
import { beforeEach, expect, test } from 'vitest';
import { type Component, loop, type Node, touches } from '../../engine/index.ts';
import { openLevel } from '../support/level.ts';

beforeEach(() => touches.reset());

/** All come down straight on the nose, where no corn flies, or on a gun. */
const ON_NOSE = { random: () => 0.5 };
const ON_GUN = { random: () => 0.66 };

const flock = (level: Component) => level.node.find('enemyRoot')!.children.filter((n: Node) => n.active);
const shown = (level: Component) => [level.node.find('scoreLabel')!.text, level.node.find('mask')!.active];

test('a rooster in the face costs all points, but is no wrong answer', async () => {
  const { level, step, times, clips } = await openLevel(2000, ON_NOSE);
  step(3.1);
  expect(shown(level)).toEqual(['0', false]);
  for (let i = 0; i < 200 && !times('game_quake').length; i++) step(0.1);
  expect(clips).not.toContain('kwibo_vut_error');
  step(3);
  expect(shown(level)).toEqual(['0', true]);
  expect(flock(level)).toHaveLength(0);
});

test('the plane stands still during the countdown, and then follows the finger that takes it', async () => {
  const { level, step, ...player } = await openLevel(2000, ON_GUN);
  const hero = level.node.find('hero')!;
  player.do('drag 0,-300 by 100,0');
  expect(hero.x).toBe(0);
  step(3);
  player.do('drag 0,0 by 100,0');
  expect(hero.x).toBe(0);
  player.do('hold hero', 'move hero by -60,0');
  expect(hero.x).toBeCloseTo(-60);
  player.do('move hero by -900,0');
  expect(hero.x).toBe(-(750 - hero.width) / 2);
});

test('with each hundred they dive faster and come sooner, until 500 points win', async () => {
  const { level, step, times } = await openLevel(2000, ON_GUN);
  /** When the last two of each hundred came, and how fast the last one was. */
  const seen: { came: number; before: number; speed: number }[] = [];
  let newest: Node | undefined;
  while (!times('game_success1').length && loop.time < 60) {
    step(1 / 60);
    const one = flock(level).find(n => n.y > 540);
    if (one && one !== newest) {
      const hundred = Math.floor(+shown(level)[0] / 100);
      const { y } = one;
      const came = loop.time;
      step(1 / 60);
      seen[hundred] = { came, before: seen[hundred]?.came, speed: (y - one.y) * 60 };
    }
    newest = one;
  }
  expect(shown(level)[0]).toBe('500');
  step(2);
  expect(times('game_success2')[0] - times('game_success1')[0]).toBeCloseTo(1.4, 1);
  for (const [hundred, speed, pause] of [
    [0, 150, 2],
    [1, 187.5, 1.8],
    [4, 300, 1.2],
  ]) {
    expect(seen[hundred].speed).toBeCloseTo(speed);
    expect(seen[hundred].came - seen[hundred].before).toBeCloseTo(pause, 1);
  }
});
