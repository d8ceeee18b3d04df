/** What a node shows: pictures, texts, rounded boxes, code-drawn paint, and masks. How it is drawn is the web layer's. */
import { Component } from './component.ts';
import widths from './font-widths.json' with { type: 'json' };
import type { Vec } from './geometry.ts';
import type { Node } from './node.ts';

/**
 * Base of everything drawn. `version` rises with each change, so that the drawing layer redoes only what changed. Fields
 * that can be written redraw by themselves; the others are changed with `set`.
 */
export class Visual extends Component {
  version = 1;

  protected changed(): void {
    this.version++;
    this.node.changed();
  }

  override onEnable(): void {
    this.changed();
  }

  override onDisable(): void {
    this.changed();
  }
}

/** Which part of a picture shows: a bar that grows from one side, or a clock-like sector. */
export interface Fill {
  kind: 'right' | 'left' | 'up' | 'down' | 'radial';
  amount: number;
}

/** Names a drawing of our own in code: pictures that are named nowhere are not shipped. */
export const pic = (key: string): string => key;

export class Sprite extends Visual {
  private key = '';
  private part?: Fill;
  /** Borders [left, top, right, bottom] in picture pixels that keep their size when the picture is stretched. */
  readonly slice?: [number, number, number, number];
  /** Repeats the picture at its own size instead of stretching it. */
  readonly tiles: boolean = false;
  /** A soft shadow under loose objects. */
  readonly shadow: boolean = false;

  set(look: Partial<Pick<Sprite, 'slice' | 'tiles' | 'shadow'>>): void {
    Object.assign(this, look);
    this.changed();
  }

  get pic(): string {
    return this.key;
  }

  set pic(key: string) {
    if (key === this.key) return;
    this.key = key;
    this.changed();
  }

  get fill(): Fill | undefined {
    return this.part;
  }

  set fill(fill: Fill | undefined) {
    this.part = fill;
    this.changed();
  }
}

const table = widths as Record<string, number>;

/** Width of one line in units of the font size; the same in tests and on the screen. */
export function textWidth(text: string): number {
  let sum = 0;
  for (const char of text) sum += table[char] ?? table.default;
  return sum;
}

export interface Outline {
  color: string;
  width: number;
}

export class Label extends Visual {
  private content = '';
  private fontSize = 46;
  private wrapWidth = 0;
  private fits = false;
  readonly lineHeight: number = 1.25;
  readonly align: 'left' | 'center' | 'right' = 'center';
  readonly outline?: Outline;

  set(look: Partial<Pick<Label, 'lineHeight' | 'align' | 'outline'>>): void {
    Object.assign(this, look);
    this.measure();
  }

  /** Keeps the node's size and shrinks the text into it, instead of the node taking the text's size. */
  get fit(): boolean {
    return this.fits;
  }

  set fit(on: boolean) {
    this.fits = on;
    this.measure();
  }

  get text(): string {
    return this.content;
  }

  set text(text: string | number) {
    const next = String(text);
    if (next === this.content) return;
    this.content = next;
    this.measure();
  }

  get font(): number {
    return this.fontSize;
  }

  set font(size: number) {
    this.fontSize = size;
    this.measure();
  }

  /** Longest line in units; 0 breaks only at "\n". */
  get wrap(): number {
    return this.wrapWidth;
  }

  set wrap(width: number) {
    this.wrapWidth = width;
    this.measure();
  }

  /** The text as it stands, line by line. */
  get lines(): string[] {
    const lines: string[] = [];
    for (const given of this.content.split('\n')) {
      let line = '';
      for (const char of given) {
        // Closing punctuation never opens a line.
        const full = this.wrapWidth > 0 && textWidth(line + char) * this.fontSize > this.wrapWidth;
        if (full && line && !'，。？！、；：”）》'.includes(char)) {
          lines.push(line);
          line = '';
        }
        line += char;
      }
      lines.push(line);
    }
    return lines;
  }

  /** Size of the font as drawn: smaller than asked when the text must fit its node. */
  get drawnFont(): number {
    if (!this.fit) return this.fontSize;
    const lines = this.lines;
    const wide = Math.max(...lines.map(textWidth), 0.01) * this.fontSize;
    const high = lines.length * this.lineHeight * this.fontSize;
    return this.fontSize * Math.min(1, this.node.width / wide, this.node.height / high);
  }

  measure(): void {
    if (!this.fit) {
      const lines = this.lines;
      this.node.setSize(
        Math.max(...lines.map(textWidth)) * this.fontSize,
        lines.length * this.lineHeight * this.fontSize,
      );
    }
    this.changed();
  }
}

/** A flat rounded box: cards, bars, buttons with a darker lip that sinks when pressed. */
export class Panel extends Visual {
  readonly fill: string = '#ffffff';
  /** Colour of texts that are written on it. */
  readonly ink?: string;
  /** Lower colour of a gradient from top to bottom. */
  readonly fill2?: string;
  readonly radius: number = 24;
  readonly lip?: { color: string; height: number };
  readonly stroke?: Outline;
  readonly shadow: boolean = false;

  set(look: Partial<Pick<Panel, 'fill' | 'ink' | 'fill2' | 'radius' | 'lip' | 'stroke' | 'shadow'>>): void {
    Object.assign(this, look);
    this.changed();
  }
}

export interface Stroke {
  /** Points in the node's own space; one point is a dot. */
  points: Vec[];
  width: number;
  color: string;
}

/** Painted by code: pens, scratching. It shows within its node, which needs a size, and stays until it is cleared. */
export class Paint extends Visual {
  strokes: Stroke[] = [];
  /** How often it was cleared, so that the drawing layer knows when to start afresh. */
  round = 0;

  draw(stroke: Stroke): void {
    this.strokes.push(stroke);
    this.changed();
  }

  clear(): void {
    this.strokes = [];
    this.round++;
    this.changed();
  }
}

/** Shows another node, with everything in it, a second time. Here it is only seen: touches do not reach it. */
export class Mirror extends Component {
  of?: Node;
}

/** Shows the node's children only inside its shape, or only outside it. */
export class Mask extends Visual {
  /** "paint" is what the node's own paint covers; it grows with every stroke. */
  readonly shape: 'box' | 'ellipse' | 'pic' | 'paint' = 'box';
  readonly pic: string = '';
  readonly radius: number = 0;
  readonly inverted: boolean = false;

  set(look: Partial<Pick<Mask, 'shape' | 'pic' | 'radius' | 'inverted'>>): void {
    Object.assign(this, look);
    this.changed();
  }
}
