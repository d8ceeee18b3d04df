/** How each kind of visual component appears on the screen. */
import {
  Color,
  Container,
  Graphics,
  NineSliceSprite,
  Sprite as Quad,
  RenderTexture,
  Texture,
  TilingSprite,
} from 'pixi.js';
import {
  EditBox,
  Label,
  loop,
  Mask,
  type Node,
  Paint,
  Panel,
  Sprite,
  type Stroke,
  type Visual,
  view as window,
} from '../index.ts';
import { type BoxLook, type Box as BoxTexture, boxes, RIM } from './boxes.ts';
import { type Drawing, pictures } from './pictures.ts';
import { lettersReady, newText } from './texts.ts';

/** How far a soft shadow lies beneath its thing, in units, and how dark it is. */
const SHADOW = { drop: 9, alpha: 0.08 };
const BOX_SHADOW = new Color('#5b3a1a24');
/** Paint is drawn at most this fine, in dots per unit. */
const FINEST_PAINT = 2;

/** Draws something into a texture; without `clear` it is added to what is there. */
export type PaintInto = (target: Texture, thing: Container, clear: boolean) => void;

/** One visual component on the screen. It is asked to follow only when its node has changed. */
export abstract class Look<V extends Visual = Visual> {
  abstract readonly view: Container;
  private seen = '';

  constructor(
    readonly visual: V,
    protected readonly paintInto: PaintInto,
  ) {}

  get node(): Node {
    return this.visual.node;
  }

  follow(dots: number): void {
    const { width, height, anchorX, anchorY, color } = this.node;
    const state = `${this.visual.version} ${width} ${height} ${anchorX} ${anchorY} ${color} ${dots} ${this.visual.enabled}`;
    if (state === this.seen) return;
    this.seen = state;
    this.view.visible = this.visual.enabled;
    this.show(dots);
  }

  /** The node's own box with y pointing down. */
  protected get area() {
    const { left, top, width, height } = this.node.ownBox;
    return { x: left, y: -top, width, height };
  }

  protected abstract show(dots: number): void;
  /** The node has been turned or scaled. */
  turned(): void {}
  /** The button sinks, from 0 to 1. */
  press(_depth: number): void {}

  free(): void {
    this.view.destroy({ children: true });
  }
}

class SpriteLook extends Look<Sprite> {
  readonly view = new Container();
  private readonly quad = this.visual.slice
    ? new NineSliceSprite({ texture: Texture.EMPTY })
    : this.visual.tiles
      ? new TilingSprite()
      : new Quad();
  private readonly shadow = this.visual.shadow ? new Quad({ tint: 0, alpha: SHADOW.alpha }) : undefined;
  private sector?: Graphics;
  /** The part that shows of a picture that is filled in part. */
  private part?: Texture;
  private drawing?: Drawing;
  private key = '';
  /** Dots for which the drawing was asked. */
  private size = 0;
  private waits = false;

  constructor(visual: Sprite, paintInto: PaintInto) {
    super(visual, paintInto);
    if (this.shadow) this.view.addChild(this.shadow);
    this.view.addChild(this.quad);
  }

  protected show(dots: number): void {
    const { pic } = this.visual;
    const size = Math.max(this.node.width, this.node.height) * dots;
    if (pic !== this.key || (size > this.size * 1.25 && !this.waits)) this.fetch(pic, dots, size);
    this.quad.tint = this.node.color;
    this.place();
  }

  private fetch(pic: string, dots: number, size: number): void {
    const old = this.drawing;
    this.key = pic;
    this.size = size;
    this.waits = false;
    this.drawing = undefined;
    if (pic && size) {
      const { width, height } = this.node;
      const { slice, tiles } = this.visual;
      const want = (w: number, h: number) => (slice || tiles ? dots : Math.max(width / w, height / h) * dots);
      const { drawing, waits } = pictures.take(pic, want, () => {
        if (this.view.destroyed || pic !== this.key || size !== this.size) return;
        this.fetch(pic, dots, size);
        this.place();
        loop.changes++;
      });
      this.waits = waits;
      // Until the new picture is there, the old one stays rather than a gap.
      this.drawing = drawing ?? old;
    }
    if (old && old !== this.drawing) pictures.release(old);
    this.part?.destroy();
    this.part = undefined;
  }

