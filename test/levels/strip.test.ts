/** Scenes that scroll in pieces, and what their levels count. */
import { beforeEach, expect, test, vi } from 'vitest';
import { touches, vec } from '../../engine/index.ts';
import { find, openLevel } from '../support/level.ts';

beforeEach(() => {
  touches.reset();
  vi.spyOn(console, 'log').mockImplementation(() => {});
});

test('each piece stops at the end of its own band, and goes home to where the strip has put it', async () => {
  const { level, ...player } = await openLevel(893);
  const gowns = [1, 2, 3, 4].map(i => find(level, `skirt${i}`));
  const places = () => gowns.map(gown => Math.round(gown.x));
  player.do('drag 0,-495 by 300,0');
  expect(places()).toEqual([-240, 0, 240, 500]);
  player.do('drag 0,-495 by -350,0', 'drag skirt2 by 60,40', 'wait 0.2');
  expect(places()).toEqual([-480, -240, 0, 240]);
});

test('a gown that she takes off goes back to its place, and no gown is ever marked wrong', async () => {
  const { level, ...player } = await openLevel(893);
  const [second, third] = ['skirt2', 'skirt3'].map(name => find(level, name));
  const home = second.position;
  player.do('drag skirt2 to girl');
  expect(second.active).toBe(false);
  player.do('drag skirt3 to girl', 'wait 0.6');
  expect([second.active, third.active]).toEqual([true, false]);
  expect(second.position.distance(home)).toBeLessThan(0.001);
  expect(player.clips).not.toContain('kwibo_vut_error');
});

test('her photo jumps after fifty moves of the wet pad, three times, and says a word the second time', async () => {
  const { level, ...player } = await openLevel(910);
  const word = find(level, 'word');
  player.do('drag 0,-490 by -150,0', 'drag cleanser to cottonPadNode1', 'hold cottonPadNode2');
  player.do('move cottonPadNode2 to girlNode2');
  const clicks = () => player.clips.filter(clip => clip === 'kwibo_vut_click').length;
  const before = clicks();
  const spoke: boolean[] = [];
  for (let i = 0; i < 20; i++) {
    player.do('move cottonPadNode2 by 20,0', 'move cottonPadNode2 by -20,0');
    spoke.push(word.active);
  }
  expect(clicks() - before).toBe(3);
  expect(spoke.indexOf(true)).toBeGreaterThan(2);
  expect(spoke.at(-1)).toBe(false);
});

test('the wet pad stays in the picture, wherever and however fast it is taken', async () => {
  const { level, step, ...player } = await openLevel(910);
  player.do('drag cleanser to cottonPadNode1');
  const pad = find(level, 'cottonPadNode2');
  for (const way of [vec(0, 900), vec(-900), vec(900), vec(0, -900)]) {
    const finger = touches.start(pad.worldPosition);
    touches.move(finger, pad.worldPosition.plus(way));
    step(0.1);
    touches.end(finger);
    step(1);
    expect(touches.under(pad.worldPosition)).toBe(pad);
  }
});

test('from the moment he is a courier only the door answers', async () => {
  const { level, ...player } = await openLevel(915);
  player.do('drag -250,-460 by 100,0', 'drag cloth to boyNode1', 'wait 1.5');
  const pin = find(level, 'pin');
  const { x } = pin;
  player.do('drag 0,-480 by -100,0', 'drag pin by 50,0');
  expect(pin.x).toBe(x);
  player.do('tap doorNode1', 'wait 5');
  expect(player.times('game_success2')).toHaveLength(1);
});

test.each([
  { to: '349,51', solves: true },
  { to: '349,119', solves: true },
  { to: '350,70', solves: false },
  { to: '300,50', solves: false },
  { to: '300,120', solves: false },
])('the ring at $to is near enough: $solves', async ({ to, solves }) => {
  const player = await openLevel(960);
  player.do('drag 0,-340 by -260,0', `tap ${to}`, 'tap okBtn', 'wait 3');
  expect(player.times('game_success1')).toHaveLength(solves ? 1 : 0);
});

test('he gives in only when the toy is held without a break, and a touch that the phone takes away ends the hold', async () => {
  const { level, step, ...player } = await openLevel(961);
  const offer = find(level, 'swapBtn');
  player.do('hold cameraNode2', 'wait 1.3', 'lift', 'hold cameraNode2', 'wait 1.3');
  touches.cancel();
  step(3);
  expect(offer.active).toBe(false);
  player.do('hold cameraNode2', 'wait 1.6');
  expect(offer.active).toBe(true);
});
