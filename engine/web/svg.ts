/**
 * Lets the browser draw SVG pictures. It sets up a whole document for every image of this kind, so small pictures that
 * are asked for at the same moment share one.
 */
import { copied } from './canvas.ts';
import type { Drawn } from './painter.ts';

/** Pictures at most this wide and high, in dots, share an image; they stand side by side, up to this width. */
const SMALL = 512;
const WIDEST = 4096;

interface Order {
  svg: string;
  width: number;
  height: number;
  done: (draw: () => Drawn) => void;
  fail: () => void;
}

let orders: Order[] = [];

/** Answers with what puts the picture on a canvas, or fails when the browser cannot show it. Its size is in dots. */
export function drawn(svg: string, width: number, height: number): Promise<() => Drawn> {
  // Browsers draw an image of this kind at the size that it tells, not at the one asked for.
  const sized = svg.replace(/ width="[^"]*" height="[^"]*"/, ` width="${width}" height="${height}"`);
  return new Promise((done, fail) => {
    if (!orders.length) queueMicrotask(begin);
    orders.push({ svg: sized, width, height, done, fail });
  });
}

function begin(): void {
  let row: Order[] = [];
  let room = 0;
  const asked = orders;
  orders = [];
  for (const order of asked) {
    if (Math.max(order.width, order.height) > SMALL) {
      draw([order]);
      continue;
    }
    if (order.width > room) {
      draw(row);
      row = [];
      room = WIDEST;
    }
    row.push(order);
    room -= order.width;
  }
  draw(row);
}

function draw(row: Order[]): void {
  if (!row.length) return;
  const image = new Image();
  image.onload = () => {
    let x = 0;
    for (const { width, height, done } of row) {
      const left = x;
      done(() => copied(image, left, 0, width, height));
      x += width;
    }
  };
  image.onerror = () => {
    // One that is broken keeps no other from being drawn.
    if (row.length > 1) for (const order of row) draw([order]);
    else row[0].fail();
  };
  image.src = `data:image/svg+xml,${encodeURIComponent(row.length > 1 ? sideBySide(row) : row[0].svg)}`;
}

function sideBySide(row: Order[]): string {
  let x = 0;
  const parts = row.map(({ svg, width }, i) => {
    // Names inside the pictures stay apart.
    const part = svg.replace(/( id="|url\(#|href="#)/g, `$1${i}-`).replace('<svg', `<svg x="${x}"`);
    x += width;
    return part;
  });
  const height = Math.max(...row.map(order => order.height));
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${x}" height="${height}">${parts.join('')}</svg>`;
}
