/**
 * Reads which characters the game's font has and how wide they are.
 * Run as a script it writes the widths by which the engine sizes its labels, in the browser and in tests alike.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { inflateSync } from 'node:zlib';
import { projectRoot } from './files.ts';

const fontFile = (ending: string) =>
  createRequire(import.meta.url).resolve(
    `@fontsource/zcool-kuaile/files/zcool-kuaile-chinese-simplified-400-normal.${ending}`,
  );
export const wholeFont = () => readFileSync(fontFile('woff2'));

let widths: Map<string, number> | undefined;

/** Advance width in em of every character that the font has. */
export function glyphWidths(): Map<string, number> {
  widths ??= readWidths();
  return widths;
}

function readWidths() {
  // The older woff packing needs nothing but zlib, so that the font is read in one go.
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
  const lastAdvance = hhea.readUInt16BE(34) - 1;

  // Segments of the character table: columns of ends, starts, deltas and offsets, two bytes each.
  const format4 = Array.from({ length: cmap.readUInt16BE(2) }, (_, i) => cmap.readUInt32BE(8 + i * 8)).find(
    at => cmap.readUInt16BE(at) === 4,
  )!;
  const column = cmap.readUInt16BE(format4 + 6);
  const found = new Map<string, number>();
  for (let end = format4 + 14; end < format4 + 14 + column; end += 2) {
    const start = end + 2 + column;
    const delta = cmap.readUInt16BE(start + column);
    const offsetAt = start + 2 * column;
    const offset = cmap.readUInt16BE(offsetAt);
    const first = cmap.readUInt16BE(start);
    for (let code = first; code <= cmap.readUInt16BE(end) && code < 0xffff; code++) {
      const listed = offset ? cmap.readUInt16BE(offsetAt + offset + 2 * (code - first)) : code;
      const glyph = offset && !listed ? 0 : (listed + delta) & 0xffff;
      if (!glyph) continue;
      found.set(String.fromCharCode(code), hmtx.readUInt16BE(4 * Math.min(glyph, lastAdvance)) / unitsPerEm);
    }
  }
  return found;
}

/** The characters of a text that the font cannot draw (the browser falls back to another one for them). */
export function missingGlyphs(text: string): string[] {
  return [...new Set(text)].filter(char => !/\s/.test(char) && !glyphWidths().has(char));
}

/** Widths that differ from a Chinese character's, which stands under `default`. */
export function labelWidths(): Record<string, number> {
  const usual = glyphWidths().get('中')!;
  const others = [...glyphWidths()].filter(([char, width]) => char >= ' ' && Math.abs(width - usual) > 0.005);
  return { default: usual, ...Object.fromEntries(others) };
}

if (process.argv[1] === fileURLToPath(import.meta.url))
  writeFileSync(join(projectRoot, 'engine/font-widths.json'), `${JSON.stringify(labelWidths(), null, 2)}\n`);
