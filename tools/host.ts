/** Lets the game run in Node.js: templates, looks and components come straight from the folders. */
import { readdirSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { registerComponents, registerLooks, registerPieces, resources, type Template } from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { SdkMgr } from '../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_SdkMgr.ts';
import * as components from '../script/components.ts';
import { pretendedCtrlers } from '../script/sdk/fake/pretendedCtrlers.ts';
import { readJson } from './assets/files.ts';

const root = resolve(import.meta.dirname, '..');
const prefabs = join(root, 'resources/kwibo_vut/prefab');

/** Reads a template by the path that the game uses for it. */
export const readTemplate = (path: string): Template => readJson(join(root, 'resources', `${path}.json`));

/** Modules of a folder, registered under the names that they export. */
async function registerFolder(folder: string, wants: RegExp): Promise<void> {
  const files = readdirSync(join(root, folder)).filter(f => wants.test(f));
  for (const file of files) registerComponents(await import(pathToFileURL(join(root, folder, file)).href));
}

/** With numbers, only these levels can be opened, and faults in the code of others do not matter. */
export async function useFiles(levels?: number[]): Promise<void> {
  // Through these, levels reach the phone's sensors.
  fw.sdk = new SdkMgr(pretendedCtrlers());
  registerComponents(components);
  registerLooks(readJson(join(prefabs, 'looks.json')));
  for (const file of readdirSync(join(prefabs, 'piece')))
    registerPieces({ [file.replace('.json', '')]: readJson(join(prefabs, 'piece', file)) });
  const wanted = levels?.join('|') ?? '.*';
  await registerFolder('subpackages/level', new RegExp(`^(kwibo_vut_level(${wanted})|frames)\\.ts$`));
  await registerFolder('subpackages/level/kit', /^kwibo_vut_.*\.ts$/);
  resources.source = (path, answer) => {
    try {
      answer(null, readTemplate(path));
    } catch (error) {
      answer(error as Error);
    }
  };
}
