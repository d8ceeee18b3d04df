/**
 * Proves one level by playing it: it must not solve itself, nor by a tap on what is no answer, must refuse its wrong answer,
 * must end with both success events, in time, on every screen, and must bear slow fingers and whatever impatient ones do to
 * it. A fault is told so that its author can act.
 */

import { join } from 'node:path';
import type { Template, Vec } from '../../engine/index.ts';
import {
  bus,
  Component,
  collision,
  device,
  director,
  effects,
  instantiate,
  loop,
  onFault,
  touches,
  view,
} from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { PROMOTED } from '../../script/common/levelMaps.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { initLocalStorageData } from '../../script/startup/wib_rek_StartUp_DataIniter.ts';
import { readJson } from '../assets/files.ts';
import { namedLevels } from '../levels.ts';
import { useFilms } from './films.ts';
import { fumble } from './fumble.ts';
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
/** Random gestures for each level, and how many of them one attempt lasts. */
const FUMBLES = 300;
const ATTEMPT = 60;
/** Gestures that go on while a level already ends. */
const AFTERWARDS = 8;
/** Seconds for which a slow finger stays down when it taps, and frames that it takes for one drag. */
const SLOW = { rests: 0.4, pace: 90 };
/** Most seconds by which a level may end too early or too late. */
const SLACK = 0.05;

/** Seconds from the answer to the end of each level that must keep to a time; a new level need not. */
const endings = new Map<number, number>();
for (const [seconds, levels] of Object.entries<string>(readJson(join(import.meta.dirname, 'endings.json'))))
  for (const design of namedLevels(levels.split(' '))) endings.set(design, +seconds);

/** Clips and events, each with its moment. */
const heard: { what: string; at: number }[] = [];
const hear = (what: string) => heard.push({ what, at: loop.time });
const times = (what: string) => heard.filter(h => h.what === what).length;
const momentOf = (what: string) => heard.find(h => h.what === what)!.at;

class Ear extends Component {
  override onLoad(): void {
    for (const event of ['game_success1', 'game_success2']) bus.on(event, () => hear(event), this);
  }
}

/** The same draw every time, and another one for every level. */
function dice(seed: number): () => number {
  let state = (seed * 7919 + 1) % 2147483647;
  return () => {
    state = (state * 48271) % 2147483647;
    return state / 2147483647;
  };
}

export function useLevels(): void {
  onFault((error, where) => {
    throw new Error(`${where}: ${error instanceof Error ? error.message : error}`);
  });
  fw.lsd = initLocalStorageData();
  effects.play = hear;
  useFilms();
  kwibo_vut_Common.gameScene = { lookVideo() {} } as unknown as typeof kwibo_vut_Common.gameScene;
}

/** Puts a fresh instance of the level on an empty screen. */
function open(template: Template, name: string): Player {
  loop.reset();
  touches.reset();
  collision.reset();
  director.start();
  director.world.addComponent(Ear);
  heard.length = 0;
  const player = new Player(instantiate(template, name));
  player.root.position = director.world.ownBox.center;
  director.world.add(player.root);
  player.step(0.1);
  return player;
}

/** The things that listen to fingers. */
const listeners = ({ root }: Player) => [...root.all()].filter(thing => thing.isActiveInTree && thing.listens);

const order = (n: number) => `${n}${['th', 'st', 'nd', 'rd'][n > 3 ? 0 : n]}`;

/** Levels know it before the game hears of it. */
const isSolved = ({ root }: Player) => !!(root.components[0] as unknown as { solved?: boolean }).solved;

/** Everything that helps to see why an answer had no effect. */
function clues(player: Player, crossedBy?: string): string {
  const { state, plan } = player.root.components[0] as unknown as { state?: number; plan?: unknown[] };
  const known = [
    ...player.remarks,
    ...(crossedBy ? [`a cross came after "${crossedBy}"`] : []),
    ...(plan?.length ? [`${state} of ${plan.length} steps were taken`] : []),
  ];
  return `: ${known.join('; ') || 'the gestures had their effect, but nothing came of it'}`;
}

function refuses(player: Player, wrong: string[]): void {
  for (const line of wrong) {
    player.do(line);
    if (times('game_success1')) throw new Error(`the wrong answer "${line}" solves it`);
  }
  player.step(3);
  if (times('game_success1')) throw new Error(`the wrong answer "${wrong.at(-1)}" solves it`);
  if (!times(REFUSED)) throw new Error(`no cross came after "${wrong.at(-1)}"${clues(player)}`);
}

/** With `chance`, luck decides which gesture solves it, and the rest is not needed. */
function accepts(player: Player, right: string[], screen: string, chance = false): void {
  let crossedBy: string | undefined;
  for (const [i, line] of right.entries()) {
    const crosses = times(REFUSED);
    if (chance && isSolved(player)) break;
    if (isSolved(player) && !/^(wait|lift|pose none)/.test(line))
      throw new Error(`solved already after the ${order(i)} of ${right.length} gestures`);
    player.do(line);
    if (times(REFUSED) > crosses) crossedBy ??= line;
  }
  const crosses = times(REFUSED);
  for (let t = 0; t < ENDING && !times('game_success2'); t += 0.5) player.step(0.5);
  if (times(REFUSED) > crosses) crossedBy ??= right.at(-1);
  if (!times('game_success1'))
    throw new Error(`the right answer does not solve it on a ${screen}${clues(player, crossedBy)}`);
  if (heard.findLast(h => h.what.startsWith('game_success'))!.what !== 'game_success2')
    throw new Error(`it is solved but does not end on a ${screen}`);
}

