/** How each kind of visual component appears on the screen. */
import { EditBox, Label, loop, Mask, type Node, Paint, Panel, Sprite, type Stroke, type Visual } from '../index.ts';
import { type BoxLook, type Box as BoxTexture, boxes, RIM, scribble } from './boxes.ts';
import { newPen, taken } from './canvas.ts';
import type { Cut, Edges, Part } from './painter.ts';
import { type Drawing, pictures } from './pictures.ts';
import { sheets } from './sheets.ts';
import { lettersReady, Text } from './texts.ts';

/** How far a soft shadow lies beneath its thing, in units, and how dark it is. */
const SHADOW = { drop: 9, alpha: 0.08 };
const BOX_SHADOW = '#5b3a1a24';
/** Paint is drawn at most this fine, in dots per unit. */
const FINEST_PAINT = 2;
const WHITE = 0xffffff;

interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** One visual component on the screen. It is asked to follow only when its node has changed. */
export abstract class Look<V extends Visual = Visual> {
  /** What there is to draw, from back to front. */
  parts: Part[] = [];
  /** Shows the parts only where this one is. */
  sector?: Part;
  /** Dots per unit with which it was shown last. */
  protected dots = 0;
  private seen = '';

  constructor(readonly visual: V) {}

  get node(): Node {
    return this.visual.node;
  }

  follow(dots: number): void {
    const { width, height, anchorX, anchorY, color } = this.node;
    const state = `${this.visual.version} ${width} ${height} ${anchorX} ${anchorY} ${color} ${dots} ${this.visual.enabled}`;
    if (state === this.seen) return;
    this.seen = state;
    this.dots = dots;
    this.show(dots);
    if (!this.visual.enabled) this.parts = [];
  }

  /** The node's own box with y pointing down. */
  protected get area(): Area {
    const { left, top, width, height } = this.node.ownBox;
    return { x: left, y: -top, width, height };
  }

  /** Fills `parts`. */
  protected abstract show(dots: number): void;
  /** The node has been turned or scaled. */
  turned(): void {}
  /** The button sinks, from 0 to 1. */
  press(_depth: number): void {}
  /** `returns`: it will soon be shown again. */
  abstract free(returns?: boolean): void;
}

const partOf = (cut: Cut, area: Area, tint = WHITE, alpha = 1, edges?: Edges): Part => ({
  cut,
  x: area.x,
  y: area.y,
  width: area.width,
  height: area.height,
  tint,
  alpha,
  edges,
});

/** Borders of a drawing (left, top, right, bottom) that keep their size while the rest is stretched over an area. */
function edgesOf(borders: number[], drawing: { width: number; height: number }, area: Area): Edges {
  const [left, top, right, bottom] = borders;
  const squeezed = Math.min(1, area.width / (left + right), area.height / (top + bottom));
  const shares = (size: { width: number; height: number }, scale: number) =>
    borders.map((border, i) => (65535 * border * scale) / (i % 2 ? size.height : size.width));
  return Uint16Array.from([...shares(area, squeezed), ...shares(drawing, 1)]);
}

/** A box too small for its borders shows as much of them as it has room for, so that its corners stay round. */
function edgesOfBox({ cut, border }: BoxTexture, dots: number, area: Area): Edges {
  const [across, down] = [Math.min(border, area.width / 2), Math.min(border, area.height / 2)];
  return edgesOf([across, down, across, down], { width: cut.width / dots, height: cut.height / dots }, area);
}

class SpriteLook extends Look<Sprite> {
  private drawing?: Drawing;
  private key = '';
  /** Dots for which the drawing was asked. */
  private size = 0;
  private waits = false;
  private isFree = false;
  private shadow?: Part;

  protected show(dots: number): void {
    const { pic } = this.visual;
    const size = Math.max(this.node.width, this.node.height) * dots;
    if (pic !== this.key || (size > this.size * 1.25 && !this.waits)) this.fetch(pic, dots, size);
    this.lay();
  }

  private fetch(pic: string, dots: number, size: number): void {
    this.key = pic;
    this.size = size;
    const { width, height } = this.node;
    const { slice, tiles } = this.visual;
    const want = (w: number, h: number) => (slice || tiles ? dots : Math.max(width / w, height / h) * dots);
    const arrived = () => {
      if (this.isFree || pic !== this.key || size !== this.size) return;
      this.fetch(pic, dots, size);
      // It may have grown in the meantime.
      this.show(this.dots);
      loop.changes++;
    };
    const taken = pic && size ? pictures.take(pic, want, arrived, tiles) : undefined;
    this.waits = !!taken?.waits;
    // Until the new picture is there, the old one stays rather than a gap.
    if (taken && !taken.drawing) return;
    if (this.drawing) pictures.release(this.drawing);
    this.drawing = taken?.drawing;
  }

