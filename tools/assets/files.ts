/** Finds the project's own files for the tools that make pictures, font and sounds out of them. */
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { fileURLToPath } from 'node:url';

export const projectRoot = fileURLToPath(new URL('../..', import.meta.url));

/** Folders that hold the game's code, in the order in which imports point. */
export const sourceFolders = ['engine', 'packages', 'script', 'subpackages'];

/** Every file below `root/folder` that ends so, as sorted paths relative to `root`. */
export function filesBelow(root: string, folder: string, ending: string): string[] {
  const top = join(root, folder);
  if (!existsSync(top)) return [];
  return readdirSync(top, { recursive: true, withFileTypes: true })
    .filter(entry => entry.isFile() && entry.name.endsWith(ending))
    .map(entry => relative(root, join(entry.parentPath, entry.name)).replaceAll('\\', '/'))
    .sort();
}

/** The texts of templates, and of all pieces that these use, by file. */
export function withPieces(root: string, files: string[]): Map<string, string> {
  const texts = new Map<string, string>();
  const add = (file: string) => {
    if (texts.has(file) || !existsSync(join(root, file))) return;
    const text = readFileSync(join(root, file), 'utf8');
    texts.set(file, text);
    for (const [, piece] of text.matchAll(/"use": ?"(.*?)"/g)) add(`resources/kwibo_vut/prefab/piece/${piece}.json`);
  };
  files.forEach(add);
  return texts;
}

/** What a JSON file holds; one that is broken is told by its name and line. */
export function readJson(file: string): any {
  const text = readFileSync(file, 'utf8');
  try {
    return JSON.parse(text);
  } catch (error) {
    const reason = (error as Error).message
      .replace(/\s+/g, ' ')
      // Node.js 20 only counts the letters before it.
      .replace(/position (\d+)$/, (_, place) => `line ${text.slice(0, place).split('\n').length}`);
    throw new Error(`${relative(projectRoot, file)}: ${reason}; mend the JSON there`);
  }
}

/** What `make` returns, kept in `.cache/` under the hash of what it is made from, which is returned too. */
export async function cached(
  kind: string,
  source: string,
  make: () => Buffer | Promise<Buffer>,
): Promise<[result: Buffer, hash: string]> {
  const hash = createHash('sha256').update(source).digest('hex');
  const file = join(projectRoot, '.cache', kind, hash);
  if (existsSync(file)) return [readFileSync(file), hash];
  const result = await make();
  mkdirSync(dirname(file), { recursive: true });
  // Written aside and then moved, so that a stopped run leaves no half file behind.
  const unfinished = `${file}.${process.pid}`;
  writeFileSync(unfinished, result);
  renameSync(unfinished, file);
  return [result, hash];
}
