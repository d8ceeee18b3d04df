/**
 * Knows every picture of the game by its key: `noto:red-apple` is an emoji of the Noto set,
 * `car` is our own drawing `resources/kwibo_vut/texture/car.svg`.
 */
import { existsSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { optimize } from 'svgo';
import { filesBelow, projectRoot, readJson, sourceFolders } from './files.ts';

const drawings = join(projectRoot, 'resources/kwibo_vut/texture');

interface IconSet {
  width: number;
  height: number;
  icons: Record<string, { body: string }>;
  aliases: Record<string, { parent: string }>;
}
let iconSet: IconSet | undefined;
function noto(): IconSet {
  iconSet ??= createRequire(import.meta.url)('@iconify-json/noto/icons.json') as IconSet;
  return iconSet;
}

function notoBody(name: string): string | undefined {
  const { icons, aliases } = noto();
  const known = Object.hasOwn(icons, name) ? name : Object.hasOwn(aliases, name) ? aliases[name].parent : undefined;
  return known && icons[known]?.body;
}

/** Keys of all our own drawings. */
export const ownDrawings = (): string[] => filesBelow(drawings, '', '.svg').map(file => file.slice(0, -4));

const drawingFile = (key: string) => join(drawings, `${key}.svg`);

export function pictureExists(key: string): boolean {
  if (key.startsWith('noto:')) return notoBody(key.slice(5)) !== undefined;
  return /^[a-z0-9-]+(\/[a-z0-9-]+)*$/.test(key) && existsSync(drawingFile(key));
}

/** The picture as a file of its own; width and height are those of its view box. */
export function pictureSvg(key: string): string {
  if (!pictureExists(key)) throw new Error(unknownPicture(key));
  if (key.startsWith('noto:')) {
    const { width, height } = noto();
    return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${notoBody(key.slice(5))}</svg>`;
  }
  const svg = readFileSync(drawingFile(key), 'utf8')
    .replace(/<!--.*?-->/gs, '')
    .replace(/>\s+</g, '><')
    .replace(/\s+/g, ' ')
    .trim();
  const [width, height] = viewBoxSize(key, svg);
  return svg.replace(/<svg\b[^>]*>/, tag =>
    tag.replace(/ (width|height)="[^"]*"/g, '').replace('<svg', `<svg width="${width}" height="${height}"`),
  );
}

/** Rounds the points of outlines to a tenth of a unit, which nobody sees, and leaves their shape alone. */
const rounding = {
  name: 'convertPathData' as const,
  params: {
    floatPrecision: 1,
    makeArcs: { threshold: 0, tolerance: 0 },
    straightCurves: false,
    convertToQ: false,
    curveSmoothShorthands: false,
    smartArcRounding: false,
  },
};

const light = new Map<string, string>();

/** The picture as it travels to the player. */
export function lightSvg(key: string): string {
  if (!light.has(key)) light.set(key, optimize(pictureSvg(key), { plugins: [rounding] }).data);
  return light.get(key)!;
}

export function pictureSize(key: string): [width: number, height: number] {
  if (!pictureExists(key)) throw new Error(unknownPicture(key));
  return key.startsWith('noto:')
    ? [noto().width, noto().height]
    : viewBoxSize(key, readFileSync(drawingFile(key), 'utf8'));
}

function viewBoxSize(key: string, svg: string): [number, number] {
  const box = svg.match(/<svg\b[^>]*\bviewBox="0 0 ([\d.]+) ([\d.]+)"/);
  if (!box) throw new Error(`${drawingFile(key)}: the drawing needs viewBox="0 0 WIDTH HEIGHT"`);
  return [Number(box[1]), Number(box[2])];
}

/** Says that there is no such picture, and which ones have the nearest names. */
export function unknownPicture(key: string): string {
  const emoji = [...Object.keys(noto().icons), ...Object.keys(noto().aliases)].filter(n => !n.includes('skin-tone'));
  const likeness = likenessTo(key.replace(/^noto:/, ''));
  const nearest = [...ownDrawings(), ...emoji.map(name => `noto:${name}`)]
    .map(name => ({ name, likeness: likeness(name.replace(/^noto:/, '')) }))
    .sort((a, b) => b.likeness - a.likeness)
    .slice(0, 5);
  return `no picture "${key}"; nearest: ${nearest.map(each => each.name).join(', ')}`;
}

/** Share of neighbouring letter pairs that two names have in common, so that "aple" finds "red-apple". */
function likenessTo(wanted: string) {
  const pairs = (name: string) => new Set(Array.from(name, (letter, i) => (name[i - 1] ?? '-') + letter));
  const ours = pairs(wanted);
  return (name: string) => {
    const theirs = pairs(name);
    return [...ours].filter(pair => theirs.has(pair)).length / (ours.size + theirs.size);
  };
}

/** Every picture that templates (`pic`, `pics`, `icon`, …) and code (`'noto:…'`, `pic('…')`) name, with the places that do. */
export function usedPictures(root: string): Map<string, string[]> {
  const used = new Map<string, string[]>();
  const add = (key: string, place: string) => {
    const places = used.get(key) ?? [];
    if (!places.includes(place)) places.push(place);
    used.set(key, places);
  };
  for (const file of filesBelow(root, 'resources/kwibo_vut/prefab', '.json'))
    for (const [key, node] of picturesIn(readJson(join(root, file)))) add(key, node ? `${file}: node "${node}"` : file);
  for (const file of sourceFolders.flatMap(folder => filesBelow(root, folder, '.ts'))) {
    for (const key of picturesInCode(readFileSync(join(root, file), 'utf8'))) add(key, file);
  }
  return used;
}

export function picturesInCode(code: string): string[] {
  const emoji = code.matchAll(/(['"`])(noto:[a-z0-9-]+)\1/g);
  const own = code.matchAll(/\bpic\(\s*(['"`])([^'"`$]+)\1/g);
  return [...emoji, ...own].map(([, , key]) => key);
}

/** Every picture that a template names, with the node that does. */
export function picturesIn(value: unknown, holder = ''): [key: string, node: string][] {
  if (typeof value !== 'object' || value === null) return [];
  const node = 'name' in value ? String(value.name) : holder;
  return Object.entries(value).flatMap(([name, inner]): [string, string][] => {
    if (!['pic', 'pics', 'icon', 'sprite_frames'].includes(name)) return picturesIn(inner, node);
    return [inner].flat().flatMap(key => (typeof key !== 'string' ? picturesIn(key, node) : key ? [[key, node]] : []));
  });
}

/** One line for each named picture that does not exist: file, node and remedy. */
export function missingPictures(root: string): string[] {
  return [...usedPictures(root)]
    .filter(([key]) => !pictureExists(key))
    .flatMap(([key, places]) => places.map(place => `${place}: ${unknownPicture(key)}`));
}
