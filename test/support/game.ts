/** Starts the whole game in Node.js on a clock that the test steps, with whatever a player's storage holds. */
import {
  collision,
  device,
  director,
  loop,
  memoryStore,
  resetDevice,
  resources,
  type Store,
  touches,
} from '../../engine/index.ts';
import { boot } from '../../script/boot.ts';
import { useFiles } from '../../tools/host.ts';

const FRAME = 1 / 60;
/** Levels that tests get to: the first ones, the first of some modes, and the last. To read them all takes seconds. */
const VISITED = [...Array.from({ length: 62 }, (_, i) => i + 1), 875, 1249, 1250, 2000];

export interface Start {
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

export async function startGame({ storage = {}, until, machine = {} }: Start = {}): Promise<Game> {
  await useFiles(VISITED);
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
  boot();

  const step = (seconds: number) => {
    for (let t = 0; t < seconds - 1e-6; t += FRAME) loop.step(FRAME);
  };
  const find = (name: string) => [...director.world.all()].find(n => n.name === name && n.isActiveInTree);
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