  private lay(): void {
    this.parts = [];
    this.shadow = undefined;
    this.dropSector();
    if (!this.drawing || !this.visual.enabled) return;
    const { fill, slice, tiles, shadow } = this.visual;
    const { cut, scale } = this.drawing;
    const area = this.area;
    const tint = colorOf(this.node.color).tint;
    if (shadow) {
      this.shadow = partOf(cut, area, 0, SHADOW.alpha);
      this.parts.push(this.shadow);
      this.turned();
    }
    let shown = cut;
    if (tiles) shown = { ...cut, width: area.width * scale, height: area.height * scale };
    if (fill && fill.kind !== 'radial') {
      const rest = { x: cut.x, y: cut.y, width: cut.width, height: cut.height };
      shrink(area, fill.kind, fill.amount);
      if (!slice) shrink(rest, fill.kind, fill.amount);
      shown = { ...shown, ...rest };
    }
    const drawn = { width: cut.width / scale, height: cut.height / scale };
    this.parts.push(partOf(shown, area, tint, 1, slice && edgesOf(slice, drawn, area)));
    if (fill?.kind === 'radial' && fill.amount < 1) this.fillSector(area, fill.amount);
  }

  /** A clock-like filling shows only what is full by now. */
  private fillSector(area: Area, amount: number): void {
    const { width, height } = area;
    const from = -Math.PI / 2;
    const cut = scribble(width, height, this.size / Math.max(width, height), pen => {
      pen.moveTo(width / 2, height / 2);
      pen.arc(width / 2, height / 2, Math.hypot(width, height), from, from + 2 * Math.PI * Math.max(amount, 0));
      pen.fill();
    });
    this.sector = partOf(cut, area);
  }

  private dropSector(): void {
    if (this.sector) sheets.free(this.sector.cut);
    this.sector = undefined;
  }

  /** A shadow falls down the screen, however its thing is turned. */
  override turned(): void {
    if (!this.shadow) return;
    const { angle: degrees, scaleX, scaleY } = this.node;
    const angle = (degrees * Math.PI) / 180;
    const { x, y } = this.area;
    this.shadow.x = x + (Math.sin(angle) * SHADOW.drop) / (scaleX || 1);
    this.shadow.y = y + (Math.cos(angle) * SHADOW.drop) / (scaleY || 1);
  }

  free(returns?: boolean): void {
    this.isFree = true;
    if (this.drawing) pictures.release(this.drawing, returns);
    this.dropSector();
  }
}

/** Leaves the share of an area that a bar has filled, growing to the named side. */
function shrink(area: Area, kind: string, amount: number): void {
  const share = Math.min(1, Math.max(0, amount));
  if (kind === 'left') area.x += area.width * (1 - share);
  if (kind === 'up') area.y += area.height * (1 - share);
  if (kind === 'left' || kind === 'right') area.width *= share;
  else area.height *= share;
}

class PanelLook extends Look<Panel> {
  private used: BoxTexture[] = [];
  private drops: number[] = [];

  protected show(dots: number): void {
    const { fill, fill2, radius: wanted, lip, stroke, shadow } = this.visual;
    const { x, y, width, height } = this.area;
    const radius = Math.min(wanted, width / 2, height / 2);
    const old = this.used;
    this.used = [];
    this.drops = [];
    this.parts = [];
    const sheet = (look: BoxLook, { tint, alpha }: Color, drop: number) => {
      const box = boxes.take(look, dots);
      this.used.push(box);
      this.drops.push(drop);
      const area = { x: x - RIM, y: y - RIM + drop, width: width + 2 * RIM, height: height + 2 * RIM };
      this.parts.push(partOf(box.cut, area, tint, alpha, edgesOfBox(box, dots, area)));
    };
    // Plain boxes share one white drawing for each radius, and are tinted.
    const plain: BoxLook = { fill: '#ffffff', radius };
    const lipHeight = lip?.height ?? 0;
    if (shadow) sheet(plain, colorOf(BOX_SHADOW), lipHeight + SHADOW.drop - 1);
    if (lip) sheet(plain, colorOf(lip.color), lipHeight);
    const tint = colorOf(this.node.color);
    if (fill2 || stroke) sheet({ fill, fill2, stroke, radius, height: fill2 ? height : undefined }, tint, 0);
    else sheet(plain, mixed(colorOf(fill), tint), 0);
    for (const box of old) boxes.release(box);
  }

