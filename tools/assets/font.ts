/**
 * Cuts the game's font, ZCOOL KuaiLe, to the characters in use and into slices,
 * so that a first visit loads only what the first screens and levels show.
 */
import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import subsetFont from 'subset-font';
import { cached, filesBelow, sourceFolders } from './files.ts';
import { glyphWidths, wholeFont } from './glyphs.ts';

const firstLevels = 10;
const charactersPerSlice = 180;
const ascii = Array.from({ length: 95 }, (_, i) => String.fromCharCode(32 + i)).join('');
const punctuation = '，。！？、：；“”‘’（）《》—…·～％＋－＝×÷°￥';

/**
 * The characters in use, each in one slice. The first slice has those of scenes, panels and first levels;
 * the others follow the levels, so that a level seldom needs more than one new slice.
 */
export function fontSlices(root: string): string[] {
  const files = [
    ...filesBelow(root, 'resources', '.json'),
    ...sourceFolders.flatMap(folder => filesBelow(root, folder, '.ts')),
  ].map(file => ({ file, level: levelOf(file) }));
  const levels = [...new Set(files.map(each => each.level))].filter(level => level > 0).sort((a, b) => a - b);
  const firstSlice = new Set([0, ...levels.slice(0, firstLevels)]);

  const textOf = (chosen: typeof files) => chosen.map(({ file }) => readFileSync(join(root, file), 'utf8')).join('');
  const seen = new Set<string>();
  const unseen = (text: string) =>
    [...new Set(text)].filter(char => !seen.has(char) && glyphWidths().has(char) && seen.add(char));

  const first = unseen(ascii + punctuation + textOf(files.filter(({ level }) => firstSlice.has(level))));
  const rest = levels.flatMap(level => unseen(textOf(files.filter(each => each.level === level))));
  const slices = [first.join('')];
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
  /** By their path next to the style sheet; the first one is needed at once. */
  files: Map<string, Buffer>;
}

export async function buildFont(root: string): Promise<FontFiles> {
  const font = wholeFont();
  const fontHash = createHash('sha256').update(font).digest('hex');
  const files = new Map<string, Buffer>();
  const faces: string[] = [];
  for (const characters of fontSlices(root)) {
    const [slice, hash] = await cached('font', fontHash + characters, () =>
      subsetFont(font, characters, { targetFormat: 'woff2', noHinting: true }),
    );
    const path = `font/kuaile-${hash.slice(0, 10)}.woff2`;
    files.set(path, slice);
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
