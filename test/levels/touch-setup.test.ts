/** Rules of the levels with things to drag, rub and press that their own solutions do not show. */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { touches, vec } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import type { DropSetup } from '../../subpackages/level/frame/TouchSetup.ts';
import { pinchable } from '../../subpackages/level/kit/pinch.ts';
import { fencedArea, playArea } from '../../subpackages/level/kit/ways.ts';
import { find, openLevel } from '../support/level.ts';

const round = (times: number[]) => times.map(t => Math.round(t * 10) / 10);

beforeEach(() => touches.reset());

describe('answers', () => {
  test('each wrong one has a cross of its own, and none stands in the way of the right one', async () => {
    const { level, step, ...player } = await openLevel(299);
    player.do('tap hut', 'tap hut', 'tap house');
    expect(level.node.children.filter(n => n.name === 'wrong' && n.active)).toHaveLength(3);
    player.do('drag sunNode to mountainNode', 'tap hut');
    step(4);
    expect(player.times('game_quake')).toHaveLength(3);
    expect(player.times('game_success1')).toHaveLength(1);
    expect(player.times('game_success2')).toHaveLength(1);
    expect(level.node.children.filter(n => n.name === 'wrong' && n.active)).toHaveLength(0);
  });

  test.each([
    { design: 300, gesture: 'drag duckMouth by 0,-300', ends: 1.4 },
    { design: 298, gesture: 'drag heap by 325,0', ends: 1.9 },
  ])('level $design ends $ends s after its right answer', async ({ design, gesture, ends }) => {
    const { step, ...player } = await openLevel(design);
    player.do(gesture);
    step(3);
    expect(round([player.times('game_success2')[0] - player.times('game_success1')[0]])).toEqual([ends]);
  });

  test('a finger that has gone exactly one unit has neither tapped nor moved anything', async () => {
    const { level, step, ...player } = await openLevel(299);
    const shell = find(level, 'sunNode');
    const { position, worldPosition } = shell;
    const finger = touches.start(worldPosition);
    touches.move(finger, worldPosition.plus(1, 0));
    touches.end(finger);
    step(1);
    expect(shell.position).toEqual(position);
    expect(player.times('game_quake')).toEqual([]);
  });

  test('the shared solving button solves a level once, whatever the player has done', async () => {
    const solve = vi.spyOn(kwibo_vut_Common, 'createResult');
    const { step, ...player } = await openLevel(401);
    player.do('drag one by 0,-200');
    const [{ fn }] = solve.mock.lastCall!;
    fn();
    step(1);
    fn();
    step(3);
    expect(solve).toHaveBeenCalledTimes(1);
    expect(player.times('game_success1')).toHaveLength(1);
    solve.mockRestore();
  });

  test('the shared solving button solves 481 while the mermaid is still at the foot of the mountain', async () => {
    const solve = vi.spyOn(kwibo_vut_Common, 'createResult');
    const { step, ...player } = await openLevel(481);
    solve.mock.lastCall![0].fn();
    step(3);
    expect(player.times('game_success2')).toHaveLength(1);
    solve.mockRestore();
  });
});

test('on a busy picture everything else stays wrong when the thing is found', async () => {
  const { step, clips, ...player } = await openLevel(373);
  player.do('tap spot', 'tap house', 'tap 80,0', 'tap spot');
  step(1);
  expect(clips.filter(clip => clip === 'kwibo_vut_error')).toHaveLength(2);
});

test('a finger that lay on the snail of 411 before the start does not drag it to the finish', async () => {
  const { level, ...player } = await openLevel(411);
  const { x } = find(level, 'snail');
  player.do('hold snail', 'tap goBtn', 'move snail by 200,0');
  expect(find(level, 'snail').x - x).toBeLessThan(100);
  player.do('lift', 'hold snail', 'move snail by 200,0');
  expect(find(level, 'snail').x - x).toBeGreaterThan(200);
});

