/** Two fingers, and a third that only holds the phone. */
import { expect, test } from 'vitest';
import { touches, vec } from '../../engine/index.ts';
import { find, openLevel } from '../support/level.ts';

test('level 278: a thumb that rests on the wall keeps no two fingers from spreading the fridge', async () => {
  const { times, ...player } = await openLevel(278);
  player.do('hold -330,480', 'pinch frige out 2.5', 'lift', 'drag elephant to frige', 'wait 3');
  expect(times('game_success1')).toHaveLength(1);
});

test('two fingers that come down beside the fridge spread it as well', async () => {
  const { level, ...player } = await openLevel(278);
  player.do('hold 205,-170', 'hold -5,-170', 'move 205,-170 by 80,0', 'move -5,-170 by -80,0', 'lift');
  expect(level.node.find('frige')!.scale).toBeGreaterThan(1);
});

test.each(['-330,480', '-330,-100', '330,-300', '0,-500'])(
  'nor does a thumb at %s keep the elephant out of it',
  async thumb => {
    const { times, ...player } = await openLevel(278);
    player.do('pinch frige out 2.5', `hold ${thumb}`, 'drag elephant to frige', 'wait 3', 'lift');
    expect(times('game_success1')).toHaveLength(1);
  },
);

test('who has put him into the small fridge first hears from outside, and puts him in again', async () => {
  const { level, times, ...player } = await openLevel(278);
  player.do('drag elephant to frige', 'wait 2', 'hold 205,-305', 'hold 5,-305');
  player.do('move 205,-305 by 150,0', 'move 5,-305 by -150,0', 'lift');
  expect(find(level, 'says').child('words')!.text).toBe('我还在门外！');
  player.do('wait 2');
  expect(times('game_success1')).toEqual([]);
  player.do('drag elephant by 10,0', 'wait 3');
  expect(times('game_success1')).toHaveLength(1);
});

test('who squeezes the elephant with a finger that came down on the fridge does not carry that off', async () => {
  const { level, times, ...player } = await openLevel(278);
  const { x } = level.node.find('frige')!;
  const [left, right] = [vec(-330, -300), vec(20, -260)].map(at => touches.start(level.node.pointToWorld(at)));
  for (let i = 1; i <= 10; i++) {
    touches.move(left, level.node.pointToWorld(vec(-330 + 10 * i, -300)));
    touches.move(right, level.node.pointToWorld(vec(20 - 15 * i, -260)));
    player.step(1 / 60);
  }
  for (const finger of [left, right]) touches.end(finger);
  player.step(1);
  expect([level.node.find('frige')!.x, times('game_quake').length]).toEqual([x, 0]);
});

test('a thing grows as the fingers part, be it in a flick or slowly', async () => {
  for (const frames of [3, 60]) {
    const { level, step } = await openLevel(277);
    const rock = level.node.find('rock')!;
    const { scale, worldPosition: at } = rock;
    const [left, right] = [touches.start(at.plus(-50, 0)), touches.start(at.plus(50, 0))];
    for (let i = 1; i <= frames; i++) {
      touches.move(left, at.plus(-50 - (20 * i) / frames, 0));
      touches.move(right, at.plus(50 + (20 * i) / frames, 0));
      step(1 / 60);
    }
    expect(rock.scale).toBeCloseTo(scale * 1.4);
  }
});
