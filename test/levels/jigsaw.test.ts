/** Pictures in pieces: when a piece snaps on, and what comes with it. */
import { beforeEach, expect, test, vi } from 'vitest';
import { touches } from '../../engine/index.ts';
import { FloatEffect } from '../../script/puzzle/FloatEffect.ts';
import { openLevel } from '../support/level.ts';

beforeEach(() => {
  touches.reset();
  vi.spyOn(console, 'log').mockImplementation(() => {});
});

/** The table lies in the middle; the second guest belongs 225 above it and lies a little too high. */
async function open() {
  const { level, ...player } = await openLevel(1335);
  const place = (piece: number) => {
    const { x, y } = level.node.find(`part${piece}`)!;
    return [Math.round(x * 10) / 10, Math.round(y * 10) / 10];
  };
  return { ...player, level, place };
}

test('a piece snaps on less than 32.5 beside its place, and moves with its neighbour from then on', async () => {
  const { place, ...player } = await open();
  player.do('drag part2 by 28.5,-63');
  expect(place(2)).toEqual([32.5, 177]);
  player.do('drag part2 by -0.5,32');
  expect(place(2)).toEqual([0, 177]);
  player.do('drag part0 by 10,20');
  expect([place(0), place(2)]).toEqual([
    [10, -28],
    [10, 197],
  ]);
});

test('a dropped group comes to a piece that lies beside another of its members', async () => {
  const { place, ...player } = await open();
  const resting = place(6);
  player.do('drag part2 by 0,-60', 'drag part2 by -210,-50');
  expect(place(6)).toEqual(resting);
  expect([place(0), place(2)]).toEqual([
    [-223, -107],
    [-223, 118],
  ]);
});

test('a picture that floats lies still, and in its place, once its piece is joined', async () => {
  const { level, ...player } = await open();
  const picture = level.node.find('part2')!.children[0];
  picture.addComponent(FloatEffect);
  player.do('wait 0.5');
  expect(picture.y).toBeGreaterThan(0);
  player.do('drag part2 by 0,-60', 'wait 0.5');
  expect(picture.y).toBe(0);
});