describe('where a piece can go', () => {
  test('in the play area it slides along top and bottom; a fence stops it altogether', () => {
    const from = vec(0, 340);
    expect(playArea()(vec(20, 360), from)).toEqual(vec(20, 340));
    expect(playArea()(vec(376, 340), from)).toEqual(from);
    expect(fencedArea()(vec(20, 451), from)).toEqual(from);
    expect(fencedArea()(vec(375, 450), from)).toEqual(vec(375, 450));
  });

  test('the sun of 297 does not sink below its place, and falls back when it is let go too soon', async () => {
    const { level, ...player } = await openLevel(297);
    const sun = find(level, 'sun');
    const home = sun.position;
    player.do('hold sun', 'move sun by 30,-100');
    expect(sun.y).toBe(home.y);
    player.do('move sun by 0,150');
    expect(sun.y).toBeGreaterThan(home.y);
    player.do('lift');
    expect(sun.position).toEqual(home);
  });

  test('the heap of 298 goes when the finger lets go of it at the edge, not before', async () => {
    const { step, ...player } = await openLevel(298);
    player.do('hold heap', 'move heap by 325,0');
    step(1);
    expect(player.times('game_success1')).toEqual([]);
    player.do('lift');
    expect(player.times('game_success1')).toHaveLength(1);
  });

  test('a piece stays in the hand when a second finger leaves it', async () => {
    const { level, step, ...player } = await openLevel(401);
    const one = find(level, 'one');
    const { y } = one;
    player.do('hold one', 'move one by 0,-20', 'hold one+5,5', 'lift one+5,5');
    step(1);
    expect(player.times('game_quake')).toEqual([]);
    player.do('move one by 0,-20');
    expect(one.y).toBeCloseTo(y - 40);
  });

  test('what is rubbed, knocked or pinched hears every finger', async () => {
    const cat = await openLevel(332);
    cat.do('hold point', 'rub point 6');
    expect(cat.times('game_success1')).toHaveLength(1);
    const hut = await openLevel(339);
    hut.do('hold circleNode1', 'tap circleNode1+60,0 3');
    expect(hut.times('game_success1')).toHaveLength(1);
    const ox = await openLevel(304);
    ox.do('hold bookSprite', 'hold bookSprite+60,0', 'lift', 'wait 2');
    expect(ox.times('game_quake')).toHaveLength(2);
  });

  test('in 401 a digit on the cat is wrong, and goes back after 0.6 s', async () => {
    const { level, step, ...player } = await openLevel(401);
    const one = find(level, 'one');
    const home = one.position;
    player.do('drag one to mountainNode');
    step(0.4);
    expect(one.position).not.toEqual(home);
    step(0.2);
    expect(one.position).toEqual(home);
    expect(player.times('game_quake')).toHaveLength(1);
    expect(player.times('game_success1')).toEqual([]);
  });
});

test.each([
  { hand: 'a quick phone', pause: 1 / 60, moves: 85 },
  { hand: 'a slow phone', pause: 1 / 20, moves: 29 },
  { hand: 'a finger that often rests', pause: 0.2, moves: 85 },
])('with $hand the cloud of 405 is gone after $moves moves, and those beside it do not count', async hand => {
  const { level, step, ...player } = await openLevel(405);
  const cloud = find(level, 'pointNode');
  const at = cloud.worldPosition;
  const finger = touches.start(at);
  const rub = (moves: number, where = at) => {
    for (let i = 0; i < moves; i++) {
      touches.move(finger, where.plus(i % 2 ? 0 : 10, 0));
      step(hand.pause);
    }
  };
  step(1);
  rub(20, at.plus(0, -cloud.height / 2 - 31));
  rub(hand.moves - 1);
  expect(player.times('game_success1')).toEqual([]);
  rub(1);
  expect(player.times('game_success1')).toHaveLength(1);
  touches.end(finger);
});

