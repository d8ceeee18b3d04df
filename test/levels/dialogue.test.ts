/** Rules of the levels among people who talk that their own solutions do not show. */
import { beforeEach, describe, expect, test } from 'vitest';
import { loop, type Node, touches } from '../../engine/index.ts';
import { find, openLevel } from '../support/level.ts';

const CROSS = 'kwibo_vut_error';

/** Two fingers bring a thing to a scale in a single move. */
function stretch(thing: Node, scale: number): void {
  const at = thing.worldBox().center;
  const [first, second] = [touches.start(at.plus(-50, 0)), touches.start(at.plus(50, 0))];
  touches.move(first, at.plus(50 - 100 / (2 - scale / thing.scale), 0));
  loop.step(1 / 60);
  touches.end(first);
  touches.end(second);
}

beforeEach(() => touches.reset());

test.each([
  { design: 1260, piece: 'm1', seconds: 0.2, clicks: 0 },
  { design: 1331, piece: 'm3', seconds: 0.3, clicks: 1 },
])(
  'in $design a mere tap on a piece is wrong, and is told so $seconds s later',
  async ({ design, piece, seconds, clicks }) => {
    const { level, step, clips } = await openLevel(design);
    touches.end(touches.start(find(level, piece).worldPosition));
    expect(clips).toHaveLength(clicks);
    step(seconds - 0.05);
    expect(clips).not.toContain(CROSS);
    step(0.1);
    expect(clips).toContain(CROSS);
    expect(find(level, piece).children.at(-1)!.name).toBe('wrong');
  },
);

describe('the blackboard of 1259', () => {
  test('runs once it has been pushed more than 100, and can be shut again', async () => {
    const { level, step, times, ...player } = await openLevel(1259);
    const board = find(level, 'touch');
    const at = board.worldPosition;
    const finger = touches.start(at);
    const push = (way: number) => {
      touches.move(finger, at.plus(way, 0));
      step(0.4);
      return Math.round(board.x);
    };
    expect([-150, 100, 101, -100, -101, 150].map(push)).toEqual([0, 0, 750, 750, 0, 0]);
    touches.end(finger);
    player.do('tap bell');
    step(3);
    expect(times('game_success1')).toHaveLength(1);
    expect(player.clips).toContain(CROSS);
  });
});

describe('two fingers', () => {
  test('stretch a stocking to its full size at 1.9, and not before', async () => {
    const { level, step, times } = await openLevel(1261);
    const stocking = find(level, 'm3');
    stretch(stocking, 1.85);
    step(0.5);
    expect(times('game_success1')).toEqual([]);
    stretch(stocking, 1.95);
    expect(stocking.scale).toBe(1.9);
    step(0.45);
    expect(times('game_success1')).toHaveLength(1);
  });

  test('squeeze the jacket small enough at 0.74', async () => {
    const { level, step, times } = await openLevel(1263);
    const visitor = find(level, 'm4');
    stretch(visitor, 0.75);
    expect(visitor.scale).toBeCloseTo(0.75);
    stretch(visitor, 0.735);
    expect(visitor.scale).toBe(0.7);
    step(2.3);
    expect(times('game_success1')).toEqual([]);
    step(0.2);
    expect(times('game_success1')).toHaveLength(1);
  });

  test('let the child of 1329 grow up once and for all', async () => {
    const { level, step, times, ...player } = await openLevel(1329);
    const child = find(level, 'm4');
    player.do('drag m6 to m7');
    step(0.5);
    expect(player.clips).toContain(CROSS);
    stretch(child, 1.65);
    stretch(child, 0.6);
    expect([child.scale, find(level, 'm7').scale]).toEqual([1, 1]);
    player.do('drag m6 to m7');
    step(2);
    expect(times('game_success1')).toHaveLength(1);
  });
});

test('the tree of 1264 can be dressed in any order, and nothing on it comes off again', async () => {
  const { level, step, times, ...player } = await openLevel(1264);
  const ball = find(level, 'm5');
  player.do('drag m5 to touch', 'drag m4 to touch', 'wait 0.3');
  const { position } = ball;
  player.do('drag m5 by 0,-300', 'tap box', 'wait 0.4', 'tap box', 'drag m4 to touch', 'wait 0.5');
  expect(ball.position).toEqual(position);
  expect(times('game_success1')).toEqual([]);
  player.do('drag m3 to touch');
  step(1.5);
  expect(times('game_success1')).toHaveLength(1);
});

test('the wish of 1332 counts once it lies still', async () => {
  const { step, times, ...player } = await openLevel(1332);
  player.do('tap m1', 'wait 0.5', 'tap m1', 'wait 0.7', 'tap m6', 'wait 1');
  expect(times('game_success1')).toEqual([]);
  player.do('tap m6');
  step(1);
  expect(times('game_success1')).toHaveLength(1);
});

test('the mother of 1336 has one scarf for each wrong idea, however quickly they come', async () => {
  const { level, step, ...player } = await openLevel(1336);
  const worn = () => find(level, 'scarves').children.filter(scarf => scarf.active).length;
  const before = worn();
  player.do('tap m3', 'tap m3');
  step(1);
  expect(worn()).toBe(before + 2);
});
