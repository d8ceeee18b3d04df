/**
 * Decides which code of the built game travels together. What the launch scene needs comes at once; the home scene, the
 * other scenes, the panels, what all levels share, and twenty levels each come when a template first names them.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin } from 'vite';
import { filesBelow, withPieces } from './files.ts';

const LEVELS = 20;
const prefix = 'bunch:';
const scenes = 'resources/kwibo_vut/prefab/scene/';
const templates = 'resources/kwibo_vut/prefab/level/';
const figures = 'resources/kwibo_vut/prefab/figure/';

interface Bunch {
  files: string[];
  /** Names under which templates find what is in it. */
  names: string[];
}

/** The names under which a file offers components. */
function namesIn(code: string): string[] {
  const classes = code.matchAll(/^export (?:default )?class (\w+)/gm);
  const renamed = code.matchAll(/^export \{ \w+ as '(.+)' \};/gm);
  return [...classes, ...renamed].map(([, name]) => name);
}

function bunchesOf(root: string): Map<string, Bunch> {
  const bunches = new Map<string, Bunch>();
  const read = (file: string) => readFileSync(join(root, file), 'utf8');
  const add = (name: string, file: string, names = [file.split('/').pop()!.replace('.ts', '')]) => {
    const { files, names: before } = bunches.get(name) ?? { files: [], names: [] };
    bunches.set(name, { files: [...files, file], names: [...before, ...names] });
  };
  for (const file of filesBelow(root, 'subpackages/level', '.ts')) {
    const [, level] = /\/level\/kwibo_vut_level(\d+)\.ts$/.exec(file) ?? [];
    if (level) add(`levels${Math.floor(Number(level) / LEVELS) * LEVELS}`, file);
    else if (/\/level\/(frames|(kit\/)?kwibo_vut_\w+)\.ts$/.test(file)) add('shared', file);
  }

  const textOf = (files: string[]) => [...withPieces(root, files).values()].join('');
  const launch = textOf([`${scenes}quimbel_splash.json`]);
  const home = textOf([`${scenes}quimbel_start.json`, ...filesBelow(root, figures, '.json')]);
  const all = textOf(filesBelow(root, scenes, '.json'));
  for (const [, path] of read('script/components.ts').matchAll(/^export \* from '\.\/(.*)';$/gm)) {
    const file = `script/${path}`;
    const names = namesIn(read(file));
    const isIn = (text: string) => !names.length || names.some(name => text.includes(`"${name}"`));
    if (!isIn(launch)) add(isIn(home) ? 'home' : isIn(all) ? 'scenes' : 'panels', file, names);
  }
  return bunches;
}

export function bunchCode(): Plugin {
  let root = '';
  let bunches: Map<string, Bunch>;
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
        const { files } = bunches.get(id.slice(prefix.length + 1))!;
        return files.map(file => `export * from ${JSON.stringify(join(root, file))};`).join('\n');
      }
      if (!id.endsWith('subpackages/level/modules.ts')) return undefined;
      const entries = [...bunches].map(([bunch, { names }]) => {
        return `...of(() => import('${prefix}${bunch}'), ${JSON.stringify(names)})`;
      });
      return `const of = (load, names) => Object.fromEntries(names.map(name => [name, load]));
        export const modules = { ${entries.join(',\n')} };`;
    },
    transform(code, id) {
      // The list of all levels travels as numbers.
      if (id.endsWith('script/common/levels.ts')) {
        const levels = filesBelow(root, templates, '.json').map(file => Number(/_level(\d+)\.json$/.exec(file)?.[1]));
        return code.replace(
          /Object\.keys\(import\.meta\.glob\(.*?\)\)/,
          `${JSON.stringify(levels)}.map(design => 'kwibo_vut_level' + design + '.json')`,
        );
      }
      if (!id.endsWith('script/components.ts')) return undefined;
      const later = ['home', 'scenes', 'panels'].flatMap(name => bunches.get(name) ?? []);
      const files = new Set(later.flatMap(bunch => bunch.files));
      const rest = code.replace(/^export \* from '\.\/(.*)';$/gm, (line, path) =>
        files.has(`script/${path}`) ? '' : line,
      );
      return `import { expectComponents } from '../engine/index.ts';
        expectComponents(${JSON.stringify(later.flatMap(bunch => bunch.names))});
        ${rest}`;
    },
  };
}