  private place(): void {
    const texture = this.drawing?.texture ?? Texture.EMPTY;
    const { fill, slice } = this.visual;
    const area = this.area;
    if (this.quad instanceof NineSliceSprite) {
      [this.quad.leftWidth, this.quad.topHeight, this.quad.rightWidth, this.quad.bottomHeight] = slice!;
    }
    const whole = !fill || fill.kind === 'radial' || !this.drawing;
    this.quad.texture = whole || slice ? texture : this.cut(texture, area);
    if (fill && !whole && slice) shrink(area, fill.kind, fill.amount);
    this.quad.position.set(area.x, area.y);
    this.quad.width = area.width;
    this.quad.height = area.height;
    this.fillSector();
    if (this.shadow) {
      this.shadow.texture = texture;
      this.shadow.width = area.width;
      this.shadow.height = area.height;
      this.turned();
    }
  }

  /** Shows only the part of the picture that is filled in by now. */
  private cut(whole: Texture, area: { x: number; y: number; width: number; height: number }): Texture {
    this.part ??= new Texture({ source: whole.source, frame: whole.frame.clone(), dynamic: true });
    const { kind, amount } = this.visual.fill!;
    const frame = { x: 0, y: 0, width: whole.width, height: whole.height };
    shrink(frame, kind, amount);
    shrink(area, kind, amount);
    Object.assign(this.part.frame, frame);
    this.part.update();
    return this.part;
  }

  private fillSector(): void {
    const { fill } = this.visual;
    const needed = fill?.kind === 'radial' && fill.amount < 1;
    if (!needed) {
      this.quad.mask = null;
      this.sector?.destroy();
      this.sector = undefined;
      return;
    }
    this.sector ??= this.view.addChild(new Graphics());
    const { x, y, width, height } = this.area;
    const [cx, cy, reach] = [x + width / 2, y + height / 2, Math.hypot(width, height)];
    const from = -Math.PI / 2;
    this.sector.clear().moveTo(cx, cy);
    this.sector.arc(cx, cy, reach, from, from + 2 * Math.PI * Math.max(fill.amount, 0)).lineTo(cx, cy);
    this.sector.fill('#ffffff');
    this.quad.mask = this.sector;
  }

  /** A shadow falls down the screen, however its thing is turned. */
  override turned(): void {
    if (!this.shadow) return;
    const { angle: degrees, scaleX, scaleY } = this.node;
    const angle = (degrees * Math.PI) / 180;
    const { x, y } = this.area;
    const drop = SHADOW.drop;
    this.shadow.position.set(
      x + (Math.sin(angle) * drop) / (scaleX || 1),
      y + (Math.cos(angle) * drop) / (scaleY || 1),
    );
  }

  override free(): void {
    if (this.drawing) pictures.release(this.drawing);
    this.part?.destroy();
    this.quad.mask = null;
    super.free();
  }
}

/** Leaves the share of an area that a bar has filled, growing to the named side. */
function shrink(area: { x: number; y: number; width: number; height: number }, kind: string, amount: number): void {
  const share = Math.min(1, Math.max(0, amount));
  if (kind === 'left') area.x += area.width * (1 - share);
  if (kind === 'up') area.y += area.height * (1 - share);
  if (kind === 'left' || kind === 'right') area.width *= share;
  else area.height *= share;
}

class PanelLook extends Look<Panel> {
  readonly view = new Container();
  private readonly sheets: NineSliceSprite[] = [];
  private used: BoxTexture[] = [];
  private drops: number[] = [];

  protected show(dots: number): void {
    const { fill, fill2, radius: wanted, lip, stroke, shadow } = this.visual;
    const { x, y, width, height } = this.area;
    const radius = Math.min(wanted, width / 2, height / 2);
    const old = this.used;
    this.used = [];
    this.drops = [];
    const sheet = (look: BoxLook, color: Color, drop: number) => {
      const box = boxes.take(look, dots);
      const index = this.used.push(box) - 1;
      this.drops.push(drop);
      this.sheets[index] ??= this.view.addChild(new NineSliceSprite({ texture: Texture.EMPTY }));
      const sprite = this.sheets[index];
      sprite.texture = box.texture;
      sprite.leftWidth = sprite.rightWidth = sprite.topHeight = sprite.bottomHeight = box.border;
      sprite.position.set(x - RIM, y - RIM + drop);
      sprite.width = width + 2 * RIM;
      sprite.height = height + 2 * RIM;
      sprite.tint = color;
      sprite.alpha = color.alpha;
      sprite.visible = true;
    };
    // Plain boxes share one white texture for each radius, and are tinted.
    const plain: BoxLook = { fill: '#ffffff', radius };
    const lipHeight = lip?.height ?? 0;
    if (shadow) sheet(plain, BOX_SHADOW, lipHeight + SHADOW.drop - 1);
    if (lip) sheet(plain, new Color(lip.color), lipHeight);
    const tint = new Color(this.node.color);
    if (fill2 || stroke) sheet({ fill, fill2, stroke, radius, height: fill2 ? height : undefined }, tint, 0);
    else sheet(plain, new Color(fill).multiply(tint), 0);
    for (const rest of this.sheets.slice(this.used.length)) rest.visible = false;
    for (const box of old) boxes.release(box);
  }