  /** The face goes down with the node, so lip and shadow go up against it. */
  override press(depth: number): void {
    const up = (this.visual.lip?.height ?? 0) * depth;
    for (let i = 0; i < this.parts.length - 1; i++) this.parts[i].y = this.area.y - RIM + this.drops[i] - up;
  }

  free(): void {
    for (const box of this.used) boxes.release(box);
  }
}

class LabelLook extends Look<Label> {
  private readonly text = new Text();
  private isFree = false;

  protected show(dots: number): void {
    const { visual, node } = this;
    const box = node.get(EditBox) ?? node.parent?.get(EditBox);
    const hint = box && !visual.text ? box.placeholder : undefined;
    const lines = hint ? [hint] : visual.lines;
    this.parts = [];
    // While the player types, the browser's own text field stands here.
    if (!visual.enabled || box?.isFocused || !lines.some(line => line.trim())) return;
    const letters = lines.join('');
    const ready = lettersReady(letters);
    const { lineHeight, align, outline, drawnFont: font } = visual;
    const color = node.color;
    const edge = node.parent?.get(Panel)?.lip && isLight(color) ? 'rgb(0 0 0 / 14%)' : undefined;
    if (ready !== true) {
      ready.then(() => {
        if (this.isFree) return;
        this.text.forget();
        this.show(this.dots);
        loop.changes++;
      });
    }
    this.text.write({ lines, font, lineHeight, align, color, outline, edge }, dots);
    const { x, y, width, height } = this.area;
    const { margin, width: wide, height: high } = this.text;
    const free = width - (wide - 2 * margin);
    const left = x - margin + free * { left: 0, center: 0.5, right: 1 }[align];
    const area = { x: left, y: y + (height - high) / 2, width: wide, height: high };
    this.parts.push(partOf(this.text.cut!, area, WHITE, hint ? 0.4 : 1));
  }

  free(): void {
    this.isFree = true;
    this.text.free();
  }
}

const isLight = (color: string) => Number.parseInt(color.slice(3, 5), 16) > 200;

class PaintLook extends Look<Paint> {
  private pen?: CanvasRenderingContext2D;
  private cut?: Cut;
  private painted = 0;
  private round = -1;
  private size = '';

  protected show(dots: number): void {
    const { area } = this;
    const size = Object.values(area).join(' ');
    if (size !== this.size) {
      this.size = size;
      this.open(area, Math.min(dots, FINEST_PAINT));
    }
    const { strokes, round } = this.visual;
    if (round !== this.round || strokes.length < this.painted) this.wipe();
    this.round = round;
    for (const stroke of strokes.slice(this.painted)) this.paint(stroke);
    this.painted = strokes.length;
    this.parts = [partOf(this.cut!, area, colorOf(this.node.color).tint)];
  }

  private open({ x, y, width, height }: Area, dots: number): void {
    this.free();
    this.pen = newPen(Math.ceil(width * dots), Math.ceil(height * dots));
    this.pen.setTransform(dots, 0, 0, dots, -x * dots, -y * dots);
    this.pen.lineCap = this.pen.lineJoin = 'round';
    this.cut = sheets.add(this.pen.canvas);
    this.painted = 0;
  }

  private wipe(): void {
    const { canvas } = this.pen!;
    this.pen!.save();
    this.pen!.resetTransform();
    this.pen!.clearRect(0, 0, canvas.width, canvas.height);
    this.pen!.restore();
    this.cut!.sheet.clear(this.cut!.x, this.cut!.y, canvas.width, canvas.height);
    this.painted = 0;
  }

  private paint({ points, width, color }: Stroke): void {
    const pen = this.pen!;
    pen.fillStyle = pen.strokeStyle = color;
    pen.lineWidth = width;
    pen.beginPath();
    for (const { x, y } of points) pen.lineTo(x, -y);
    if (points.length === 1) {
      pen.arc(points[0].x, -points[0].y, width / 2, 0, 2 * Math.PI);
      pen.fill();
    } else pen.stroke();
    this.send(points, width / 2 + 1);
  }

