/** Rules of the choice, order and reveal levels that their own solutions do not show: moments, bounds and locks. */
import { afterEach, describe, expect, test } from 'vitest';
import type { Component, Node } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { openLevel } from '../support/level.ts';

const screen = { ...kwibo_vut_Common };
afterEach(() => {
  const { isIpad, screenWidth, screenHeight } = screen;
  Object.assign(kwibo_vut_Common, { isIpad, screenWidth, screenHeight });
});

const since = (moments: number[], start: number) => moments.map(at => Math.round((at - start) * 10) / 10);

describe('the end of a level', () => {
  test.each([
    { design: 6, gesture: 'tap btn6', told: [0], ends: 4.5 },
    { design: 10, gesture: 'tap btn6', told: [0], ends: 3.5 },
    { design: 37, gesture: 'tap btn7', told: [0, 1.1], ends: 3.5 },
    { design: 3, gesture: 'tap btn4', told: [0], ends: 2.4 },
  ])('level $design', async ({ design, gesture, told, ends }) => {
    const level = await openLevel(design);
    level.do(gesture);
    level.step(6);
    const [solved] = level.times('game_success1');
    expect(since(level.times('game_success1'), solved)).toEqual(told);
    expect(since(level.times('game_success2'), solved)).toEqual([ends]);
  });

  test('level 38 lets the computer go after a second', async () => {
    const level = await openLevel(38);
    level.do('drag computer by 0,220', 'tap power');
    level.step(3);
    expect(since(level.times('game_success2'), level.times('game_success1')[0])).toEqual([1.4]);
  });
});

test('each wrong option has its own cross, and can be tapped again when that is gone', async () => {
  const level = await openLevel(3);
  level.do('tap btn1', 'tap btn2', 'tap btn1');
  expect(level.clips).toEqual(['kwibo_vut_error', 'kwibo_vut_error']);
  level.step(0.6);
  level.do('tap btn1', 'tap btn4');
  level.step(1);
  expect(level.times('game_quake')).toHaveLength(3);
  expect(level.times('game_success1')).toHaveLength(1);
});

test('levels 1 and 5 offer help late and twice, level 3 once', async () => {
  const tips = async (design: number) => {
    const level = await openLevel(design);
    level.step(70);
    return ['game_tip1', 'game_tip2', 'game_tip3'].map(event => level.times(event).map(Math.round));
  };
  expect(await tips(1)).toEqual([[30], [60], []]);
  expect(await tips(5)).toEqual([[30], [60], []]);
  expect(await tips(3)).toEqual([[], [], [20]]);
});

describe('the hand', () => {
  type Shown = Component & { handNode: Node };

  test.each([
    { design: 1, answer: 'btn6', stays: false },
    { design: 5, answer: 'btn5', stays: true },
    { design: 8, answer: 'switch', stays: false },
  ])('comes to level $design after five seconds', async ({ design, answer, stays }) => {
    const { level, step, ...player } = await openLevel<Shown>(design);
    step(4.8);
    expect(level.handNode.active).toBe(false);
    step(0.3);
    expect([level.handNode.active, level.handNode.opacity]).toEqual([true, 255]);
    player.do(`tap ${answer}`);
    expect(level.handNode.active).toBe(stays);
  });

  test('does not come once the answer is found', async () => {
    const { level, step, ...player } = await openLevel<Shown>(1);
    player.do('tap btn6');
    step(8);
    expect(level.handNode.active).toBe(false);
  });
});

describe('tapping in order', () => {
  const badges = (level: Component) => (level as Component & { numNode: Node[] }).numNode.filter(n => n.active).length;

  test('a wrong order can be seen for a second, then the player begins again', async () => {
    const { level, step, ...player } = await openLevel(35);
    player.do('tap ant', 'tap ant', 'tap cat', 'tap elephant');
    step(0.8);
    expect(badges(level)).toBe(3);
    step(0.3);
    expect(badges(level)).toBe(0);
    player.do('tap ant');
    expect(badges(level)).toBe(0);
    step(0.6);
    player.do('tap elephant', 'tap cat', 'tap ant');
    expect(player.times('game_success1')).toHaveLength(1);
    expect(player.times('game_quake')).toHaveLength(1);
  });
});

describe('level 11', () => {
  type Frames = Component & { whiteFrameNode: Node[] };

  test.each([
    { what: 'an ordinary phone', isIpad: false, screenWidth: 750, screenHeight: 1334, size: [750, 950], y: 5 },
    { what: 'a tall phone', isIpad: false, screenWidth: 750, screenHeight: 1500, size: [750, 1190], y: 20 },
    { what: 'a tablet', isIpad: true, screenWidth: 1000, screenHeight: 1334, size: [1000, 950], y: 0 },
  ])('frames the free part of $what', async ({ size, y, what, ...machine }) => {
    Object.assign(kwibo_vut_Common, machine);
    const { level } = await openLevel<Frames>(11);
    const frame = level.whiteFrameNode[3];
    expect([frame.width, frame.height, frame.y]).toEqual([...size, y]);
  });

  test('another choice can be made while the cross shows, but not handed in', async () => {
    const level = await openLevel(11);
    level.do('tap okBtn', 'tap btn1', 'tap okBtn', 'tap -300,-260', 'tap okBtn');
    expect(level.times('game_success1')).toEqual([]);
    level.step(0.6);
    level.do('tap okBtn');
    expect(level.times('game_success1')).toHaveLength(1);
  });
});

test('level 15 hides the green apple under each of the six', async () => {
  const places = new Set<string>();
  for (let i = 0; i < 6; i++) {
    const { level } = await openLevel<Component & { appleNode: Node[]; rightNode: Node }>(15, {
      random: () => (i + 0.5) / 6,
    });
    const odd = level.appleNode[6].position;
    expect(level.rightNode.position.minus(odd)).toMatchObject({ x: 30, y: -70 });
    places.add(`${odd.x},${odd.y}`);
  }
  expect(places.size).toBe(6);
});

describe('level 17', () => {
  test.each([
    [20, 1],
    [21, 0],
  ])('the pan %i units beside the hen', async (off, solved) => {
    const { level, step, times } = await openLevel<Component & { btnNode: Node[] }>(17);
    const [hen, pan] = level.btnNode;
    pan.position = hen.position.plus(off, -108 - off);
    step(1);
    expect(times('game_success1')).toHaveLength(solved);
  });
});

describe('level 43', () => {
  test('the paper goes to the left only', async () => {
    const { level, step, ...player } = await openLevel<Component & { paperNode: Node }>(43);
    const start = level.paperNode.x;
    player.do('swipe paper right', 'swipe paper up', 'swipe paper down');
    step(1);
    expect(level.paperNode.x).toBe(start);
    player.do('swipe paper left');
    step(1.1);
    expect(level.paperNode.x).toBeCloseTo(start - 1000);
  });
});