  /** The face goes down with the node, so lip and shadow go up against it. */
  override press(depth: number): void {
    const up = (this.visual.lip?.height ?? 0) * depth;
    for (let i = 0; i < this.used.length - 1; i++) this.sheets[i].y = this.area.y - RIM + this.drops[i] - up;
  }

  override free(): void {
    for (const box of this.used) boxes.release(box);
    super.free();
  }
}

class LabelLook extends Look<Label> {
  private readonly text = newText();
  readonly view = new Quad(this.text.texture);

  protected show(dots: number): void {
    const { visual, node } = this;
    const box = node.get(EditBox) ?? node.parent?.get(EditBox);
    const hint = box && !visual.text ? box.placeholder : undefined;
    const lines = hint ? [hint] : visual.lines;
    // While the player types, the browser's own text field stands here.
    this.view.visible = visual.enabled && !box?.isFocused && lines.some(line => line.trim());
    if (!this.view.visible) return;
    const letters = lines.join('');
    const ready = lettersReady(letters);
    const { lineHeight, align, outline, drawnFont: font } = visual;
    const color = node.color;
    const edge = node.parent?.get(Panel)?.lip && isLight(color) ? 'rgb(0 0 0 / 14%)' : undefined;
    if (ready !== true) {
      ready.then(() => {
        if (this.view.destroyed) return;
        this.text.forget();
        this.show(dots);
        loop.changes++;
      });
    }
    this.text.write({ lines, font, lineHeight, align, color, outline, edge }, dots);
    const { x, y, width, height } = this.area;
    const { margin } = this.text;
    this.view.width = this.text.width;
    this.view.height = this.text.height;
    const free = width - (this.text.width - 2 * margin);
    this.view.alpha = hint ? 0.4 : 1;
    this.view.position.set(
      x - margin + free * { left: 0, center: 0.5, right: 1 }[align],
      y + (height - this.text.height) / 2,
    );
  }

  override free(): void {
    // A picture that changes goes on telling whoever has shown it.
    this.view.texture = Texture.EMPTY;
    super.free();
    this.text.free();
  }
}

const isLight = (color: string) => Number.parseInt(color.slice(3, 5), 16) > 200;

class PaintLook extends Look<Paint> {
  readonly view = new Quad();
  private sheet?: RenderTexture;
  private painted = 0;
  private round = -1;
  private size = '';

  /** Paint on a node without size may lie anywhere on the screen around it. */
  private get sheetArea() {
    const { width, height } = this.node;
    if (width && height) return this.area;
    return { x: -window.width, y: -window.height, width: 2 * window.width, height: 2 * window.height };
  }

  protected show(dots: number): void {
    const { x, y, width, height } = this.sheetArea;
    const size = `${x} ${y} ${width} ${height}`;
    if (size !== this.size) {
      this.size = size;
      this.sheet?.destroy(true);
      this.sheet = RenderTexture.create({ width, height, resolution: Math.min(dots, FINEST_PAINT) });
      this.round = -1;
      this.view.texture = this.sheet;
      this.view.position.set(x, y);
    }
    this.view.tint = this.node.color;
    const { strokes, round } = this.visual;
    const afresh = round !== this.round || strokes.length < this.painted;
    if (afresh) this.painted = 0;
    this.round = round;
    if (!afresh && strokes.length === this.painted) return;
    const brush = new Container({ x: -x, y: -y });
    const used: BoxTexture[] = [];
    for (const stroke of strokes.slice(this.painted)) used.push(...paint(brush, stroke, dots));
    this.painted = strokes.length;
    const holder = new Container();
    holder.addChild(brush);
    this.paintInto(this.sheet!, holder, afresh);
    holder.destroy({ children: true });
    for (const box of used) boxes.release(box);
  }

