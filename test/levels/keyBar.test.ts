/** The keys of the game scene belong to a level for a while. */
import { afterEach, expect, test } from 'vitest';
import { bus, touches, view } from '../../engine/index.ts';
import { levelMaps } from '../../script/common/levelMaps.ts';
import { useFiles } from '../../tools/host.ts';
import { playAt } from '../support/gameScene.ts';

afterEach(() => view.resize(375, 667));

test.each([
  [71, 'key'],
  [100, 'levelLabel'],
])('level %i is solved by what lies above it, also when the window has changed its shape', async (design, name) => {
  const game = await playAt({ level: levelMaps.levelMap2.indexOf(design) + 1, levels: [design] });
  view.resize(390, 844);
  game.tap(name);
  game.step(0.1);
  expect(game.scene.successState).toBe(1);
});

test('a tap anywhere on the key bar opens the door; when that is open, its plus leads to the shop again', async () => {
  await useFiles([343]);
  const game = await playAt({ level: levelMaps.levelMap2.indexOf(343) + 1 });
  const { addKeyBtnNode } = game.help;
  const { shopNode } = game.scene;
  const tapPlus = () => {
    touches.end(touches.start(addKeyBtnNode.worldPosition));
    game.step(4.5);
  };
  view.resize(390, 844);
  tapPlus();
  expect([shopNode.children.length, game.shows('nextBtnNode')]).toEqual([0, true]);
  tapPlus();
  expect(shopNode.children.length).toBe(1);
});

test('the plus leads to the shop again, too, when the level with the locked door was skipped', async () => {
  await useFiles([343]);
  const game = await playAt({ level: levelMaps.levelMap2.indexOf(343) + 1 });
  for (const event of ['game_success1', 'game_success2']) bus.emit(event);
  game.step(1);
  touches.end(touches.start(game.help.addKeyBtnNode.worldPosition));
  game.step(1);
  expect(game.scene.shopNode.children.length).toBe(1);
});

test('the key in the bar opens the gate when it is dragged there, but not by a tap', async () => {
  await useFiles([827]);
  const game = await playAt({ mode: 1, level: levelMaps.levelMap_newGame1.indexOf(827) + 1 });
  const level = game.scene.levelNode;
  const [key, gate] = [level.find('key')!, level.find('door1')!];
  touches.end(touches.start(key.worldPosition));
  game.step(0.2);
  expect(gate.active).toBe(true);
  view.resize(390, 844);
  const [, keyInBar] = game.scene.keyBarNode.children;
  touches.end(touches.start(keyInBar.worldPosition), gate.worldPosition);
  game.step(0.1);
  expect(gate.active).toBe(false);
});
