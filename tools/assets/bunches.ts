/**
 * Decides which code of the built game travels together. What the launch scene needs comes at once; the home scene, the
 * other scenes, the panels, what all levels share, and twenty levels each come when a template first names them.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin, Rolldown } from 'vite';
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
export function namesIn(code: string): string[] {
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
    resolveId: id => (id.startsWith(prefix) ? id : undefined),
    load(id) {
      if (id.startsWith(prefix)) {
        const { files } = bunches.get(id.slice(prefix.length))!;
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
      const later = new Set(['home', 'scenes', 'panels'].flatMap(name => bunches.get(name)?.files ?? []));
      return code.replace(/^export \* from '\.\/(.*)';$/gm, (line, path) => (later.has(`script/${path}`) ? '' : line));
    },
  };
}

/** Names the file for code of the start that later code uses as well. What is left of the start travels in the page. */
export const neededLater = (name: string) => (id: string, graph: Rolldown.ChunkingContext) => {
  // The set grows while it is gone through.
  const users = new Set([id]);
  for (const user of users) {
    const { isEntry, importers, dynamicImporters } = graph.getModuleInfo(user)!;
    // What nobody imports is the bundler's own.
    if (dynamicImporters.length || (!isEntry && !importers.length)) return name;
    for (const importer of importers) users.add(importer);
  }
  return null;
};

/**
 * Where the page broke off or fell silent, or a file got lost that the start itself needs, nothing runs yet that could ask for
 * it again. The page comes anew once the host gives all of them, and not what the browser has kept: before that a page of the
 * browser's, of a broken host or of a login would stay in its place. Old browsers are told so instead.
 */
const again = (files: string[]) => `
      const pause = seconds => new Promise(done => setTimeout(done, seconds * 1000));
      const ask = file => {
        const end = new AbortController();
        pause(20).then(() => end.abort());
        const answer = fetch(file, { cache: 'reload', signal: end.signal });
        return answer.then(answer => answer.text()).catch(() => pause(2).then(() => (window.hasBegun ? '' : ask(file))));
      };
      const again = async () => {
        if (window.hasBegun) return;
        await pause(2);
        // One after another: the page may only be slow, and still on its way.
        for (const file of ${JSON.stringify(files)}) await ask(file);
        const address = new URL(location);
        // A proxy may keep the page for longer than the host keeps its files, but not under a name that is new.
        const isKept = performance.getEntriesByType('navigation')[0]?.type === 'reload';
        if (isKept) address.searchParams.set('now', Date.now());
        const page = await ask(address);
        if (!page.includes('<title>' + document.title) || window.hasBegun) again();
        else if (isKept) location.replace(address);
        else location.reload();
      };
      if ([].findLast) Promise.race([pause(60), new Promise(done => addEventListener('load', done))]).then(again);
    `;

/** Puts the start into the page: it comes while the network still waits for the first file. */
export function startInPage(): Plugin {
  return {
    name: 'game-start-in-page',
    apply: 'build',
    enforce: 'post',
    generateBundle: {
      order: 'post',
      handler(_options, bundle) {
        const page = bundle['index.html'];
        const files = Object.values(bundle).filter(file => file.type === 'chunk');
        const start = files.find(file => file.isEntry);
        if (page?.type !== 'asset' || !start) return this.error('there is no page, or no start');
        const user = files.find(file => [...file.imports, ...file.dynamicImports].includes(start.fileName));
        if (user) return this.error(`${user.fileName} needs the start, which travels in the page`);
        let code = start.code.replaceAll('</script', '<\\/script');
        for (const { fileName } of files) {
          const [name] = fileName.split('/').slice(-1);
          code = code.replaceAll(`./${name}`, `./${fileName}`);
        }
        // What it needs is on its way while the page itself still comes.
        const needed = start.imports.map(file => `import './${file}';`).join('');
        page.source = String(page.source)
          .replace(
            /<script type="module" crossorigin src=".*?"><\/script>/,
            `<script>{${again(start.imports)}}</script><script type="module">${needed}</script>`,
          )
          .replace('</body>', () => `<script type="module">window.hasBegun = true;${code}</script></body>`);
        delete bundle[start.fileName];
      },
    },
  };
}