  override free(): void {
    super.free();
    this.sheet?.destroy(true);
  }
}

/** Lays a stroke as a row of round-ended pieces, whose edges are smooth everywhere. */
function paint(brush: Container, { points, width, color, closed, erase }: Stroke, dots: number): BoxTexture[] {
  const blendMode = erase ? 'erase' : 'normal';
  if (closed && points.length > 2) {
    const shape = new Graphics({ blendMode });
    shape.poly(points.map(p => ({ x: p.x, y: -p.y }))).fill(color);
    brush.addChild(shape);
  }
  if (width <= 0) return [];
  const box = boxes.take({ fill: '#ffffff', radius: width / 2 }, dots);
  const ends =
    closed && points.length > 1 ? [...points, points[0]] : points.length > 1 ? points : [points[0], points[0]];
  for (let i = 1; i < ends.length; i++) {
    const [from, to] = [ends[i - 1], ends[i]];
    const piece = new NineSliceSprite({
      texture: box.texture,
      leftWidth: box.border,
      rightWidth: box.border,
      topHeight: box.border,
      bottomHeight: box.border,
      width: from.distance(to) + width + 2 * RIM,
      height: width + 2 * RIM,
      tint: color,
      blendMode,
    });
    piece.pivot.set(width / 2 + RIM, width / 2 + RIM);
    piece.position.set(from.x, -from.y);
    piece.rotation = Math.atan2(from.y - to.y, to.x - from.x);
    brush.addChild(piece);
  }
  return [box];
}

/** The shape inside which, or outside which, a node's children show. */
export class MaskLook {
  private shape?: Graphics | Quad;
  private drawing?: Drawing;
  private seen = '';

  constructor(
    private readonly node: Node,
    private readonly holder: Container,
    private readonly inside: Container,
  ) {}

  follow(dots: number, looks: Look[]): void {
    const mask = this.node.get(Mask);
    const { left, top, width, height } = this.node.ownBox;
    const state = `${mask?.version} ${mask?.enabled} ${left} ${top} ${width} ${height} ${this.node.clips}`;
    if (state === this.seen) return;
    this.seen = state;
    this.free();
    if (!(mask ? mask.enabled : this.node.clips)) return;
    const inverse = mask?.inverted ?? false;
    if (mask?.shape === 'paint') {
      const paint = looks.find(look => look instanceof PaintLook);
      if (paint) this.inside.setMask({ mask: paint.view, inverse, channel: 'alpha' });
      return;
    }
    if (mask?.shape === 'pic') this.shape = this.picture(mask.pic, dots);
    else {
      this.shape = new Graphics();
      if (mask?.shape === 'ellipse') this.shape.ellipse(left + width / 2, -top + height / 2, width / 2, height / 2);
      else if (mask?.radius) this.shape.roundRect(left, -top, width, height, mask.radius);
      else this.shape.rect(left, -top, width, height);
      this.shape.fill('#ffffff');
    }
    this.holder.addChild(this.shape);
    this.inside.setMask({ mask: this.shape, inverse, channel: 'alpha' });
  }

  private picture(key: string, dots: number): Quad {
    const { left, top, width, height } = this.node.ownBox;
    const want = (w: number, h: number) => Math.max(width / w, height / h) * dots;
    const { drawing } = pictures.take(key, want, () => {
      if (this.holder.destroyed) return;
      this.seen = '';
      this.node.changed();
    });
    this.drawing = drawing;
    const quad = new Quad({ texture: drawing?.texture ?? Texture.EMPTY, x: left, y: -top });
    quad.width = width;
    quad.height = height;
    return quad;
  }

  free(): void {
    if (!this.inside.destroyed) this.inside.mask = null;
    this.shape?.destroy();
    if (this.drawing) pictures.release(this.drawing);
    this.shape = undefined;
    this.drawing = undefined;
  }
}

const kinds: [abstract new () => Visual, new (visual: any, paintInto: PaintInto) => Look][] = [
  [Sprite, SpriteLook],
  [Panel, PanelLook],
  [Label, LabelLook],
  [Paint, PaintLook],
];

export function lookOf(visual: Visual, paintInto: PaintInto): Look | undefined {
  const kind = kinds.find(([visualKind]) => visual instanceof visualKind);
  return kind && new kind[1](visual, paintInto);
}
