/**
 * Cuts the game's font, ZCOOL KuaiLe, to the characters in use and into slices,
 * so that a first visit loads only what the first screens and levels show.
 * Run as a script it writes the letter widths by which the engine sizes its labels.
 */
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { inflateSync } from 'node:zlib';
import subsetFont from 'subset-font';
import { filesBelow, projectRoot, sourceFolders } from './files.ts';

export const fontFamily = 'KuaiLe';
const firstLevels = 10;
const sliceSize = 180;
const alwaysThere =
  Array.from({ length: 95 }, (_, i) => String.fromCharCode(32 + i)).join('') +
  '，。！？、：；“”‘’（）《》【】—…·～％＋－＝×÷°￥';

const fontFile = (ending: string) =>
  createRequire(import.meta.url).resolve(
    `@fontsource/zcool-kuaile/files/zcool-kuaile-chinese-simplified-400-normal.${ending}`,
  );
export const wholeFont = () => readFileSync(fontFile('woff2'));

/** Advance width in em of every character that the font has. */
function readWidths(): Map<string, number> {
  // The older woff packing needs nothing but zlib, and can be read in one go.
  const file = readFileSync(fontFile('woff'));
  const tables: Record<string, Buffer> = {};
  for (let i = 0; i < file.readUInt16BE(12); i++) {
    const entry = 44 + i * 20;
    const [start, packed, full] = [4, 8, 12].map(at => file.readUInt32BE(entry + at));
    const data = file.subarray(start, start + packed);
    tables[file.toString('latin1', entry, entry + 4)] = packed < full ? inflateSync(data) : data;
  }
  const { cmap, head, hhea, hmtx } = tables;
  const unitsPerEm = head.readUInt16BE(18);
  const advances = hhea.readUInt16BE(34);
  const table = Array.from({ length: cmap.readUInt16BE(2) }, (_, i) => cmap.readUInt32BE(8 + i * 8)).find(
    at => cmap.readUInt16BE(at) === 4,
  )!;
  const segments = cmap.readUInt16BE(table + 6) / 2;
  const widths = new Map<string, number>();
  for (let s = 0; s < segments; s++) {
    const end = table + 14 + 2 * s;
    const [start, delta, range] = [1, 2, 3].map(part => end + 2 + part * 2 * segments - (part - 1) * 0);
    const rangeOffset = cmap.readUInt16BE(range);
    for (let code = cmap.readUInt16BE(start); code <= cmap.readUInt16BE(end) && code < 0xffff; code++) {
      const found = rangeOffset ? cmap.readUInt16BE(range + rangeOffset + 2 * (code - cmap.readUInt16BE(start))) : code;
      const glyph = rangeOffset && !found ? 0 : (found + cmap.readUInt16BE(delta)) & 0xffff;
      if (glyph) widths.set(String.fromCharCode(code), hmtx.readUInt16BE(4 * Math.min(glyph, advances - 1)) / unitsPerEm);
    }
  }
  return widths;
}
