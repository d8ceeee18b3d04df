/** How far a finger must go in levels of the holidays, which their solutions do not show. */
import { beforeEach, expect, test } from 'vitest';
import { type Component, type Node, touches } from '../../engine/index.ts';
import { openLevel } from '../support/level.ts';

beforeEach(() => touches.reset());

test('a tile trades pictures after more than 60 units, sideways before up and down, and never over the edge', async () => {
  const { level, ...player } = await openLevel<Component & { bagArray: Node[] }>(1097);
  const views = () => level.bagArray.map(tile => tile.children[0]);
  const start = views();
  const traded = (gesture: string) => {
    const before = views();
    player.do(gesture);
    return views().flatMap((view, slot) => (view === before[slot] ? [] : [slot]));
  };
  // The tile in the middle is named 5, the one to its left 2.
  for (const gesture of ['tap 5', 'drag 5 by 60,0', 'drag 5 by 0,-60', 'drag 2 by -100,-100', 'drag 1 by 0,200'])
    expect(traded(gesture), gesture).toEqual([]);
  expect(views()).toEqual(start);
  expect(traded('drag 5 by 61,0')).toEqual([4, 5]);
  expect(traded('drag 5 by -70,100')).toEqual([3, 4]);
  expect(traded('drag 5 by 20,-61')).toEqual([4, 7]);
});

test.each([
  ['200,0', true],
  ['201,0', false],
  ['0,-89', true],
  ['0,91', false],
])('the start button that is pulled by %s stays: %s', async (way, stays) => {
  const { level, step, ...player } = await openLevel(1088);
  const button = level.node.find('startBtnNode')!;
  const home = button.position;
  player.do(`drag startBtnNode by ${way}`);
  step(0.2);
  expect(button.active).toBe(stays);
  if (stays) expect(button.position.distance(home)).toBeLessThan(0.001);
});

test('a reindeer that is poked again while it still shakes stays in its place', async () => {
  const { level, step, ...player } = await openLevel(1250);
  const reindeer = level.node.find('human1')!;
  const { x } = reindeer;
  player.do('tap human1');
  step(0.05);
  expect(reindeer.x).not.toBe(x);
  player.do('tap human1');
  step(1);
  expect(reindeer.x).toBeCloseTo(x);
});

test('ten blows chop the meat, also where it is no longer as high as it was', async () => {
  const { level, ...player } = await openLevel(1322);
  player.do('tap -140,-60 10 times');
  expect(level.node.find('pork2')!.active).toBe(true);
});

test('the snowman is said to be in the way until somebody touches him again', async () => {
  const { level, ...player } = await openLevel(1265);
  const inTheWay = level.node.find('dialogueNode1')!;
  player.do('drag m1 by 10,5', 'tap horn');
  expect(inTheWay.active).toBe(true);
  player.do('hold m1');
  expect(inTheWay.active).toBe(false);
});
