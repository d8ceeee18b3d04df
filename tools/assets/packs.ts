/** Packs each template together with what it shows, so that a scene or a level comes in one file. */
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Brought } from '../../engine/web/source.ts';
import { filesBelow, readJson, sourceFolders } from './files.ts';
import { lightSvg, picturesIn, picturesInCode } from './pictures.ts';

const templates = 'resources/kwibo_vut/prefab';

/** Code that shows things in a scene or panel, beside that of the components on its nodes: how its files begin. */
const codeOfMore: Record<string, string[]> = {
  quimbel_level: ['script/level/'],
  quimbel_game: ['subpackages/level/frame/', 'subpackages/level/kit/'],
  kwibo_vut_moreGameSelect: ['script/common/themeModes'],
};
/** What every new player meets in a scene. */
const company: Record<string, string[]> = {
  quimbel_start: ['egg1', 'title1', 'room1', 'student1', 'student201', 'student202'].map(name => `figure/${name}`),
  quimbel_game: ['level/kwibo_vut_level1'],
};

/** Everything below the resources root that a template names. */
interface Named {
  pictures: Set<string>;
  pieces: Set<string>;
}

/** Makes the files of all templates, by their path. */
export function packTemplates(root: string): Map<string, string> {
  const read = (path: string) => ({ ...readJson(join(root, templates, `${path}.json`)), play: undefined });
  const code = new Map(
    sourceFolders
      .flatMap(folder => filesBelow(root, folder, '.ts'))
      .map(file => [file, readFileSync(join(root, file), 'utf8')]),
  );
  const codeOf = new Map([...code].map(([file, text]) => [file.split('/').pop()!.replace('.ts', ''), text]));

  function readCode(text: string, named: Named): void {
    for (const key of picturesInCode(text)) named.pictures.add(key);
    for (const [, piece] of text.matchAll(/\buse: '([\w-]+)'/g)) addPiece(piece, named);
  }

  function addPiece(piece: string, named: Named): void {
    if (named.pieces.has(piece) || !existsSync(join(root, templates, `piece/${piece}.json`))) return;
    named.pieces.add(piece);
    readTemplate(read(`piece/${piece}`), named);
  }

  function readTemplate(template: object, named: Named): void {
    for (const [key] of picturesIn(template)) named.pictures.add(key);
    const visit = (value: unknown): void => {
      if (typeof value !== 'object' || value === null) return;
      const { use, component, with: parts } = value as Record<string, unknown>;
      if (typeof use === 'string') addPiece(use, named);
      for (const name of [component, ...Object.keys(parts ?? {})])
        if (typeof name === 'string' && codeOf.has(name)) readCode(codeOf.get(name)!, named);
      for (const inner of Object.values(value)) visit(inner);
    };
    visit(template);
  }

  function pack(path: string, without: Set<string>): { text: string; pictures: Set<string> } {
    const template = read(path);
    const name = path.split('/').pop()!;
    const named: Named = { pictures: new Set(), pieces: new Set() };
    readTemplate(template, named);
    // A level's code is called like its template.
    readCode(codeOf.get(name) ?? '', named);
    for (const begin of codeOfMore[name] ?? [])
      for (const [file, text] of code) if (file.startsWith(begin)) readCode(text, named);
    const beside = (company[name] ?? []).map(other => [`kwibo_vut/prefab/${other}`, read(other)] as const);
    for (const [other, content] of beside) {
      readTemplate(content, named);
      readCode(codeOf.get(other.split('/').pop()!) ?? '', named);
    }
    const brings: Brought = {
      pieces: Object.fromEntries([...named.pieces].map(piece => [piece, read(`piece/${piece}`)])),
      templates: Object.fromEntries(beside),
      pictures: Object.fromEntries(
        [...named.pictures].filter(key => !without.has(key)).map(key => [key, lightSvg(key)]),
      ),
    };
    return { text: JSON.stringify({ ...template, brings }), pictures: named.pictures };
  }

  // Whoever sees another screen has seen these two, and knows their pictures.
  const home = pack('scene/quimbel_start', new Set()).pictures;
  const common = new Set([...home, ...pack('scene/quimbel_game', home).pictures]);
  const known = (file: string) => {
    if (/\/scene\/quimbel_(splash|start)/.test(file)) return new Set<string>();
    return file.endsWith('quimbel_game.json') ? home : common;
  };
  return new Map(
    filesBelow(root, templates, '.json')
      .filter(file => !/\/(piece\/.*|looks)\.json$/.test(file))
      .map(file => [file, pack(file.slice(templates.length + 1, -5), known(file)).text]),
  );
}
