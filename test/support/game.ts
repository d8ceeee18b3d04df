/** Starts the whole game in Node.js on a clock that the test steps, with whatever a player's storage holds. */
import { vi } from 'vitest';
import {
  collision,
  device,
  director,
  loop,
  memoryStore,
  type Node,
  onFault,
  resetDevice,
  resources,
  type Store,
  touches,
} from '../../engine/index.ts';
import { boot } from '../../script/boot.ts';
import { levelMaps } from '../../script/common/levelMaps.ts';
import { themeModes } from '../../script/common/themeModes.ts';
import { platformCtrlers } from '../../script/sdk/platformCtrlers.ts';
import { StartUpMgr } from '../../script/startup/wib_rek_StartUp.ts';
import { useFiles } from '../../tools/host.ts';
import { codeOf } from '../../tools/levels.ts';

const FRAME = 1 / 60;
const maps = [levelMaps.levelMap2, ...Object.values(themeModes).map(mode => mode.levels)];
/** Levels that tests get to: the first of the main line, and both ends of the modes. To read them all takes seconds. */
const VISITED = [...maps[0].slice(0, 62), ...maps.flatMap(map => [...map.slice(0, 3), ...map.slice(-1)])];

export interface Start {
  /** Design numbers of the levels that are played, if it is not the usual ones. */
  levels?: readonly number[];
  /** What the player has stored, or a store that several starts share. */
  storage?: Record<string, string> | Store;
  /** Runs until this scene stands. */
  until?: string;
  /** Changes to the machine before anything starts. */
  machine?: Partial<typeof device>;
}

export interface Game {
  step(seconds: number): void;
  /** A finger on the middle of the node with that name. */
  tap(name: string): void;
  /** Whether a node with that name is on the screen. */
  shows(name: string): boolean;
}

/** The node with that name that can be seen. */
export const find = (name: string) => [...director.world.all()].find(n => n.name === name && n.isActiveInTree) as Node;

/** Nothing is written to the console, and no fault goes unseen. */
export function strict(): void {
  for (const say of ['log', 'error', 'warn'] as const) vi.spyOn(console, say).mockImplementation(() => {});
  onFault((error, where) => {
    throw new Error(`${where}: ${error}`);
  });
}

export async function startGame({ levels = VISITED, storage = {}, until, machine = {} }: Start = {}): Promise<Game> {
  await useFiles(levels.map(codeOf));
  resetDevice();
  const store =
    typeof storage.read === 'function' ? (storage as Store) : memoryStore(storage as Record<string, string>);
  Object.assign(device, { store }, machine);
  loop.reset();
  touches.reset();
  collision.reset();
  director.reset();
  resources.reset();
  director.start();
  StartUpMgr.platformCtrlers = platformCtrlers;
  boot();

  const step = (seconds: number) => {
    for (let t = 0; t < seconds - 1e-6; t += FRAME) loop.step(FRAME);
  };
  step(3 * FRAME);
  for (let t = 0; until && director.sceneName !== until; t += FRAME) {
    if (t > 5) throw new Error(`the scene "${until}" does not come; "${director.sceneName}" stands`);
    step(FRAME);
  }
  return {
    step,
    tap(name) {
      const node = find(name);
      if (!node) throw new Error(`there is no "${name}" to tap`);
      touches.end(touches.start(node.worldBox().center));
      step(FRAME);
    },
    shows: name => !!find(name),
  };
}
