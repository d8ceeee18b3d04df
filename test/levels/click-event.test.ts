/** Rules of the levels that end in a story which their own solutions do not show. */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { bus, loop, type Node, touches, vec, view } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { find, openLevel } from '../support/level.ts';

const CROSS = 'kwibo_vut_error';
const crosses = (clips: string[]) => clips.filter(clip => clip === CROSS).length;
const round = (times: number[]) => times.map(t => Math.round(t * 10) / 10);

/** A finger that takes a thing and lets it go so far away, all within one frame. */
function flick(thing: Node, x: number, y: number): void {
  const from = thing.worldBox().center;
  const finger = touches.start(from);
  touches.move(finger, from.plus(vec(x, y)));
  touches.end(finger);
}

beforeEach(() => touches.reset());
afterEach(() => vi.restoreAllMocks());

describe('pieces', () => {
  test('a misplaced piece is home before its cross shows there', async () => {
    const { level, step, clips, ...player } = await openLevel(1249);
    const card = find(level, 'card');
    const home = card.position;
    player.do('hold card', 'move card by 0,300', 'lift');
    step(0.1);
    expect([card.position, crosses(clips)]).toEqual([home, 0]);
    step(0.1);
    expect(crosses(clips)).toBe(1);
    expect(find(level, 'wrong').parent!.children.find(n => n.name === 'wrong' && n.active)!.position).toEqual(home);
    step(1);
    expect(player.times('game_quake')).toEqual([]);
  });

  test.each([
    { way: 4.9, crossed: 0 },
    { way: 5, crossed: 1 },
  ])('the right piece let go after $way units gets $crossed crosses', async ({ way, crossed }) => {
    const { level, step, clips } = await openLevel(1249);
    flick(find(level, 'sock2'), way, 0);
    step(0.5);
    expect(crosses(clips)).toBe(crossed);
  });

  test('on holidays a second finger picks up nothing', async () => {
    const { level, ...player } = await openLevel(1249);
    const card = find(level, 'card');
    const sock = find(level, 'sock2');
    const { position } = card;
    const { y } = sock;
    player.do('hold sock2', 'hold card', 'move card by 0,200', 'move sock2 by 0,50');
    expect(card.position).toEqual(position);
    expect(sock.y).toBeCloseTo(y + 50);
  });

  test.each([
    { design: 1249, held: 'sock2', other: 'card', crossed: 1 },
    { design: 1324, held: 'dumplin1', other: 'magnet', crossed: 0 },
  ])(
    'a second finger that leaves $other of $design gets $crossed crosses',
    async ({ design, held, other, crossed }) => {
      const { step, clips, ...player } = await openLevel(design);
      player.do(`hold ${held}`, `hold ${other}`, `lift ${other}`);
      step(1);
      expect(crosses(clips)).toBe(crossed);
    },
  );

  test.each([
    { design: 273, held: ['mainBar1', 'targetNode1'], dropped: 'drag mainBar2 to targetNode2' },
    { design: 276, held: ['pork', 'targetNode1'], dropped: 'drag grass1 by 0,60' },
  ])(
    'what one finger drops in $design does not let go of what another one holds',
    async ({ design, held, dropped }) => {
      const player = await openLevel(design);
      const [piece, place] = held;
      player.do(`hold ${piece}`, `move ${piece} to ${place}`, dropped, 'wait 2');
      expect(player.times('game_success1')).toEqual([]);
      player.do('lift', 'wait 3');
      expect(player.times('game_success1')).toHaveLength(1);
    },
  );

  test.each([
    { design: 271, piece: 'cushion' },
    { design: 4, piece: 'leaf1' },
    { design: 116, piece: 'angel' },
  ])("the $piece of $design does not stay under the game's own buttons", async ({ design, piece }) => {
    const { level, step, ...player } = await openLevel(design);
    for (const edge of [-640, 640]) {
      player.do(`drag ${piece} to 0,${edge}`);
      step(0.4);
      expect(Math.abs(find(level, piece).worldBox().center.y - view.height / 2)).toBeLessThan(view.height / 2 - 142);
    }
  });

  test('on a tall phone a leaf that is let go on the way back comes out beneath it', async () => {
    view.resize(390, 844);
    const { level, step, ...player } = await openLevel(4);
    player.do('drag leaf1 to 0,900');
    step(0.4);
    const below = view.height - find(level, 'leaf1').worldPosition.y;
    view.resize(750, 1334);
    expect(below).toBeGreaterThan(234);
  });

  test('one rose is one rose, however often it is let go on its way', async () => {
    const { level, step, ...player } = await openLevel(936);
    player.do('drag rose1 to goddess');
    flick(find(level, 'rose1'), 10, 0);
    step(3);
    expect(player.times('game_success1')).toEqual([]);
    player.do('drag rose2 to goddess');
    step(3);
    expect(player.times('game_success1')).toHaveLength(1);
  });

  test('what comes off in the hand is no wrong tap on its owner, also when his robe was tried first', async () => {
    const { clips, ...player } = await openLevel(1321);
    player.do('drag cloth2 by 0,150', 'drag shoes2 by 0,-140', 'wait 1', 'drag cloth2 by 0,-140', 'wait 3');
    expect([crosses(clips), player.times('game_success1').length]).toEqual([0, 1]);
  });

  test('the finger that holds the coach of 942 while its lid goes up has not knocked at the window', async () => {
    const { clips, ...player } = await openLevel(942);
    player.do('hold pane', 'hold carCover', 'move carCover by 0,100', 'lift carCover', 'wait 1', 'lift pane');
    expect(crosses(clips)).toBe(0);
    player.do('tap pane');
    expect(crosses(clips)).toBe(1);
  });

  test('digits that are changing places cannot change back', async () => {
    const { level, step, ...player } = await openLevel(256);
    player.do('drag three to two');
    flick(find(level, 'two'), 5, 5);
    step(4);
    expect(player.times('game_success1')).toHaveLength(1);
    expect(player.times('game_success2')).toHaveLength(1);
  });

  test('scissors that lie on the plug and the cord have cut the plug only', async () => {
    const { step, clips, ...player } = await openLevel(254);
    player.do('drag scissors to actionNodeHold+0,10');
    step(1);
    expect(crosses(clips)).toBe(1);
  });
});

