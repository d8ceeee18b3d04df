/** What draws the game, with a graphics card or without one, is given drawings on sheets and where they lie. */

/**
 * Never an image: graphics cards take SVG twice as fast from a canvas, and from an image Firefox gives them colours that are
 * too dark wherever they are half clear.
 */
export type Drawn = ImageData | HTMLCanvasElement;

/** Holds many drawings side by side, so that a whole screen is drawn at one go. All measures are in dots. */
export interface Sheet {
  readonly width: number;
  readonly height: number;
  /** How many drawings have been put on it so far. */
  readonly puts: number;
  put(drawn: Drawn, x: number, y: number): void;
  clear(x: number, y: number, width: number, height: number): void;
  free(): void;
}

/** Sheets for pictures stay smooth when they are shown much smaller; a tile repeats itself beyond its edges. */
export type SheetKind = 'picture' | 'plain' | 'tile';

/** The part of a sheet that one drawing takes. */
export interface Cut {
  readonly sheet: Sheet;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  /** Which of the drawings on its sheet it is, in the order in which they were put there. */
  readonly order: number;
}

/** A drawing as it lies on its node: its box has y pointing down. */
export interface Part {
  cut: Cut;
  x: number;
  y: number;
  width: number;
  height: number;
  /** 0xrrggbb */
  tint: number;
  alpha: number;
  edges?: Edges;
}

/**
 * Borders that keep their size when a drawing is stretched, as shares of 65535: left, top, right and bottom of the
 * box in which it lies, then the same of the drawing.
 */
export type Edges = Uint16Array;

/** Places a node's own space on the screen. */
export class Place {
  a = 1;
  b = 0;
  c = 0;
  d = 1;
  x = 0;
  y = 0;

  /** `inner` as it stands inside `outer`. */
  join(outer: Place, inner: Place): void {
    this.a = outer.a * inner.a + outer.c * inner.b;
    this.b = outer.b * inner.a + outer.d * inner.b;
    this.c = outer.a * inner.c + outer.c * inner.d;
    this.d = outer.b * inner.c + outer.d * inner.d;
    this.x = outer.a * inner.x + outer.c * inner.y + outer.x;
    this.y = outer.b * inner.x + outer.d * inner.y + outer.y;
  }
}

export interface Painter {
  readonly canvas: HTMLCanvasElement;
  sheet(width: number, height: number, kind: SheetKind): Sheet;
  resize(width: number, height: number): void;
  /** Draws a frame on an empty screen. */
  frame(draw: () => void): void;
  draw(part: Part, place: Place, alpha: number): void;
  /** Draws only inside an upright box of the screen. */
  clip(left: number, top: number, right: number, bottom: number, draw: () => void): void;
  /** Draws only where a shape is, or only where it is not. */
  mask(draw: () => void, shape: () => void, inverted: boolean): void;
}

/** An upright box of the screen, in whole dots: those whose middle lies in it. */
export interface Clip {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

export function narrowed(outer: Clip, left: number, top: number, right: number, bottom: number): Clip {
  const whole = (edge: number) => Math.ceil(edge - 0.5);
  const inner = { left: Math.max(outer.left, whole(left)), top: Math.max(outer.top, whole(top)) };
  return {
    ...inner,
    right: Math.max(inner.left, Math.min(outer.right, whole(right))),
    bottom: Math.max(inner.top, Math.min(outer.bottom, whole(bottom))),
  };
}
