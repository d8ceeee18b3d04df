/** Draws without a graphics card; loaded only where there is none. */
import { newPen } from './canvas.ts';
import {
  type Clip,
  type Cut,
  type Drawn,
  narrowed,
  type Painter,
  type Part,
  type Place,
  type Sheet,
  type SheetKind,
} from './painter.ts';

const WHITE = 0xffffff;

class PlainSheet implements Sheet {
  readonly pen: CanvasRenderingContext2D;
  readonly puts = 0;
  /** Drawings in other colours than their own. */
  readonly tinted = new Map<string, HTMLCanvasElement>();

  constructor(
    readonly width: number,
    readonly height: number,
    readonly kind: SheetKind,
  ) {
    this.pen = newPen(width, height);
  }

  put(drawn: Drawn, x: number, y: number): void {
    this.tinted.clear();
    if (drawn instanceof ImageData) this.pen.putImageData(drawn, x, y);
    else {
      this.pen.clearRect(x, y, drawn.width, drawn.height);
      this.pen.drawImage(drawn, x, y);
    }
  }

  clear(x: number, y: number, width: number, height: number): void {
    this.tinted.clear();
    this.pen.clearRect(x, y, width, height);
  }

  free(): void {
    this.pen.canvas.width = 0;
  }

  /** The drawing by itself, in another colour, or repeated over the size that is asked for. */
  single(cut: Cut, tint: number): HTMLCanvasElement {
    const { x, y, width, height } = cut;
    const key = `${x} ${y} ${width} ${height} ${tint}`;
    const known = this.tinted.get(key);
    if (known) return known;
    const pen = newPen(Math.ceil(width), Math.ceil(height));
    if (tint === WHITE) {
      for (let across = 0; across < width; across += this.width)
        for (let down = 0; down < height; down += this.height) pen.drawImage(this.pen.canvas, across - x, down - y);
    } else {
      const plain = this.single(cut, WHITE);
      pen.drawImage(plain, 0, 0);
      pen.globalCompositeOperation = 'multiply';
      pen.fillStyle = `#${tint.toString(16).padStart(6, '0')}`;
      pen.fillRect(0, 0, width, height);
      pen.globalCompositeOperation = 'destination-in';
      pen.drawImage(plain, 0, 0);
    }
    this.tinted.set(key, pen.canvas);
    return pen.canvas;
  }
}

export class PlainPainter implements Painter {
  readonly canvas = document.createElement('canvas');
  private pen = this.canvas.getContext('2d')!;
  private clipped: Clip = { left: 0, top: 0, right: 0, bottom: 0 };

  sheet(width: number, height: number, kind: SheetKind): Sheet {
    return new PlainSheet(width, height, kind);
  }

  resize(width: number, height: number): void {
    this.canvas.width = width;
    this.canvas.height = height;
    this.clipped = { left: 0, top: 0, right: width, bottom: height };
  }

  frame(draw: () => void): void {
    this.pen.setTransform(1, 0, 0, 1, 0, 0);
    this.pen.clearRect(0, 0, this.canvas.width, this.canvas.height);
    draw();
  }

  draw({ cut, x, y, width, height, tint, alpha: own, edges }: Part, place: Place, above: number): void {
    const alpha = own * above;
    if (alpha <= 0 || width <= 0 || height <= 0) return;
    const { pen } = this;
    const sheet = cut.sheet as PlainSheet;
    const apart = tint !== WHITE || sheet.kind === 'tile';
    const source = apart ? sheet.single(cut, tint) : sheet.pen.canvas;
    const [left, top] = apart ? [0, 0] : [cut.x, cut.y];
    pen.setTransform(place.a, place.b, place.c, place.d, place.x, place.y);
    pen.globalAlpha = alpha;
    if (!edges) {
      pen.drawImage(source, left, top, cut.width, cut.height, x, y, width, height);
      return;
    }
    const stops = (from: number, size: number, first: number, last: number) =>
      [0, first / 65535, 1 - last / 65535, 1].map(share => from + size * share);
    // In an upright box the fields meet between dots, or their soft edges would show as lines.
    const whole = (stop: number, scale: number, shift: number) =>
      place.b || place.c ? stop : (Math.round(stop * scale + shift) - shift) / scale;
    const to = [
      stops(x, width, edges[0], edges[2]).map(stop => whole(stop, place.a, place.x)),
      stops(y, height, edges[1], edges[3]).map(stop => whole(stop, place.d, place.y)),
    ];
    const from = [stops(left, cut.width, edges[4], edges[6]), stops(top, cut.height, edges[5], edges[7])];
    for (let i = 0; i < 3; i++) {
      for (let j = 0; j < 3; j++) {
        const box = ([across, down]: number[][]) =>
          [across[i], down[j], across[i + 1] - across[i], down[j + 1] - down[j]] as const;
        const [taken, laid] = [box(from), box(to)];
        if (taken[2] > 0 && taken[3] > 0 && laid[2] > 0 && laid[3] > 0) pen.drawImage(source, ...taken, ...laid);
      }
    }
  }

  clip(left: number, top: number, right: number, bottom: number, draw: () => void): void {
    const before = this.clipped;
    this.clipped = narrowed(before, left, top, right, bottom);
    const { pen, clipped } = this;
    pen.save();
    pen.setTransform(1, 0, 0, 1, 0, 0);
    pen.beginPath();
    pen.rect(clipped.left, clipped.top, clipped.right - clipped.left, clipped.bottom - clipped.top);
    pen.clip();
    draw();
    pen.restore();
    this.clipped = before;
  }

  mask(draw: () => void, shape: () => void, inverted: boolean): void {
    const screen = this.pen;
    const layer = (paint: () => void) => {
      this.pen = newPen(this.canvas.width, this.canvas.height);
      paint();
      this.pen.setTransform(1, 0, 0, 1, 0, 0);
      this.pen.globalAlpha = 1;
      return this.pen;
    };
    const cutter = layer(shape);
    const drawing = layer(draw);
    drawing.globalCompositeOperation = inverted ? 'destination-out' : 'destination-in';
    drawing.drawImage(cutter.canvas, 0, 0);
    this.pen = screen;
    screen.setTransform(1, 0, 0, 1, 0, 0);
    screen.globalAlpha = 1;
    screen.drawImage(drawing.canvas, 0, 0);
  }
}
