/** Shows one level, panel, scene or template by itself, for the tool that takes pictures of it: `?show=level:17`. */
import { content } from '../../content.ts';
import {
  bus,
  device,
  director,
  effects,
  instantiate,
  loop,
  type Node,
  resources,
  type Template,
} from '../../engine/index.ts';
import { openWeb } from '../../engine/web/index.ts';
import { pictures } from '../../engine/web/pictures.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { addPromotedLevels, PROMOTED } from '../../script/common/levelMaps.ts';
import { levelPath } from '../../script/common/levels.ts';
import { themes } from '../../script/common/themeModes.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { fetchHomeFigures } from '../../script/start/homeFigures.ts';
import { useFilms } from '../play/films.ts';
import { Player } from '../play/player.ts';

const frame = () => new Promise(requestAnimationFrame);

const PREFAB = 'kwibo_vut/prefab/';
/** Panels that speak of the level that is played: one, and those that are part of the game scene. */
const OVER_LEVEL = /skipUI|^piece/;

async function scene(name: string): Promise<Node> {
  // They would spring up only after the picture was taken.
  if (name === 'quimbel_start') await new Promise<void>(fetchHomeFigures);
  return new Promise((done, fail) => director.loadScene(name, error => (error ? fail(error) : done(director.scene!))));
}

async function show(kind: string, name: string): Promise<Node> {
  if (kind === 'template') return put(name);
  await startUp();
  if (kind === 'scene') return scene(name);
  if (kind === 'panel') {
    if (OVER_LEVEL.test(name)) await level(1);
    else await scene('quimbel_start');
    // One of them knows its neighbours there.
    const own = director.scene?.find(name.replace('piece/', ''));
    if (own) {
      own.active = true;
      return own;
    }
    return put(PREFAB + name, director.scene);
  }
  return level(Number(name));
}

async function level(design: number): Promise<Node> {
  const isPromoted = PROMOTED.includes(design);
  if (isPromoted) addPromotedLevels();
  jumpTo(design);
  const game = await scene('quimbel_game');
  const places = game.find('levelNode')!;
  while (!places.children.length) await frame();
  // It would drift over the level.
  for (const part of game.find('balloon')!.all()) part.opacity = 0;
  // Its button works only where a host can open other games.
  fw.pf = isPromoted ? fw.Platform.WECHAT_GAME : undefined;
  return places.children[0];
}

/** Lets the launch scene set up the game, without going where it leads. */
async function startUp(): Promise<void> {
  const { boot } = await import('../../script/boot.ts');
  boot();
  while (!fw.cls?.lvIndex) await frame();
  for (const component of director.scene!.components) component.unscheduleAll();
  // The welcome of the very first visit would cover the home scene.
  fw.lsd.firstTimeToPlay.value = false;
}

/** Makes the level the next one to be played, in whichever mode it stands. */
function jumpTo(design: number): void {
  for (const mode of [0, ...themes]) {
    const order = kwibo_vut_Common.mapOf(mode)?.indexOf(design) ?? -1;
    if (order < 0) continue;
    fw.cls.lvIndex.currentGameIndex = mode;
    fw.cls.lvIndex.jumpToLv(order + 1);
    return;
  }
  throw new Error(`there is no level ${design}`);
}

async function put(path: string, parent = director.world): Promise<Node> {
  const node = instantiate(await load(path), path);
  if (!node.width) node.setSize(director.world.width, director.world.height);
  if (parent === director.world) node.position = parent.ownBox.center;
  return parent.add(node);
}

const load = (path: string) =>
  new Promise<Template>((done, fail) =>
    resources.load<Template>(path, (error, template) => (template ? done(template) : fail(error))),
  );

/** Stops the game for a picture, when all that it shows has arrived. */
async function rest(seconds = 0): Promise<void> {
  player.step(seconds);
  loop.paused = true;
  for (let round = 0; round < 3; round++) {
    await frame();
    await Promise.all([pictures.settled(), document.fonts.ready]);
  }
  await frame();
}

/** The same level anew, as it stands before anyone has touched it. */
async function again(design = Number(name)): Promise<void> {
  loop.paused = false;
  player.do('lift');
  player.do('pose none');
  device.now = machine.now;
  name = String(design);
  player.root = await level(design);
}

/** Plays gestures such as "tap apple3; wait 0.6". */
async function act(gestures: string): Promise<void> {
  loop.paused = false;
  useFilms();
  for (const line of gestures.split(';')) if (line.trim()) player.do(line);
  await rest();
}

/** Plays the level's own gestures, and on until something is heard; tells whether it was. */
async function playUntil(which: 'right' | 'wrong', heard: () => boolean, patience: number): Promise<boolean> {
  useFilms();
  const { play } = await load(levelPath(Number(name)));
  for (const line of play?.[which] ?? []) player.do(line);
  for (let t = 0; t < patience && !heard(); t += 0.05) player.step(0.05);
  return heard();
}

/** Plays a level as its template says, and stops the game when the tick has sprung up. */
async function solve(): Promise<boolean> {
  let solved = false;
  const hear = () => {
    solved = true;
  };
  bus.on('game_success1', hear, player.root);
  // What comes between the answer and the tick is over by then.
  const tick = player.root.find('right') ?? player.root.find('rightNode');
  await playUntil('right', () => solved && (!tick || tick.opacity === 255), 20);
  await rest(0.5);
  return solved;
}

/** Gives the wrong answer, and stops the game when its cross stands. */
async function refuse(): Promise<boolean> {
  let refused = false;
  const { play } = effects;
  effects.play = (clip, loops) => {
    refused ||= clip === 'kwibo_vut_error';
    return play(clip, loops);
  };
  await playUntil('wrong', () => refused, 3);
  effects.play = play;
  await rest(0.3);
  return refused;
}

await openWeb(content);
let [kind, name] = (new URLSearchParams(location.search).get('show') ?? '').split(':');
// There before the level, which asks for poses of the phone as it loads.
const machine = { ...device };
const player = new Player(director.world);
const played = { ...device };
// Whoever opens the page by hand has poses of their own.
device.watchPose = (pose, held) => {
  played.watchPose(pose, held);
  machine.watchPose(pose, held);
};
device.stopWatchingPose = () => {
  played.stopWatchingPose();
  machine.stopWatchingPose();
};
try {
  if (kind) player.root = await show(kind, name);
} catch (error) {
  console.error(error);
}
Object.assign(globalThis, { look: { act, again, refuse, rest, solve } });