  /** Brings the place that has changed to the screen. */
  private send(points: Stroke['points'], around: number): void {
    const { canvas } = this.pen!;
    const place = this.pen!.getTransform();
    const stretch = (of: number[], scale: number, shift: number, most: number) => {
      const within = (dot: number) => Math.min(most, Math.max(0, dot));
      const from = within(Math.floor((Math.min(...of) - around) * scale + shift));
      return [from, within(Math.ceil((Math.max(...of) + around) * scale + shift)) - from];
    };
    const [x, width] = stretch(
      points.map(p => p.x),
      place.a,
      place.e,
      canvas.width,
    );
    const [y, height] = stretch(
      points.map(p => -p.y),
      place.d,
      place.f,
      canvas.height,
    );
    if (width && height) this.cut!.sheet.put(taken(this.pen!, x, y, width, height), this.cut!.x + x, this.cut!.y + y);
  }

  free(): void {
    if (this.cut) sheets.free(this.cut);
    this.cut = undefined;
  }
}

/** The shape inside which, or outside which, a node's children show. */
export class MaskLook {
  private shape?: Part[];
  /** Paint that is no picture of its own, but the shape. */
  paint?: Look;
  /** A plain upright box needs no drawing of its shape. */
  isBox = false;
  inverted = false;
  private box?: BoxTexture;
  private drawing?: Drawing;
  private ellipse?: Cut;
  private seen = '';

  constructor(private readonly node: Node) {}

  /** Nothing when the mask is switched off. */
  get parts(): Part[] | undefined {
    return this.paint?.parts ?? this.shape;
  }

  follow(dots: number, looks: Look[]): void {
    const mask = this.node.get(Mask);
    const { left, top, width, height } = this.node.ownBox;
    const state = `${mask?.version} ${mask?.enabled} ${left} ${top} ${width} ${height} ${dots} ${this.node.clips}`;
    if (state === this.seen) return;
    this.seen = state;
    this.free();
    this.shape = this.paint = undefined;
    this.inverted = mask?.inverted ?? false;
    if (!(mask ? mask.enabled : this.node.clips)) return;
    const area = { x: left, y: -top, width, height };
    const shape = mask?.shape ?? 'box';
    this.isBox = shape === 'box' && !mask?.radius && !this.inverted;
    if (shape === 'paint') this.paint = looks.find(look => look instanceof PaintLook);
    else if (shape === 'pic') this.shape = this.picture(mask!.pic, area, dots);
    else if (shape === 'ellipse') {
      this.ellipse = scribble(width, height, dots, pen => {
        pen.ellipse(width / 2, height / 2, width / 2, height / 2, 0, 0, 2 * Math.PI);
        pen.fill();
      });
      this.shape = [partOf(this.ellipse, area)];
    } else {
      const radius = Math.min(mask?.radius ?? 0, width / 2, height / 2);
      this.box = boxes.take({ fill: '#ffffff', radius }, dots);
      const around = { x: area.x - RIM, y: area.y - RIM, width: width + 2 * RIM, height: height + 2 * RIM };
      this.shape = [partOf(this.box.cut, around, WHITE, 1, edgesOfBox(this.box, dots, around))];
    }
  }

  private picture(key: string, area: Area, dots: number): Part[] {
    const want = (w: number, h: number) => Math.max(area.width / w, area.height / h) * dots;
    const { drawing } = pictures.take(key, want, () => {
      this.seen = '';
      this.node.changed();
    });
    this.drawing = drawing;
    return drawing ? [partOf(drawing.cut, area)] : [];
  }

  free(): void {
    if (this.drawing) pictures.release(this.drawing);
    if (this.box) boxes.release(this.box);
    if (this.ellipse) sheets.free(this.ellipse);
    this.drawing = this.box = this.ellipse = undefined;
  }
}

interface Color {
  tint: number;
  alpha: number;
}

/** Reads "#rrggbb" and "#rrggbbaa"; anything else is clear. */
function colorOf(text: string): Color {
  const [, rgb, alpha = 'ff'] = /^#([\da-f]{6})([\da-f]{2})?$/i.exec(text) ?? [undefined, '0', '0'];
  return { tint: Number.parseInt(rgb, 16), alpha: Number.parseInt(alpha, 16) / 255 };
}

function mixed(one: Color, other: Color): Color {
  const tint = [16, 8, 0].reduce(
    (sum, shift) => sum | (Math.round((((one.tint >> shift) & 255) * ((other.tint >> shift) & 255)) / 255) << shift),
    0,
  );
  return { tint, alpha: one.alpha * other.alpha };
}

const kinds: [abstract new () => Visual, new (visual: any) => Look][] = [
  [Sprite, SpriteLook],
  [Panel, PanelLook],
  [Label, LabelLook],
  [Paint, PaintLook],
];

export function lookOf(visual: Visual): Look | undefined {
  const kind = kinds.find(([visualKind]) => visual instanceof visualKind);
  return kind && new kind[1](visual);
}
