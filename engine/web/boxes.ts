/** Rounded boxes and their lips, drawn once for each look and stretched to any size. */
import type { Cut } from './painter.ts';
import { sheets } from './sheets.ts';

export interface BoxLook {
  fill: string;
  /** Lower colour of a gradient; the box then keeps the height for which it was drawn. */
  fill2?: string;
  height?: number;
  radius: number;
  stroke?: { color: string; width: number };
}

export interface Box {
  cut: Cut;
  /** Border in units that keeps its size when the box is stretched. */
  border: number;
  users: number;
}

/** Clear space around a box, so that its edges are smooth when it is turned. */
export const RIM = 1;
const SPARE = 40;

class Boxes {
  private readonly all = new Map<string, Box>();

  take(look: BoxLook, dots: number): Box {
    const key = `${dots.toFixed(2)} ${JSON.stringify(look)}`;
    let box = this.all.get(key);
    if (box) this.all.delete(key);
    else box = draw(look, dots);
    // Set again, so that the one used last stands last.
    this.all.set(key, box);
    box.users++;
    return box;
  }

  release(box: Box): void {
    box.users--;
    const spare = [...this.all].filter(([, b]) => !b.users);
    for (const [key, old] of spare.slice(0, Math.max(0, spare.length - SPARE))) {
      this.all.delete(key);
      sheets.free(old.cut);
    }
  }

  /** The graphics card has lost all of them. */
  forget(): void {
    this.all.clear();
  }
}

/** Draws a shape of its own, so many units wide and high. */
export function scribble(
  width: number,
  height: number,
  dots: number,
  draw: (pen: CanvasRenderingContext2D) => void,
): Cut {
  const canvas = document.createElement('canvas');
  canvas.width = Math.max(1, Math.ceil(width * dots));
  canvas.height = Math.max(1, Math.ceil(height * dots));
  const pen = canvas.getContext('2d')!;
  pen.scale(canvas.width / width, canvas.height / height);
  draw(pen);
  return sheets.add(canvas);
}

function draw({ fill, fill2, height = 0, radius, stroke }: BoxLook, dots: number): Box {
  // Five more units inside the corner, so that what is stretched has the plain colour alone, in small windows as well.
  const border = Math.ceil(radius + (stroke?.width ?? 0)) + RIM + 5;
  const middle = fill2 ? 64 : 2;
  const wide = 2 * border + 2;
  const high = 2 * border + middle;
  const cut = scribble(wide, high, dots, pen => {
    const inset = RIM + (stroke ? stroke.width / 2 : 0);
    round(pen, inset, inset, wide - 2 * inset, high - 2 * inset, radius - inset + RIM);
    pen.fillStyle = fill2 ? gradient(pen, fill, fill2, border, high, height) : fill;
    pen.fill();
    if (!stroke) return;
    pen.strokeStyle = stroke.color;
    pen.lineWidth = stroke.width;
    pen.stroke();
  });
  return { cut, border, users: 0 };
}

/** Runs evenly over the whole box, although only its middle part will be stretched. */
function gradient(pen: CanvasRenderingContext2D, from: string, to: string, border: number, high: number, full: number) {
  const kept = Math.min(border, full / 2);
  const share = kept / Math.max(full, 1);
  const paint = pen.createLinearGradient(0, 0, 0, high);
  paint.addColorStop(0, from);
  paint.addColorStop(kept / high, mix(from, to, share));
  paint.addColorStop(1 - kept / high, mix(from, to, 1 - share));
  paint.addColorStop(1, to);
  return paint;
}

/** A colour on the way from one to another, both "#rrggbb" or "#rrggbbaa". */
export function mix(from: string, to: string, share: number): string {
  const parts = (c: string) => [1, 3, 5, 7].map(i => Number.parseInt(c.slice(i, i + 2) || 'ff', 16));
  const end = parts(to);
  const [red, green, blue, alpha] = parts(from).map((v, i) => v + (end[i] - v) * share);
  return `rgb(${red} ${green} ${blue} / ${alpha / 255})`;
}

function round(pen: CanvasRenderingContext2D, x: number, y: number, w: number, h: number, r: number): void {
  const radius = Math.max(0, r);
  pen.beginPath();
  pen.moveTo(x + radius, y);
  pen.arcTo(x + w, y, x + w, y + h, radius);
  pen.arcTo(x + w, y + h, x, y + h, radius);
  pen.arcTo(x, y + h, x, y, radius);
  pen.arcTo(x, y, x + w, y, radius);
  pen.closePath();
}

export const boxes = new Boxes();
