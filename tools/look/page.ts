/** Shows one level, panel, scene or template by itself, for the tool that takes pictures of it: `?show=level:17`. */
import { content } from '../../content.ts';
import {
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
import { platformCtrlers } from '../../script/startup/wib_rek_StartUp_CtrlerIniter.ts';
import { initLocalStorageData } from '../../script/startup/wib_rek_StartUp_DataIniter.ts';
import { Player } from '../play/player.ts';

const FOLDERS: Record<string, string> = {
  level: 'kwibo_vut/prefab/level/kwibo_vut_level',
  panel: 'kwibo_vut/prefab/ui/',
  template: '',
};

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
/** Seconds after which the game has set itself up. */
const START_UP = 1.5;

const load = (path: string) =>
  new Promise<Template>((done, fail) =>
    resources.load<Template>(path, (error, template) => (template ? done(template) : fail(error))),
  );

function put(template: Template, path = ''): Node {
  const node = instantiate(template, path);
  if (!node.width) node.setSize(director.world.width, director.world.height);
  node.position = director.world.ownBox.center;
  return director.world.add(node);
}

/** Levels and templates stand alone; scenes and panels need the game around them. */
async function show(kind: string, name: string): Promise<Node> {
  if (kind === 'scene' || kind === 'panel') {
    const { boot } = await import('../../script/boot.ts');
    boot();
    await new Promise(done => setTimeout(done, START_UP * 1000));
  }
  if (kind === 'scene') {
    await new Promise<void>((done, fail) => director.loadScene(name, error => (error ? fail(error) : done())));
    return director.scene!;
  }
  if (kind === 'level') {
    fw.sdk = new SdkMgr(platformCtrlers());
    fw.lsd = initLocalStorageData();
  }
  const path = FOLDERS[kind] + name;
  const template = await load(path);
  if (kind !== 'panel') {
    view.fitTo(view.ratio > TALL ? 'width' : 'height');
    put({ use: 'paper' });
  }
  if (kind === 'level') put(around(name));
  return put(template, path);
}

/** Plays gestures such as "tap apple3; wait 0.6" and stops the game there. */
function act(root: Node, gestures: string): void {
  const player = new Player(root);
  for (const line of gestures.split(';')) if (line.trim()) player.do(line);
  loop.paused = true;
}

await openWeb(content);
const [kind, name] = (new URLSearchParams(location.search).get('show') ?? '').split(':');
const root = kind ? await show(kind, name) : director.world;
Object.assign(globalThis, { look: { act: (gestures: string) => act(root, gestures) } });