/** A tap on anything that the answer leaves alone must not solve the level. */
function resists(template: Template, name: string, answer: Vec[]): void {
  for (let i = 0; ; i++) {
    const player = open(template, name);
    const thing = listeners(player).at(i);
    if (!thing) return;
    const { center } = thing.worldBox();
    const isAnswer = answer.some(at => thing.ownBox.contains(thing.pointFromWorld(at)));
    if (isAnswer || !director.world.ownBox.contains(center)) continue;
    const { x, y } = player.root.pointFromWorld(center);
    player.do(`tap ${x},${y}`);
    player.step(0.2);
    if (isSolved(player)) throw new Error(`a tap on "${thing.name}" solves it, and "right" does not say so`);
  }
}

/** A finger that takes its time gets there as well, and earns no more crosses, unless it had to wait for its moment. */
function sparesSlowFingers(template: Template, name: string, crosses: number): void {
  const { right } = template.play!;
  const player = Object.assign(open(template, name), SLOW);
  for (const [i, line] of right.entries()) {
    if (isSolved(player)) return;
    player.do(line);
    if (line === right.at(-1)) player.step(1);
    if (times(REFUSED) <= crosses) continue;
    if (right.slice(0, i).some(earlier => earlier.startsWith('wait'))) return;
    throw new Error(`a cross comes after "${line}" when the finger is slow`);
  }
  // What flies about is gone before a slow finger has tapped it.
  if (!right.some(line => line.startsWith('drag'))) return;
  for (let t = 0; t < ENDING && !times('game_success1'); t += 0.5) player.step(0.5);
  if (!times('game_success1')) throw new Error(`a slow finger does not solve it${clues(player)}`);
}

function endsInTime(design: number): void {
  const due = endings.get(design);
  const took = momentOf('game_success2') - momentOf('game_success1');
  if (due !== undefined && Math.abs(took - due) > SLACK)
    throw new Error(`it ends ${took.toFixed(2)} s after its answer; by tools/play/endings.json that takes ${due} s`);
}

/** The answer once more; what has been used up by then cannot be touched again. */
function tryAgain(right: string[], act: (line: string) => void): void {
  try {
    right.forEach(act);
  } catch (error) {
    if (!/^there is no ".*" to touch$/.test((error as Error).message)) throw error;
  }
}

/** Random gestures must neither break the level, nor end it twice, nor leave it in a state in which the answer breaks it. */
function withstandsRandomGestures(template: Template, name: string, random: () => number): void {
  for (let done = 0, attempt = 0; done < FUMBLES; attempt++) {
    kwibo_vut_Common.lauchConfig.levelVideoIcon = attempt % 2;
    const player = open(template, name);
    const lines: string[] = [];
    const act = (line: string) => {
      lines.push(line);
      player.do(line);
    };
    try {
      for (let left = ATTEMPT; left > 0; left--, done++) {
        act(fumble(player, random));
        if (times('game_success2')) left = Math.min(left, AFTERWARDS);
      }
      act('lift');
      act('pose none');
      act('wait 2');
      if (!times('game_success1')) tryAgain(template.play!.right, act);
      player.step(1);
      // A ring round the answer tells it before the tick does.
      const rings = !!(player.root.components[0] as { redCircleNode?: unknown }).redCircleNode;
      if (times('game_success1') > (rings ? 2 : 1)) throw new Error('it was solved twice');
      if (times('game_success2') > 1) throw new Error('it ended twice');
    } catch (error) {
      const last = lines.slice(-6).join('; ');
      throw new Error(`random gestures: ${(error as Error).message} (gesture ${lines.length}, the last ones: ${last})`);
    } finally {
      kwibo_vut_Common.lauchConfig.levelVideoIcon = 0;
    }
  }
}

/** Throws what is wrong with the level, in one line. */
export function prove(design: number, template: Template): void {
  const name = `kwibo_vut_level${design}`;
  const { play } = template;
  device.random = dice(design);
  // What leads to other games is played only where a host can open those.
  fw.pf = PROMOTED.includes(design) ? fw.Platform.WECHAT_GAME : undefined;
  if (!play?.right?.length) throw new Error('its template does not say under "play" how it is solved');

  open(template, name).step(IDLE);
  if (times('game_success1')) throw new Error('it solves itself');

  const canRefuse = 'wrongNode' in open(template, name).root.components[0];
  if (canRefuse && !play.wrong) throw new Error('"play" does not show a wrong answer');
  if (play.wrong?.length) refuses(open(template, name), play.wrong);

  /** Where the fingers were that solved it. */
  let answer: Vec[] = [];
  let crosses = 0;
  for (const [screen, size] of Object.entries(SCREENS)) {
    view.resize(...size);
    kwibo_vut_Common.fitScreen();
    const player = open(template, name);
    player.beside = BESIDE[screen];
    accepts(player, play.right, screen, play.chance);
    endsInTime(design);
    answer = player.pressed;
    crosses = times(REFUSED);
  }
  if (play.wrong?.length) resists(template, name, answer);
  sparesSlowFingers(template, name, crosses);
  withstandsRandomGestures(template, name, dice(design + 5000));
}
