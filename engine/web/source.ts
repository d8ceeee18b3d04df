/**
 * Fetches templates with everything that they show and need, so that what they describe stands complete on the screen
 * in the frame after the answer.
 */
import {
  type Answer,
  componentClass,
  type NodeSpec,
  registerComponents,
  registerPieces,
  resources,
  type Template,
} from '../index.ts';
import { frame } from './frame.ts';
import { isAddress, pictures } from './pictures.ts';
import { fetched, imported } from './request.ts';
import { lettersReady } from './texts.ts';
import { type Pieces, wantsOf } from './wants.ts';

/** Seconds after which a picture or letter counts as late. */
const PATIENCE = 5;
/** Units at which a picture from the network is usually shown. */
const PHOTO = 150;

/** Modules by file, each loaded only when a template names the component that is called like its file. */
export type Modules = Record<string, () => Promise<unknown>>;

/** What the build puts into a template's file beside it. In development everything comes by itself. */
export interface Brought {
  pieces: Record<string, NodeSpec>;
  /** SVG texts by key. */
  pictures: Record<string, string>;
  /** Templates that are wanted soon after this one, by path. */
  templates: Record<string, Template>;
}

/** Serves paths under the resources root. */
export function webSource(loadModules: () => Promise<Modules>, pieces: Pieces) {
  const brought = new Map<string, Template>();
  let modules: Promise<Map<string, () => Promise<unknown>>> | undefined;
  /** Scenes on their way. */
  let scenes: Promise<unknown> = Promise.resolve();
  /** The same, until one of them has brought other templates. */
  let first = scenes;
  /** Until the launch scene, which is asked for first, stands on the screen: nothing else is drawn before. */
  let launch: Promise<void> | undefined;
  /** Draws the pictures of each template that has come. */
  const drawings = new Map<string, () => Promise<unknown>>();

  async function loadComponent(name: string): Promise<void> {
    if (componentClass(name)) return;
    modules ??= imported(loadModules).then(
      all => new Map(Object.entries(all).map(([file, load]) => [file.split('/').pop()!.replace('.ts', ''), load])),
    );
    modules.catch(() => {
      modules = undefined;
    });
    const load = (await modules).get(name);
    if (load) registerComponents((await imported(load)) as Record<string, unknown>);
  }

  async function read(path: string): Promise<Template> {
    const known = brought.get(path);
    if (known) return known;
    const file = await fetched(`${import.meta.env.TEMPLATES ?? 'resources/'}${path}.json`);
    const { brings, ...template }: Template & { brings?: Brought } = JSON.parse(await file.text());
    if (brings) {
      pictures.know(brings.pictures);
      Object.assign(pieces, brings.pieces);
      registerPieces(brings.pieces);
      for (const [other, content] of Object.entries(brings.templates)) brought.set(other, content);
    }
    return template;
  }

  async function load(path: string): Promise<Template> {
    const before = launch;
    launch ??= loadNeeded(path).catch(() => {});
    const isScene = path.includes('/scene/');
    const reading = isScene || brought.has(path) ? read(path) : first.then(() => read(path));
    if (isScene) {
      scenes = Promise.allSettled([scenes, reading]);
      if (!brought.size) first = scenes;
    }
    const template = await reading;
    // Levels share pictures with the scene in which they stand.
    if (path.includes('/level/')) await scenes;
    const wants = wantsOf({ ...template, play: undefined }, pieces);
    const draw = () => {
      const dots = frame.scale * frame.dots;
      const shown = [...wants.pictures].map(([key, size]) =>
        pictures.prepare(key, (width, height) => (size * dots) / Math.max(width, height)),
      );
      const tiles = [...wants.tiles].map(key => pictures.prepare(key, () => dots, true));
      return Promise.all([...shown, ...tiles]);
    };
    drawings.set(path, draw);
    const letters = lettersReady([...wants.letters].join(''));
    const show = async () => {
      await before;
      // What is late comes into the picture by itself.
      await Promise.race([Promise.all([draw(), letters]), seconds(PATIENCE)]);
    };
    const code = [...wants.components].map(loadComponent);
    const needed = (template.needs ?? []).map(loadNeeded);
    await Promise.all([...code, ...needed, show()]);
    return template;
  }

  return {
    source(path: string, answer: Answer<unknown>): void {
      (isAddress(path) ? loadPhoto(path) : load(path)).then(
        thing => answer(null, thing),
        error => answer(error instanceof Error ? error : new Error(String(error))),
      );
    },
    refresh(path: string, ready: () => void): void {
      const draw = drawings.get(path);
      if (draw) Promise.race([draw(), seconds(PATIENCE)]).then(ready);
      else ready();
    },
  };
}

/** Gives back the address, under which nodes can show it from now on. */
async function loadPhoto(address: string): Promise<string> {
  const dots = PHOTO * frame.scale * frame.dots;
  if (await pictures.prepare(address, (width, height) => dots / Math.max(width, height))) return address;
  throw new Error(`${address} shows no picture`);
}

const loadNeeded = (path: string): Promise<void> =>
  new Promise((done, fail) => resources.load(path, error => (error ? fail(error) : done())));

const seconds = (time: number): Promise<void> => new Promise(done => setTimeout(done, time * 1000));
