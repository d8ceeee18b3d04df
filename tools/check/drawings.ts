/** Finds drawings of our own that are cut off at their frame. */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { projectRoot } from '../assets/files.ts';
import { ownDrawings } from '../assets/pictures.ts';

const FOLDER = 'resources/kwibo_vut/texture';
/** Drawings that go on in another one, or behind it. */
const GO_ON = ['light-beam', 'pipe-tap', 'railing-snow'];

/** Drawings are judged at this size, in dots, with room around them. */
const SIZE = 200;
const ROOM = 12;
/** Dots beyond the frame at which something sticks out, and inside it at which a soft outline has already turned. */
const BEYOND = 2;
const WITHIN = 5;
/** The shortest stretches of the frame, in dots, that are no accident. */
const LEAST = { out: 4, cut: 11 };
/** Whoever fills so much of a side is meant to fill it. */
const FULL = 0.6;

type Stretch = [from: number, to: number];

export function cutsOf(svg: string): string[] {
  const [, width, height] = svg.match(/viewBox="0 0 ([\d.]+) ([\d.]+)"/)?.map(Number) ?? [];
  if (!height) return ['needs viewBox="0 0 WIDTH HEIGHT"'];
  const dots = SIZE / Math.max(width, height);
  const room = ROOM / dots;
  const frame = [-room, -room, width + 2 * room, height + 2 * room];
  const wide = svg
    .replace(/viewBox="[^"]*"/, `viewBox="${frame.join(' ')}"`)
    .replace(/<svg\b[^>]*>/, tag => tag.replace(/ (width|height)="[^"]*"/g, ''));
  const image = new Resvg(wide, { fitTo: { mode: 'zoom', value: dots }, font: { loadSystemFonts: false } }).render();
  const { pixels } = image;
  const [across, down] = [Math.round(width * dots), Math.round(height * dots)];
  const isDrawn = (x: number, y: number) => pixels[((y + ROOM) * image.width + x + ROOM) * 4 + 3] > 100;
  const sides: Record<string, [length: number, drawn: (along: number, depth: number) => boolean]> = {
    left: [down, (along, depth) => isDrawn(depth, along)],
    right: [down, (along, depth) => isDrawn(across - 1 - depth, along)],
    top: [across, (along, depth) => isDrawn(along, depth)],
    bottom: [across, (along, depth) => isDrawn(along, down - 1 - depth)],
  };

  return Object.entries(sides).flatMap(([side, [length, drawn]]) => {
    const stretches = (depth: number) => {
      const found: Stretch[] = [];
      for (let i = 0; i < length; i++) {
        if (!drawn(i, depth)) continue;
        if (i && drawn(i - 1, depth)) found.at(-1)![1] = i + 1;
        else found.push([i, i + 1]);
      }
      return found;
    };
    const long = (least: number) => (stretch: Stretch) => stretch[1] - stretch[0] >= least;
    if (stretches(-BEYOND).some(long(LEAST.out))) return `sticks out of its frame at the ${side}`;
    // Things stand on the ground and hang from above, but few end flat at their sides.
    if (side === 'top' || side === 'bottom') return [];
    const inner = stretches(WITHIN);
    const isCut = ([from, to]: Stretch) =>
      to - from < FULL * length && inner.some(([a, b]) => Math.abs(a - from) <= 3 && Math.abs(b - to) <= 3);
    return stretches(1).filter(long(LEAST.cut)).some(isCut) ? `ends flat at the ${side} of its frame` : [];
  });
}

/** One line for each fault of a drawing, by its key. */
export function checkDrawing(key: string): string[] {
  const file = `${FOLDER}/${key}.svg`;
  if (GO_ON.includes(key)) return [];
  try {
    const cuts = cutsOf(readFileSync(join(projectRoot, file), 'utf8'));
    return cuts.map(cut => `${file} ${cut}; if it goes on in another drawing, say so in tools/check/drawings.ts`);
  } catch (error) {
    return [`${file} cannot be drawn: ${(error as Error).message}`];
  }
}

export const checkDrawings = (): string[] => ownDrawings().flatMap(checkDrawing);
