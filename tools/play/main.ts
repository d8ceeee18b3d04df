/**
 * Plays levels the way a player would and says which can be solved: `npm run play`, `npm run play -- 17 20-25`.
 * A level must not solve itself, must refuse its wrong answer, and must end with both success events in time.
 */
import { readdirSync } from 'node:fs';
import {
  bus,
  Component,
  device,
  director,
  effects,
  instantiate,
  loop,
  onFault,
  type Template,
  view,
} from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { initLocalStorageData } from '../../script/startup/wib_rek_StartUp_DataIniter.ts';
import { levelFolder, readTemplate, useFiles } from '../host.ts';
import { Player } from './player.ts';

/** Seconds in which a level that is left alone must not solve itself. */
const IDLE = 3;
/** Seconds after the last gesture in which the level must have ended. */
const ENDING = 20;
/** Width and height. A tablet shows more at both sides, a tall phone more above and below; levels are solved on all. */
const SCREENS: Record<string, [number, number]> = { tablet: [768, 1024], 'tall phone': [390, 844], phone: [750, 1334] };
/** On each of them pieces are dropped a little elsewhere, as a share of the target's size. */
const BESIDE: Record<string, number> = { tablet: -0.15, 'tall phone': 0.15, phone: 0 };
/** The clip by which the game, too, knows a wrong answer. */
const REFUSED = 'kwibo_vut_error';

function wanted(): number[] {
  const all = readdirSync(levelFolder)
    .map(f => Number(/^kwibo_vut_level(\d+)\.json$/.exec(f)?.[1]))
    .filter(Boolean)
    .sort((a, b) => a - b);
  const asked = process.argv.slice(2).flatMap(range => {
    const [from, to = from] = range.split('-').map(Number);
    return all.filter(n => n >= from && n <= to);
  });
  return process.argv.length > 2 ? asked : all;
}

const heard: string[] = [];

class Ear extends Component {
  override onLoad(): void {
    for (const event of ['game_success1', 'game_success2']) bus.on(event, () => heard.push(event), this);
  }
}

/** Puts a fresh instance of the level on an empty screen. */
function open(template: Template, name: string): Player {
  loop.reset();
  director.start();
  director.world.addComponent(Ear);
  heard.length = 0;
  const player = new Player(instantiate(template, name));
  player.root.position = director.world.ownBox.center;
  director.world.add(player.root);
  player.step(0.1);
  return player;
}

function check(design: number): void {
  const name = `kwibo_vut_level${design}`;
  const template = readTemplate(`kwibo_vut/prefab/level/${name}`);
  const { play } = template;
  if (!play?.right?.length) throw new Error('its template does not say under "play" how it is solved');

  open(template, name).step(IDLE);
  if (heard.includes('game_success1')) throw new Error('it solves itself');

  const canRefuse = 'wrongNode' in open(template, name).root.components[0];
  if (canRefuse && !play.wrong) throw new Error('"play" does not show a wrong answer');
  if (play.wrong?.length) {
    const player = open(template, name);
    for (const line of play.wrong) player.do(line);
    player.step(3);
    if (heard.includes('game_success1')) throw new Error('it accepts the wrong answer');
    if (!heard.includes(REFUSED)) throw new Error('it does not refuse the wrong answer');
  }

  for (const [screen, size] of Object.entries(SCREENS)) {
    view.resize(...size);
    kwibo_vut_Common.fitScreen();
    const player = open(template, name);
    player.beside = BESIDE[screen];
    for (const line of play.right) player.do(line);
    for (let t = 0; t < ENDING && !heard.includes('game_success2'); t += 0.5) player.step(0.5);
    const events = heard.filter(e => e.startsWith('game_success'));
    if (!events.includes('game_success1')) throw new Error(`the right answer does not solve it on a ${screen}`);
    if (events.at(-1) !== 'game_success2') throw new Error(`it is solved but does not end on a ${screen}`);
  }
}

onFault((error, where) => {
  throw error instanceof Error ? new Error(`${where}: ${error.message}`) : new Error(`${where}: ${error}`);
});
await useFiles();
fw.lsd = initLocalStorageData();
effects.play = clip => heard.push(clip);
let solved = 0;
let failed = 0;
const begin = performance.now();
for (const design of wanted()) {
  // The same every time, and another draw for every level.
  let seed = design;
  device.random = () => {
    seed = (seed * 48271) % 2147483647;
    return seed / 2147483647;
  };
  try {
    check(design);
    solved++;
  } catch (error) {
    failed++;
    console.log(`level ${design}: ${(error as Error).message}`);
  }
}
console.log(`played in ${((performance.now() - begin) / 1000).toFixed(1)} s`);
console.log(`${solved} solved, ${failed} failed`);
process.exit(failed || !solved ? 1 : 0);