describe('the lens', () => {
  test('a drag is no answer, and a tap elsewhere takes the aim away', async () => {
    const { step, ...player } = await openLevel(1012);
    player.do('drag lens to rabbit');
    step(1);
    expect(player.times('game_quake')).toEqual([]);
    player.do('tap tree1', 'tap lens');
    step(1);
    expect(player.times('game_quake')).toHaveLength(2);
    player.do('tap lens');
    step(1);
    expect(player.times('game_success1')).toHaveLength(1);
  });

  test('what it shows lies still beneath it, also where it cannot go on', async () => {
    const { level, ...player } = await openLevel(1012);
    const { worldPosition } = find(level, 'warm');
    player.do('hold lens', 'move lens by -150,200', 'move lens by 600,0');
    const now = find(level, 'warm').worldPosition;
    expect([now.x, now.y].map(Math.round)).toEqual([worldPosition.x, worldPosition.y].map(Math.round));
  });
});

describe('pieces dropped on one another', () => {
  const open = (fields = {}) => {
    const thing = (name: string, x: number) => ({ name, at: [x, -200] as [number, number], size: 100 });
    return openLevel<DropSetup>({
      frame: 'DropSetup',
      nodes: [
        { name: 'ear', text: '耳', at: [0, 200], size: 200 },
        thing('bird', -200),
        thing('frog', 0),
        { ...thing('film', 200), nodes: [{ name: 'videoIcon' }] },
      ],
      fields: { bagArray: ['bird', 'frog', 'film', 'ear'], videoItem: 2, ...fields },
      acts: { frog: { ear: { text: '?' } }, bird: { bird: { by: [100, 0] } } },
    });
  };

  test('the right one solves; it must reach the inner half of the target', async () => {
    const { level, step, ...player } = await open();
    const home = find(level, 'bird').position;
    // The pieces touch, but only at the target's rim.
    player.do('drag bird to 0,60');
    expect(player.times('game_success1')).toEqual([]);
    step(0.2);
    expect(find(level, 'bird').position.distance(home)).toBeLessThan(0.1);
    player.do('drag bird to ear');
    step(1);
    expect(player.times('game_success1')).toHaveLength(1);
    expect(player.times('game_quake')).toEqual([]);
    expect(find(level, 'bird').position).not.toEqual(home);
  });

  test('one that flutters when it has missed comes home all the same, also when it is taken up again', async () => {
    const { level, step, ...player } = await open();
    const bird = find(level, 'bird');
    const home = bird.position;
    player.do('drag bird by 0,60', 'wait 0.1', 'drag bird by 0,60');
    step(0.1);
    expect(bird.position.distance(home)).toBeLessThan(0.1);
    step(2);
    expect(bird.position.distance(home)).toBeLessThan(0.1);
  });

  test('a wrong one gets a cross and is back after half a second; so does a tap', async () => {
    const { level, step, ...player } = await open();
    const frog = find(level, 'frog');
    const home = frog.position;
    player.do('drag frog to ear');
    step(0.3);
    expect(frog.position).not.toEqual(home);
    step(0.3);
    expect(frog.position).toEqual(home);
    player.do('tap frog', 'tap ear');
    step(1);
    expect(player.times('game_quake')).toHaveLength(3);
    expect(frog.scale).toBeCloseTo(1);
  });

  test('beside everything a piece is no answer, also in two fingers, but what its acts list happens', async () => {
    const { level, step, ...player } = await open();
    player.do('hold frog', 'hold frog+9,9', 'move frog by 0,-60', 'move frog+9,9 by 0,-60', 'lift frog', 'lift');
    expect(find(level, 'ear').text).toBe('?');
    step(1);
    expect(player.times('game_quake')).toEqual([]);
  });

  test.each([
    { design: 899, worn: 'peacock', wearer: 'lady' },
    { design: 901, worn: 'specs', wearer: 'man' },
  ])('who touches the $worn of $design touches the $wearer', async ({ design, worn, wearer }) => {
    const { level, step, ...player } = await openLevel(design);
    const [thing, who] = [find(level, worn), find(level, wearer)];
    const sizes = () => [thing.scaleY, who.scaleY];
    const [thingSize, size] = sizes();
    player.do(`hold ${worn}`);
    step(0.2);
    expect(sizes()).toEqual([thingSize, size + 0.05]);
    player.do('lift');
    const cross = level.node.children.find(child => child.name === 'wrong' && child.active)!;
    expect(cross.position).toEqual(level.node.placeOf(who));
  });

  test('a right piece that is spared is not refused', async () => {
    const { step, ...player } = await open({ sparesRight: true });
    player.do('tap bird', 'tap frog');
    step(1);
    expect(player.times('game_quake')).toHaveLength(1);
  });

  test('the video item is no answer while there are videos, and a piece like the others when there are none', async () => {
    const lookVideo = vi.fn();
    kwibo_vut_Common.gameScene = { lookVideo } as unknown as typeof kwibo_vut_Common.gameScene;
    const videos = vi.spyOn(kwibo_vut_Common, 'getConditionByTag').mockReturnValue(true);
    const offered = await open();
    offered.do('tap film');
    offered.step(1);
    expect(find(offered.level, 'videoIcon').active).toBe(true);
    expect(lookVideo).toHaveBeenCalledTimes(1);
    expect(offered.times('game_quake')).toEqual([]);
    videos.mockReturnValue(false);
    const plain = await open();
    plain.do('tap film');
    plain.step(1);
    expect(find(plain.level, 'videoIcon').active).toBe(false);
    expect(lookVideo).toHaveBeenCalledTimes(1);
    expect(plain.times('game_quake')).toHaveLength(1);
    videos.mockRestore();
    kwibo_vut_Common.gameScene = undefined;
  });
});