test.each([
  { offered: true, films: 1, crossed: 0 },
  { offered: false, films: 0, crossed: 1 },
])('the ring with a film offered: $offered', async ({ offered, films, crossed }) => {
  vi.spyOn(kwibo_vut_Common, 'getConditionByTag').mockReturnValue(offered);
  const lookVideo = vi.fn();
  vi.spyOn(kwibo_vut_Common, 'gameScene', 'get').mockReturnValue({ lookVideo } as never);
  const { level, step, clips, ...player } = await openLevel(936);
  expect(find(level, 'videoIcon').active).toBe(offered);
  player.do('tap ring');
  step(1);
  expect([lookVideo.mock.calls.length, crosses(clips)]).toEqual([films, crossed]);
});

describe('stories', () => {
  test.each([
    { design: 246, piece: 'redBag', target: 'boy1', lasts: 3.4, holds: 1.5 },
    { design: 1254, piece: 'detergent', target: 'human1', lasts: 3.1, holds: 1 },
  ])('level $design tells one of $lasts s before its tick', async ({ design, piece, target, lasts, holds }) => {
    const { step, ...player } = await openLevel(design);
    const opened = loop.time;
    player.do(`hold ${piece}`, `move ${piece} to ${target}`);
    const dropped = loop.time - opened;
    player.do('lift');
    step(7);
    const [begin] = player.times('game_success1');
    expect(round([begin - dropped, player.times('game_success2')[0] - begin - 0.4])).toEqual([lasts, holds]);
  });

  test.each([
    { wrong: 'an egg for itself', gestures: ['tap egg1', 'tap egg2'] },
    {
      wrong: 'two eggs in one sweep',
      gestures: ['hold hammer', 'move hammer to egg1', 'move hammer to egg2', 'lift', 'tap egg3'],
    },
  ])('$wrong starts the level over, once', async ({ gestures }) => {
    const { level, step, ...player } = await openLevel(247);
    let restarts = 0;
    bus.on('game_initLevel', () => restarts++, level.node);
    player.do(...gestures);
    step(4);
    expect(restarts).toBe(1);
  });

  test('the wings come off after three taps, each less than two seconds after the last', async () => {
    const { level, step, ...player } = await openLevel(937);
    const wings = find(level, 'birdWingNode');
    const { y } = wings;
    player.do('tap birdWingLeft 2', 'wait 2', 'tap birdWingRight 2', 'wait 0.5');
    expect(wings.y).toBe(y);
    player.do('tap birdWingLeft', 'wait 0.5');
    expect(wings.y).toBeCloseTo(y + 200);
    player.do('drag birdWingNode by 0,-150', 'wait 0.5');
    expect(wings.y).toBeCloseTo(y + 200);
  });

  test('two short presses on the mask do not add up', async () => {
    const { step, ...player } = await openLevel(938);
    player.do('hold mask', 'wait 1.9', 'lift', 'hold mask', 'wait 1.9', 'lift');
    step(2);
    expect(player.times('game_success1')).toEqual([]);
  });

  test('the mask does not stay stretched when the first of two fingers has left', async () => {
    const { level, ...player } = await openLevel(938);
    const { position } = find(level, 'mask');
    player.do('hold mask', 'hold mask+30,0', 'lift mask', 'move mask+30,0 by 90,0', 'lift', 'wait 1');
    expect(find(level, 'mask').position).toEqual(position);
  });

  test('a pilot who was named in the middle of a shake is not looked for any more', async () => {
    const { level, ...player } = await openLevel(349, { random: () => 0 });
    player.do('pose SHAKE', 'tap pilot1', 'wait 1');
    expect(player.times('game_success1')).toHaveLength(1);
    expect(find(level, 'pilot2').children[0].active).toBe(false);
  });

  test('the demon of 353 is burst by pokes, not by rubbing', async () => {
    const { ...player } = await openLevel(353);
    player.do('rub boss 3', 'wait 2');
    expect(player.times('game_success1')).toEqual([]);
    player.do('tap boss 5', 'wait 2');
    expect(player.times('game_success1')).toHaveLength(1);
  });

  test('the right lamp of 351 is gone in a blink, also after a miss', async () => {
    const stopAfter = async (seconds: number) => {
      const player = await openLevel(351);
      // Stopped on the last lamp, the light begins anew with the first.
      player.do('tap greenLongBtn', 'wait 1.4', 'tap greenLongBtn');
      player.do('tap greenLongBtn', `wait ${seconds}`, 'tap greenLongBtn', 'wait 1');
      return player.times('game_success1').length;
    };
    expect([await stopAfter(1.12), await stopAfter(1.25)]).toEqual([1, 0]);
  });

  test('the crocodile lets go of everything after one wrong tooth', async () => {
    const { level, ...player } = await openLevel(352);
    const mouth = find(level, 'head1');
    player.do('tap 1', 'tap 2', 'tap 3');
    expect(find(level, '4').child('lb')!.active).toBe(false);
    player.do('tap 5', 'wait 0.2');
    expect(mouth.active).toBe(false);
    player.do('wait 0.5');
    expect([mouth.active, mouth.children.every(tooth => tooth.active && tooth.child('lb')!.active)]).toEqual([
      true,
      true,
    ]);
  });

  test('a donkey is only poked inside his outline', async () => {
    const { level, step, clips, ...player } = await openLevel(1250);
    player.do('tap human2+-140,-135');
    step(1);
    expect(crosses(clips)).toBe(0);
    player.do('tap human2+0,0');
    step(1);
    expect(crosses(clips)).toBe(1);
    expect(find(level, 'human2').scale).toBe(1);
  });

  test('two fingers on one point leave a photo as it is', async () => {
    const { level } = await openLevel(941);
    const photo = find(level, 'goddessFat');
    const { scaleX } = photo;
    const at = photo.worldPosition;
    const fingers = [touches.start(at), touches.start(at)];
    for (const finger of fingers) touches.move(finger, at.plus(20, 0));
    loop.step(1 / 60);
    expect(photo.scaleX).toBe(scaleX);
  });

  test('help that falls due while the crocodile has shut its mouth waits until it opens', async () => {
    const { step, ...player } = await openLevel(352);
    kwibo_vut_Common.tipBtnQuackTime = 8;
    step(7.7);
    player.do('tap 5');
    step(0.35);
    expect(player.times('game_tip3')).toEqual([]);
    step(0.5);
    expect(player.times('game_tip3')).toHaveLength(1);
  });
});

test('only the spot where something is missing solves 1255, and a ring shows it', async () => {
  const names = ['human', 'chalk', 'pointer', 'triggerNode', 'redCirle'];
  const nodes = names.map((name, i) => ({ name, at: [0, 100 * i - 200] as [number, number], size: 80 }));
  const { level, step, clips, ...player } = await openLevel({ component: 'kwibo_vut_level1255', nodes });
  player.do('tap human', 'tap chalk', 'drag pointer to triggerNode');
  step(0.5);
  expect([crosses(clips), find(level, 'redCirle').active]).toEqual([3, false]);
  player.do('tap triggerNode');
  step(2);
  expect(find(level, 'redCirle').active).toBe(true);
  expect(player.times('game_success2')).toHaveLength(1);
});
