/** Shows one level, panel, scene or template by itself, for the tool that takes pictures of it: `?show=level:17`. */
import { content } from '../../content.ts';
import { bus, device, director, instantiate, loop, type Node, resources, type Template } from '../../engine/index.ts';
import { openWeb } from '../../engine/web/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { levelPath } from '../../script/common/levels.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { Player } from '../play/player.ts';

const PANEL = 'kwibo_vut/prefab/ui/';

const scene = (name: string) =>
  new Promise<Node>((done, fail) => director.loadScene(name, error => (error ? fail(error) : done(director.scene!))));

async function show(kind: string, name: string): Promise<Node> {
  if (kind === 'template') return put(name);
  await startUp();
  if (kind === 'scene') return scene(name);
  if (kind === 'panel') return put(PANEL + name, await scene('quimbel_start'));
  jumpTo(Number(name));
  const places = (await scene('quimbel_game')).find('levelNode')!;
  while (!places.children.length) await new Promise(requestAnimationFrame);
  return places.children[0];
}

/** Lets the launch scene set up the game, without going where it leads. */
async function startUp(): Promise<void> {
  const { boot } = await import('../../script/boot.ts');
  boot();
  while (!fw.cls?.lvIndex) await new Promise(requestAnimationFrame);
  // The welcome of the very first visit would cover the home scene.
  fw.lsd.firstTimeToPlay.value = false;
}

/** Makes the level the next one to be played, in whichever mode it stands. */
function jumpTo(design: number): void {
  for (let mode = 0; mode < 8; mode++) {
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

/** Plays gestures such as "tap apple3; wait 0.6" and stops the game there. */
function act(gestures: string): void {
  for (const line of gestures.split(';')) if (line.trim()) player.do(line);
  loop.paused = true;
}

/** Plays a level as its template says, and stops the game when the tick has sprung up. */
async function solve(): Promise<void> {
  let solved = false;
  bus.on(
    'game_success1',
    () => {
      solved = true;
    },
    player.root,
  );
  const { play } = await load(levelPath(Number(name)));
  for (const line of play!.right) player.do(line);
  for (let t = 0; t < 20 && !solved; t += 0.1) player.step(0.1);
  player.step(0.5);
  loop.paused = true;
}

await openWeb(content);
const [kind, name] = (new URLSearchParams(location.search).get('show') ?? '').split(':');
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
if (kind) player.root = await show(kind, name);
Object.assign(globalThis, { look: { act, solve } });
