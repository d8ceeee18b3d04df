/** Opens the game scene at a level, for tests of what happens in and after one. */
import { bus, Component, director, registerComponents, resources } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import type { quimbel_game } from '../../script/quimbel_game.ts';
import { type Game, type Start, startGame, strict } from './game.ts';
import { stored } from './record.ts';

export interface Playing extends Game {
  scene: quimbel_game;
  /** The buttons that help, beside it. */
  help: quimbel_game['help'];
  /** Names of the levels that stand in the scene. */
  levels(): string[];
  /** The level says that it is solved and over. */
  solve(): void;
}

export interface At extends Start {
  level?: number;
  mode?: number;
  /** What the player's record holds. */
  record?: Record<string, unknown>;
  config?: Record<string, unknown>;
  /** Runs when everything but the scene stands. */
  before?: () => void;
}

export async function playAt({
  level = 1,
  mode = 0,
  record = {},
  config = {},
  before,
  ...start
}: At = {}): Promise<Playing> {
  strict();
  // The scene of an earlier test would still hear what happens in this one.
  director.scene?.destroy();
  const game = await startGame({ storage: stored(record), ...start });
  Object.assign(kwibo_vut_Common.lauchConfig, config);
  fw.cls.lvIndex.currentGameIndex = mode;
  fw.cls.lvIndex.jumpToLv(level);
  before?.();
  kwibo_vut_Common.previousSceneIndex = 4;
  for (let t = 0; t < 3 && director.sceneName !== 'quimbel_game'; t += 0.05) game.step(0.05);
  game.step(0.1);
  const scene = kwibo_vut_Common.gameScene as quimbel_game;
  return {
    ...game,
    scene,
    help: scene.help,
    levels: () => scene.levelNode.children.map(child => child.name),
    solve() {
      bus.emit('game_success1');
      bus.emit('game_success2');
      game.step(0.1);
    },
  };
}

/** Stands in for panels that tests need whether or not they are built; `told` is what they heard. */
export function standIn(...panels: string[]): string[] {
  const told: string[] = [];
  for (const name of panels) {
    const hear =
      (operation: string) =>
      (...args: unknown[]) =>
        void told.push([name, operation, ...args.filter(a => typeof a !== 'function')].join(' '));
    class Panel extends Component {
      open = hear('open');
      initData = hear('initData');
      override onEnable(): void {
        told.push(name);
      }
    }
    registerComponents({ [name]: Panel });
  }
  const { source } = resources;
  resources.source = (path, answer) => {
    const name = path.split('/').pop()!;
    const component = panels.find(panel => name === panel || PATHS[panel] === name);
    if (path.includes('/ui/') && component) answer(null, { component, size: [750, 1334] });
    else source(path, answer);
  };
  return told;
}

/** Templates that are not named like their components. */
const PATHS: Record<string, string> = { kwibo_vut_Skip: 'kwibo_vut_skipUI' };