describe('two fingers', () => {
  const pinch = async () => {
    const { level, step } = await openLevel(299);
    const thing = find(level, 'house');
    pinchable(thing, { min: 0.5, max: 2 });
    return { thing, step, at: thing.worldPosition };
  };

  test('spread a thing up to its limit, and bring it back', async () => {
    const { thing, step, at } = await pinch();
    const [left, right] = [touches.start(at.plus(-10, 0)), touches.start(at.plus(10, 0))];
    const apart = (from: number, to: number) => {
      for (let i = 1; i <= 20; i++) {
        const way = from + ((to - from) * i) / 20;
        touches.move(left, at.plus(-way, 0));
        touches.move(right, at.plus(way, 0));
        step(1 / 60);
      }
    };
    apart(10, 14);
    expect(thing.scale).toBeGreaterThan(1.35);
    expect(thing.scale).toBeLessThan(1.5);
    apart(14, 60);
    expect(thing.scale).toBe(2);
    apart(60, 10);
    expect(thing.scale).toBe(0.5);
  });

  test('one above the other are not taken for one finger by the banner of 898', async () => {
    const { level, ...player } = await openLevel(898);
    const words = () => level.node.children.filter(n => n.name === 'says').map(n => n.child('words')!.text);
    player.do('hold banner+-30,-50', 'hold banner+30,50', 'move banner+30,50 by 30,60', 'lift');
    expect(words()).toEqual(['要往左右撕！']);
    player.do('wait 3', 'tap banner');
    expect(words()).toEqual(['一根手指撕不开！']);
  });

  test('on one point change nothing', async () => {
    const { thing, step, at } = await pinch();
    const [left, right] = [touches.start(at.plus(-10, 0)), touches.start(at)];
    touches.move(left, at);
    step(1 / 60);
    expect(thing.scale).toBe(1);
    touches.move(left, at.plus(-20, 0));
    touches.move(right, at.plus(20, 0));
    step(1 / 60);
    expect(thing.scale).toBe(2);
  });
});
