/** The keys of the game scene belong to a level for a while. */
import { expect, test } from 'vitest';
import { touches } from '../../engine/index.ts';
import { levelMaps } from '../../script/common/levelMaps.ts';
import { useFiles } from '../../tools/host.ts';
import { playAt } from '../support/gameScene.ts';

test('a tap anywhere on the key bar opens the door; in the next level its plus leads to the shop again', async () => {
  await useFiles([343, 344]);
  const game = await playAt({ level: levelMaps.levelMap2.indexOf(343) + 1 });
  const { addKeyBtnNode } = game.help;
  const { shopNode } = game.scene;
  const tapPlus = () => {
    touches.end(touches.start(addKeyBtnNode.worldPosition));
    game.step(4.5);
  };
  tapPlus();
  expect([shopNode.children.length, game.shows('nextBtnNode')]).toEqual([0, true]);
  game.tap('nextBtnNode');
  game.step(0.2);
  tapPlus();
  expect(shopNode.children.length).toBe(1);
});

test('the key in the bar opens the gate when it is dragged there, but not by a tap', async () => {
  await useFiles([827]);
  const game = await playAt({ mode: 1, level: levelMaps.levelMap_newGame1.indexOf(827) + 1 });
  const level = game.scene.levelNode;
  const [key, gate] = [level.find('key')!, level.find('door1')!];
  touches.end(touches.start(key.worldPosition));
  game.step(0.2);
  expect(gate.active).toBe(true);
  touches.end(touches.start(key.worldPosition), gate.worldPosition);
  game.step(0.1);
  expect(gate.active).toBe(false);
});
