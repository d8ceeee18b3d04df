/** Finds the project's own files for the tools that make pictures, font and sounds out of them. */
import { existsSync, readdirSync } from 'node:fs';
import { join, relative } from 'node:path';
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
