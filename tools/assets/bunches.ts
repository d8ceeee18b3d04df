/**
 * Decides which code of the built game travels together: twenty levels each, what all levels share, and the panels that
 * no scene begins with. All of it comes when a template first names it.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin } from 'vite';
import { filesBelow } from './files.ts';

const LEVELS = 20;
const prefix = 'bunch:';
const panels = 'script/ui/panel';

function bunchesOf(root: string): Map<string, string[]> {
  const bunches = new Map<string, string[]>([['shared', []]]);
  const add = (bunch: string, file: string) => bunches.set(bunch, [...(bunches.get(bunch) ?? []), file]);
  for (const file of filesBelow(root, 'subpackages/level', '.ts')) {
    const [, level] = /\/level\/kwibo_vut_level(\d+)\.ts$/.exec(file) ?? [];
    if (level) add(`levels${Math.floor(Number(level) / LEVELS) * LEVELS}`, file);
    else if (/\/level\/(frames|(kit\/)?kwibo_vut_\w+)\.ts$/.test(file)) add('shared', file);
  }
  const scenes = ['scene', 'piece']
    .flatMap(folder => filesBelow(root, `resources/kwibo_vut/prefab/${folder}`, '.json'))
    .map(file => readFileSync(join(root, file), 'utf8'))
    .join('');
  for (const file of filesBelow(root, panels, '.ts')) if (!scenes.includes(`"${nameOf(file)}"`)) add('panels', file);
  return bunches;
}

const nameOf = (file: string) => file.split('/').pop()!.replace('.ts', '');

export function bunchCode(): Plugin {
  let root = '';
  let bunches: Map<string, string[]>;
  return {
    name: 'game-bunches',
    apply: 'build',
    enforce: 'pre',
    configResolved(config) {
      root = config.root;
    },
    buildStart() {
      bunches = bunchesOf(root);
    },
    resolveId: id => (id.startsWith(prefix) ? `\0${id}` : undefined),
    load(id) {
      if (id.startsWith(`\0${prefix}`)) {
        const files = bunches.get(id.slice(prefix.length + 1))!;
        return files.map(file => `export * from ${JSON.stringify(join(root, file))};`).join('\n');
      }
      if (!id.endsWith('subpackages/level/modules.ts')) return undefined;
      const entries = [...bunches].map(([bunch, files]) => {
        const load = bunch === 'shared' ? 'async () => shared' : `() => import('${prefix}${bunch}')`;
        return `...of(${load}, ${JSON.stringify(files.map(nameOf))})`;
      });
      return `import * as shared from '${prefix}shared';
        const of = (load, names) => Object.fromEntries(names.map(name => [name, load]));
        export const modules = { ${entries.join(',\n')} };`;
    },
    transform(code, id) {
      if (!id.endsWith('script/components.ts')) return undefined;
      const later = new Set(bunches.get('panels')!.map(file => `.${file.slice('script'.length)}`));
      return code.replace(/^export \* from '(.*)';$/gm, (line, file) => (later.has(file) ? '' : line));
    },
  };
}
