/** Shows one level, panel, scene or template by itself, for the tool that takes pictures of it: `?show=level:17`. */
import { content } from '../../content.ts';
import {
  device,
  director,
  instantiate,
  loop,
  type Node,
  type NodeSpec,
  resources,
  type Template,
  view,
} from '../../engine/index.ts';
import { openWeb } from '../../engine/web/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { SdkMgr } from '../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_SdkMgr.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { platformCtrlers } from '../../script/startup/wib_rek_StartUp_CtrlerIniter.ts';
import { initLocalStorageData } from '../../script/startup/wib_rek_StartUp_DataIniter.ts';
import { Player } from '../play/player.ts';

const LEVEL = 'kwibo_vut/prefab/level/kwibo_vut_level';
const PANEL = 'kwibo_vut/prefab/ui/';

/** Stands where the game has its bar and its buttons, so that a level shows what it would hide. */
const around = (level: string): NodeSpec => ({
  align: { left: 0, right: 0, top: 0, bottom: 0 },
  nodes: [
    {
      box: 'bar',
      size: [0, 200],
      align: { left: 0, right: 0, top: -80 },
      nodes: [{ text: `第${level}关`, font: 52, at: [0, -30] }],
    },
    {
      size: [690, 94],
      align: { centerX: 0, bottom: 46 },
      nodes: [
        { box: 'yellow', icon: 'noto:light-bulb', text: '提示', at: [-235, 0], size: [212, 94] },
        { box: 'orange', icon: 'noto:clapper-board', text: '答案', at: [0, 0], size: [212, 94] },
        { box: 'white', icon: 'noto:counterclockwise-arrows-button', text: '重玩', at: [179, 0], size: [100, 94] },
        { box: 'white', icon: 'noto:next-track-button', text: '跳过', at: [295, 0], size: [100, 94] },
      ],
    },
  ],
});

/** Frames that are taller than this for their width are filled from side to side. */
const TALL = 1.8778;

const scene = (name: string) =>
  new Promise<Node>((done, fail) => director.loadScene(name, error => (error ? fail(error) : done(director.scene!))));

async function show(kind: string, name: string): Promise<Node> {
  if (kind === 'template') return put(name);
  try {
    await startUp();
  } catch (error) {
    // Someone is at work on the game around the levels: the level is shown without it.
    if (kind !== 'level') throw error;
    fw.sdk = new SdkMgr(platformCtrlers());
    fw.lsd = initLocalStorageData();
    view.fitTo(view.ratio > TALL ? 'width' : 'height');
    await put('', { use: 'paper' });
    await put('', around(name));
    return put(LEVEL + name);
  }
  if (kind === 'scene') return scene(name);
  if (kind === 'panel') return put(PANEL + name, undefined, await scene('quimbel_start'));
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

async function put(path: string, template?: Template, parent = director.world): Promise<Node> {
  const found = template ?? (await load(path));
  const node = instantiate(found, path);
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
Object.assign(globalThis, { look: { act } });
