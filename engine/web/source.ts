/**
 * Fetches templates with everything that they show and need, so that what they describe stands complete on the screen
 * in the frame after the answer.
 */
import { type Answer, componentClass, registerComponents, resources, type Template } from '../index.ts';
import { frame } from './frame.ts';
import { isAddress, pictures } from './pictures.ts';
import { within } from './request.ts';
import { lettersReady } from './texts.ts';
import { type Pieces, wantsOf } from './wants.ts';

/** Seconds after which a template that does not come counts as failed, and a picture or letter as late. */
const PATIENCE = { template: 15, extras: 5 };
/** Units at which a picture from the network is usually shown. */
const PHOTO = 150;

/** Modules by file, each loaded only when a template names the component that is called like its file. */
export type Modules = Record<string, () => Promise<unknown>>;
/** Serves paths under the resources root. */
export function webSource(modules: Modules, pieces: Pieces) {
  const files = new Map(
    Object.entries(modules).map(([file, load]) => [file.split('/').pop()!.replace('.ts', ''), load]),
  );

  async function loadComponent(name: string): Promise<void> {
    const load = files.get(name);
    if (load && !componentClass(name)) registerComponents((await load()) as Record<string, unknown>);
  }

  async function load(path: string): Promise<Template> {
    const response = await fetch(`resources/${path}.json`, { signal: within(PATIENCE.template) });
    if (!response.ok) throw new Error(`${path} answers with status ${response.status}`);
    const template: Template = await response.json();
    const wants = wantsOf({ ...template, play: undefined }, pieces);
    const dots = frame.scale * frame.dots;
    const shown = [...wants.pictures].map(([key, size]) =>
      pictures.prepare(key, (width, height) => (size * dots) / Math.max(width, height)),
    );
    await Promise.all([
      ...[...wants.components].map(loadComponent),
      ...(template.needs ?? []).map(loadNeeded),
      // What is late comes into the picture by itself.
      Promise.race([Promise.all([...shown, lettersReady([...wants.letters].join(''))]), seconds(PATIENCE.extras)]),
    ]);
    return template;
  }

  return (path: string, answer: Answer<unknown>): void => {
    (isAddress(path) ? loadPhoto(path) : load(path)).then(
      thing => answer(null, thing),
      error => answer(error instanceof Error ? error : new Error(String(error))),
    );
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
