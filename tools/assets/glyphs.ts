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

const packed = createRequire(import.meta.url).resolve(
  '@fontsource/zcool-kuaile/files/zcool-kuaile-chinese-simplified-400-normal.woff',
);

interface Font {
  tables: Record<string, Buffer>;
  /** Number of each character's drawing. */
  glyphs: Map<string, number>;
  /** Where the width and left edge of a drawing stand in the table "hmtx". */
  metrics(glyph: number): number;
}

let font: Font | undefined;

function read(): Font {
  if (font) return font;
  // The older woff packing needs nothing but zlib, so that the font is read in one go.
  const file = readFileSync(packed);
  const tables: Record<string, Buffer> = {};
  for (let i = 0; i < file.readUInt16BE(12); i++) {
    const entry = 44 + i * 20;
    const [start, small, full] = [4, 8, 12].map(at => file.readUInt32BE(entry + at));
    const data = file.subarray(start, start + small);
    tables[file.toString('latin1', entry, entry + 4)] = small < full ? inflateSync(data) : data;
  }
  const lastAdvance = tables.hhea.readUInt16BE(34) - 1;
  font = { tables, glyphs: readCharacters(tables.cmap), metrics: glyph => 4 * Math.min(glyph, lastAdvance) };
  roundZero(font);
  return font;
}

/** Segments of the character table: columns of ends, starts, deltas and offsets, two bytes each. */
function readCharacters(cmap: Buffer): Map<string, number> {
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
      if (glyph) found.set(String.fromCharCode(code), glyph);
    }
  }
  return found;
}

/** Corners of the zero, thickness of its line in em, and free space on either side, of its width. */
const ZERO = { corners: 10, line: 0.085, margin: 0.08 };

/** The font's own zero is a box, which looks like a missing letter: a rounder one takes its place. */
function roundZero({ tables, glyphs, metrics }: Font): void {
  const { glyf, head, hmtx, loca } = tables;
  const isLong = head.readInt16BE(50) === 1;
  const startOf = (glyph: number) => (isLong ? loca.readUInt32BE(glyph * 4) : loca.readUInt16BE(glyph * 2) * 2);
  const zero = glyphs.get('0')!;
  const [start, end] = [startOf(zero), startOf(zero + 1)];
  const [bottom, top] = [4, 8].map(at => glyf.readInt16BE(start + at));
  const advance = hmtx.readUInt16BE(metrics(zero));
  const edge = Math.round(advance * ZERO.margin);
  const line = head.readUInt16BE(18) * ZERO.line;

  const ring = (inset: number, way: 1 | -1) =>
    Array.from({ length: ZERO.corners }, (_, i) => {
      const angle = ((way * (i + 0.3)) / ZERO.corners) * 2 * Math.PI;
      const [wide, high] = [advance / 2 - edge - inset, (top - bottom) / 2 - inset];
      return [advance / 2 + wide * Math.sin(angle), (top + bottom) / 2 + high * Math.cos(angle)].map(Math.round);
    });
  const points = [...ring(0, 1), ...ring(line, -1)];
  // Each corner is told by its way from the last one, all ways across before all ways up.
  const ways = [0, 1].flatMap(axis => points.map((point, i) => point[axis] - (points[i - 1]?.[axis] ?? 0)));
  const words = [2, edge, bottom, advance - edge, top, ZERO.corners - 1, 2 * ZERO.corners - 1, 0];
  const drawing = Buffer.alloc(4 * Math.ceil((2 * words.length + 5 * points.length) / 4));
  words.forEach((word, i) => void drawing.writeInt16BE(word, 2 * i));
  drawing.fill(1, 2 * words.length, 2 * words.length + points.length);
  ways.forEach((way, i) => void drawing.writeInt16BE(way, 2 * words.length + points.length + 2 * i));

  tables.glyf = Buffer.concat([glyf.subarray(0, start), drawing, glyf.subarray(end)]);
  const longer = drawing.length - (end - start);
  for (let glyph = zero + 1; glyph < loca.length / (isLong ? 4 : 2); glyph++) {
    if (isLong) loca.writeUInt32BE(startOf(glyph) + longer, glyph * 4);
    else loca.writeUInt16BE((startOf(glyph) + longer) / 2, glyph * 2);
  }
  hmtx.writeInt16BE(edge, metrics(zero) + 2);
}

/** The whole font, unpacked. */
export function wholeFont(): Buffer {
  const tables = Object.entries(read().tables).sort(([a], [b]) => (a < b ? -1 : 1));
  const count = tables.length;
  const power = 2 ** Math.floor(Math.log2(count));
  const header = Buffer.alloc(12 + 16 * count);
  header.writeUInt32BE(0x10000);
  [count, power * 16, Math.log2(power), (count - power) * 16].forEach(
    (n, i) => void header.writeUInt16BE(n, 4 + 2 * i),
  );
  const parts = [header];
  let start = header.length;
  tables.forEach(([name, data], i) => {
    const padded = Buffer.concat([data, Buffer.alloc(-data.length & 3)]);
    let sum = 0;
    for (let at = 0; at < padded.length; at += 4) sum = (sum + padded.readUInt32BE(at)) >>> 0;
    header.write(name, 12 + 16 * i, 'latin1');
    [sum, start, data.length].forEach((n, k) => void header.writeUInt32BE(n, 16 + 16 * i + 4 * k));
    parts.push(padded);
    start += padded.length;
  });
  return Buffer.concat(parts);
}

let widths: Map<string, number> | undefined;

/** Advance width in em of every character that the font has. */
export function glyphWidths(): Map<string, number> {
  const { tables, glyphs, metrics } = read();
  const unitsPerEm = tables.head.readUInt16BE(18);
  widths ??= new Map([...glyphs].map(([char, glyph]) => [char, tables.hmtx.readUInt16BE(metrics(glyph)) / unitsPerEm]));
  return widths;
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
