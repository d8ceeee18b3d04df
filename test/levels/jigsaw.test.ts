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
  return { ...player, level, place };
}

test('a piece snaps on less than 32.5 beside its place, and moves with its neighbour from then on', async () => {
  const { place, ...player } = await open();
  player.do('drag part2 by -191.5,-148');
  expect(place(2)).toEqual([32.5, -100]);
  player.do('drag part2 by -0.5,32');
  expect(place(2)).toEqual([0, -100]);
  player.do('drag part0 by 10,20');
  expect([place(0), place(2)]).toEqual([
    [10, -305],
    [10, -80],
  ]);
});

test('a dropped group comes to a piece that lies beside another of its members', async () => {
  const { place, ...player } = await open();
  player.do('drag part2 by -224,-148', 'drag part6 by 394,-595');
  const resting = place(6);
  player.do('drag part2 by -60,215');
  expect(place(6)).toEqual(resting);
  expect([place(0), place(2)]).toEqual([
    [-50, -100],
    [-50, 125],
  ]);
});

test('a picture that floats lies still, and in its place, once its piece is joined', async () => {
  const { level, ...player } = await open();
  const picture = level.node.find('part2')!.children[0];
  picture.addComponent(FloatEffect);
  player.do('wait 0.5');
  expect(picture.y).toBeGreaterThan(0);
  player.do('drag part2 by -224,-148', 'wait 0.5');
  expect(picture.y).toBe(0);
});
