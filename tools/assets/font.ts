/**
 * Cuts the game's font, ZCOOL KuaiLe, to the characters in use and into slices,
 * so that a first visit loads only what the first screens and levels show.
 */
import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import subsetFont from 'subset-font';
import { rooms } from '../../script/common/growthRooms.ts';
import { titles } from '../../script/common/growthTitles.ts';
import { words } from '../../script/common/words.ts';
import { cached, filesBelow, sourceFolders, withPieces } from './files.ts';
import { glyphWidths, wholeFont } from './glyphs.ts';

const firstLevels = 10;
const charactersPerSlice = 180;
const ascii = Array.from({ length: 95 }, (_, i) => String.fromCharCode(32 + i)).join('');
const punctuation = '，。！？、：；“”‘’（）《》—…·～％＋－＝×÷°￥';

/** What a newcomer reads beside the texts of the templates: on the home scene, and on the other first screens. */
const homeTexts = JSON.stringify([rooms[0], titles[0]]);
const firstTexts = JSON.stringify([words, rooms, titles.map(title => title.name)]);

/**
 * The characters in use, each in one slice. The first slice has the few of the launch scene, the second those of the
 * home scene, the third those of the other scenes and the first levels, with which everybody begins; the rest follow the
 * levels, so that one of them seldom needs more than one new slice.
 */
export function fontSlices(root: string): string[] {
  const texts = new Map(
    [
      ...filesBelow(root, 'resources', '.json'),
      ...sourceFolders.flatMap(folder => filesBelow(root, folder, '.ts')),
    ].map(file => [file, readFileSync(join(root, file), 'utf8')]),
  );
  const levels = [...new Set([...texts.keys()].map(levelOf))].filter(level => level > 0).sort((a, b) => a - b);
  const isFirst = (file: string) =>
    file.includes('/prefab/scene/') || levels.slice(0, firstLevels).includes(levelOf(file));
  const first = withPieces(root, [...texts.keys()].filter(isFirst));

  const seen = new Set<string>();
  const unseen = (text: string) =>
    [...new Set(text)].filter(char => !seen.has(char) && glyphWidths().has(char) && seen.add(char));
  const textOf = (wanted: (file: string) => boolean) =>
    [...texts].flatMap(([file, text]) => (wanted(file) ? text : [])).join('');
  const scene = (name: string) =>
    [...withPieces(root, [`resources/kwibo_vut/prefab/scene/${name}.json`]).values()].join('');
  const launchSlice = unseen(
    Array.from(scene('quimbel_splash').matchAll(/"text": ?"(.*?)"/g), ([, text]) => text).join(''),
  );
  const homeSlice = unseen(ascii + punctuation + scene('quimbel_start') + homeTexts);
  const firstSlice = unseen(firstTexts + textOf(file => first.has(file)));
  const rest = [...levels, 0].flatMap(level => unseen(textOf(file => levelOf(file) === level)));
  const slices = [launchSlice, homeSlice, firstSlice].map(slice => slice.join(''));
  for (let i = 0; i < rest.length; i += charactersPerSlice) slices.push(rest.slice(i, i + charactersPerSlice).join(''));
  return slices;
}

/** The level that a file belongs to; 0 for what every level and scene shares. */
function levelOf(file: string): number {
  if (file.includes('/prefab/tip/')) return Number.POSITIVE_INFINITY;
  return Number(file.match(/_level(\d+)\.(json|ts)$/)?.[1] ?? 0);
}

export interface FontFiles {
  css: string;
  /** By their path next to the style sheet, which holds the very first itself. */
  files: Map<string, Buffer>;
}

export async function buildFont(root: string): Promise<FontFiles> {
  const font = wholeFont();
  const fontHash = createHash('sha256').update(font).digest('hex');
  const files = new Map<string, Buffer>();
  const faces: string[] = [];
  for (const characters of fontSlices(root).filter(Boolean)) {
    const [slice, hash] = await cached('font', fontHash + characters, () =>
      subsetFont(font, characters, { targetFormat: 'woff2', noHinting: true }),
    );
    const isFirst = !faces.length;
    const path = isFirst
      ? `data:font/woff2;base64,${slice.toString('base64')}`
      : `font/kuaile-${hash.slice(0, 10)}.woff2`;
    if (!isFirst) files.set(path, slice);
    faces.push(fontFace(path, `unicode-range:${unicodeRange(characters)}`));
  }
  return { css: faces.join('\n'), files };
}

export const fontFace = (path: string, more = '') => `@font-face{font-family:KuaiLe;src:url(${path});${more}}`;

function unicodeRange(characters: string): string {
  const codes = Array.from(characters, char => char.codePointAt(0)!).sort((a, b) => a - b);
  const ranges: [number, number][] = [];
  for (const code of codes) {
    const last = ranges.at(-1);
    if (last && last[1] === code - 1) last[1] = code;
    else ranges.push([code, code]);
  }
  return ranges.map(([a, b]) => `U+${a.toString(16)}${a === b ? '' : `-${b.toString(16)}`}`).join(',');
}
