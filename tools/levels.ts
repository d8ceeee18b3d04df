/** Finds the levels that a command line names, such as "17 20-25". */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Template } from '../engine/index.ts';
import { projectRoot, readJson } from './assets/files.ts';

const folder = join(projectRoot, 'resources/kwibo_vut/prefab/level');

/** Design numbers of all levels that have a template. */
export const allLevels = (): number[] =>
  readdirSync(folder)
    .map(file => Number(/^kwibo_vut_level(\d+)\.json$/.exec(file)?.[1]))
    .filter(Boolean)
    .sort((a, b) => a - b);

export const readLevel = (design: number): Template => readJson(join(folder, `kwibo_vut_level${design}.json`));

/** Tells of every range without a level. */
export function namedLevels(ranges: string[]): number[] {
  const all = allLevels();
  const found = ranges.flatMap(range => {
    const [from, to = from] = range.split('-').map(Number);
    const levels = all.filter(n => n >= from && n <= to);
    if (!levels.length) console.log(`there is no level ${range}`);
    return levels;
  });
  return [...new Set(found)];
}

/** The number by which the code of a level goes; a few levels share that of another. */
export function codeOf(design: number): number {
  try {
    return Number(readLevel(design).component?.replace('kwibo_vut_level', '') ?? design);
  } catch {
    // Whoever plays the level tells what is wrong with its template.
    return design;
  }
}
