/** Pictures in pieces: when a piece snaps on, and what comes with it. */
import { beforeEach, expect, test, vi } from 'vitest';
import { touches } from '../../engine/index.ts';
import { FloatEffect } from '../../script/puzzle/FloatEffect.ts';
import { openLevel } from '../support/level.ts';

beforeEach(() => {
  touches.reset();
  vi.spyOn(console, 'log').mockImplementation(() => {});
});

/** The table lies at the bottom, 325 below the middle; the second guest belongs 225 above it. */
async function open() {
  const { level, ...player } = await openLevel(1335);
  const place = (piece: number) => {
    const { x, y } = level.node.find(`part${piece}`)!;
    return [Math.round(x * 10) / 10, Math.round(y * 10) / 10];
  };
  /** Drags a piece from wherever it lies to a place. */
  const lay = (piece: number, x: number, y: number) => {
    const from = level.node.find(`part${piece}`)!;
    player.do(`drag part${piece} by ${x - from.x},${y - from.y}`);
  };
  return { ...player, level, place, lay };
}

test('a piece snaps on less than 32.5 beside its place, and moves with its neighbour from then on', async () => {
  const { place, lay, ...player } = await open();
  lay(2, 32.5, -100);
  expect(place(2)).toEqual([32.5, -100]);
  lay(2, 32, -68);
  expect(place(2)).toEqual([0, -100]);
  player.do('drag part0 by 10,20');
  expect([place(0), place(2)]).toEqual([
    [10, -305],
    [10, -80],
  ]);
});

test('a dropped group comes to a piece that lies beside another of its members', async () => {
  const { place, lay, ...player } = await open();
  lay(2, 0, -100);
  lay(6, 170, -325);
  const resting = place(6);
  player.do('drag part2 by -60,215');
  expect(place(6)).toEqual(resting);
  expect([place(0), place(2)]).toEqual([
    [-50, -100],
    [-50, 125],
  ]);
});

test('a picture that floats lies still, and in its place, once its piece is joined', async () => {
  const { level, lay, ...player } = await open();
  const picture = level.node.find('part2')!.children[0];
  picture.addComponent(FloatEffect);
  player.do('wait 0.5');
  expect(picture.y).toBeGreaterThan(0);
  lay(2, 0, -100);
  player.do('wait 0.5');
  expect(picture.y).toBe(0);
});
