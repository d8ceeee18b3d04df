/** A film takes its time to come. What it earns is paid once, wherever the player is by then, and moves nobody. */
import { afterEach, expect, test, vi } from 'vitest';
import { director } from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { leadTo } from '../script/kwibo_vut_Common.ts';
import { GamePanel } from '../script/ui/base/panel.ts';
import { type Playing, playAt } from './support/gameScene.ts';
import { cleared } from './support/record.ts';

afterEach(() => {
  vi.restoreAllMocks();
});

/** Who asks: in which level, whether it is solved first, what is tapped, and the keys that the film brings. */
const askers: [who: string, level: number, isSolved: boolean, taps: string[], keys: number][] = [
  ['the key button', 15, false, ['getKeyBtn'], 1],
  ['the shop', 15, false, ['addKeyBtnNode', 'lookBtn'], 1],
  ['the level-cleared panel', 15, true, ['lookVideoBtn'], 1],
  ['the sign-in', 15, true, ['taskBtn', '$videoGet1Btn'], 2],
  ['a new house', 8, true, ['m_btnHome'], 1],
  ['a new student', 13, true, ['m_btnHome'], 1],
  ['a chest', 10, true, ['videoBtn'], 1],
];

function closePanels(game: Playing): void {
  for (const name of ['m_btnClose', '$closeBtn', 'closeBtn']) {
    for (let i = 0; i < 9 && game.shows(name); i++) {
      game.tap(name);
      game.step(0.5);
    }
    expect(game.shows(name)).toBe(false);
  }
}

const places: Record<string, (game: Playing) => void> = {
  'has closed what asked': closePanels,
  'plays the next level': game => {
    closePanels(game);
    if (!game.scene.successState) game.solve();
    game.step(1);
    game.tap('nextBtnNode');
    game.step(1);
  },
  'has gone home': game => {
    leadTo('home');
    game.step(2);
  },
};

const seen = () => ({
  scene: director.sceneName,
  level: fw.cls.lvIndex.currentLevel,
  panels: director.world.getAll(GamePanel).flatMap(panel => (panel.node.isActiveInTree ? panel.node.name : [])),
});

test.each(askers.flatMap(([who, ...asking]) => Object.keys(places).map(place => [who, place, ...asking] as const)))(
  'asked for by %s it does so when the player %s',
  async (_who, place, level, isSolved, taps, keys) => {
    const game = await playAt({
      level,
      record: { firstTimeToPlay: false, clearLv: cleared(level - 1) },
      config: { videoSelect: 1, istaskBackBtn: 1 },
      machine: { random: () => 0.3 },
    });
    const film = vi.spyOn(fw.sdk, 'showVideoAD').mockImplementation(() => {});
    if (isSolved) {
      game.solve();
      game.step(6);
    }
    for (const name of taps) {
      game.tap(name);
      game.step(0.5);
    }
    game.step(1.2);
    places[place](game);
    const before = seen();
    const had = fw.lsd.keyCount.value;
    film.mock.lastCall![0]();
    game.step(3);
    expect([fw.lsd.keyCount.value - had, seen()]).toEqual([keys, before]);
  },
);
