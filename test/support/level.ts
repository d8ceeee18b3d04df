/** Opens one level by itself on a clock that the test steps, and notes what it tells the game and when. */
import {
  bus,
  type Component,
  collision,
  device,
  director,
  effects,
  instantiate,
  loop,
  type Node,
  resetDevice,
  type Template,
  touches,
} from '../../engine/index.ts';
import { readTemplate, useFiles } from '../../tools/host.ts';
import { Player } from '../../tools/play/player.ts';

const EVENTS = ['game_success1', 'game_success2', 'game_quake', 'game_tip1', 'game_tip2', 'game_tip3'];

export interface OpenLevel<T extends Component> {
  level: T;
  /** Gestures as in a template's "play". */
  do(...gestures: string[]): void;
  step(seconds: number): void;
  /** Seconds since the level stood at which it sent the event. */
  times(event: string): number[];
  /** Clips played so far. */
  clips: string[];
}

/** What the level has under that name. */
export const find = (level: Component, name: string): Node => level.node.find(name)!;

export async function openLevel<T extends Component>(
  design: number | Template,
  machine: Partial<typeof device> = {},
): Promise<OpenLevel<T>> {
  const name = `kwibo_vut_level${design}`;
  const template = typeof design === 'number' ? readTemplate(`kwibo_vut/prefab/level/${name}`) : design;
  // Only the level's own code is read: hundreds of others would take seconds.
  await useFiles([Number(template.component?.replace('kwibo_vut_level', ''))]);
  resetDevice();
  Object.assign(device, machine);
  loop.reset();
  touches.reset();
  collision.reset();
  director.start();
  const player = new Player(instantiate(template, name));
  const heard: { event: string; at: number }[] = [];
  const clips: string[] = [];
  const begin = loop.time;
  for (const event of EVENTS) bus.on(event, () => heard.push({ event, at: loop.time - begin }), player.root);
  effects.play = clip => clips.push(clip);
  player.root.position = director.world.ownBox.center;
  director.world.add(player.root);
  return {
    level: player.root.components[0] as T,
    do: (...gestures) => gestures.forEach(g => void player.do(g)),
    step: seconds => player.step(seconds),
    times: event => heard.filter(h => h.event === event).map(h => h.at),
    clips,
  };
}
