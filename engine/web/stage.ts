/** Draws the tree of nodes. Only what has changed since the last frame is looked at anew. */
import { director, loop, Mask, Mirror, type Node, Panel, Sprite, touches, Visual } from '../index.ts';
import { boxes } from './boxes.ts';
import { type Look, lookOf, MaskLook } from './looks.ts';
import { type Painter, type Part, Place } from './painter.ts';
import { pictures, whenIdle } from './pictures.ts';
import { sheets } from './sheets.ts';

/** Share of the way that a pressed button goes within a second's sixtieth. */
const SINK = 0.42;
/** How much buttons without a lip shrink when pressed, in units at their longer side. */
const SHRINK = { units: 12, most: 0.06 };
/** Milliseconds for which hidden things are dressed between two frames. */
const PORTION = 4;

/** What is known of a node that has been drawn. */
class Twin {
  /** In the order in which they are drawn. */
  kids: Twin[] = [];
  above?: Twin;
  looks: Look[] = [];
  mask?: MaskLook;
  /** What it shows a second time, over its own children. */
  mirrored?: Node;
  /** Its place inside the node above it, and on the screen. */
  readonly inside = new Place();
  readonly at = new Place();
  /** The node's version that is shown. */
  seen = 0;
  /** Dots per unit for which its pictures are drawn. */
  dots = 0;
  /** How far it is pressed, from 0 to 1. */
  depth = 0;

  constructor(readonly node: Node) {}

  place(): void {
    const { node, inside, depth } = this;
    const lip = node.get(Panel)?.lip?.height ?? 0;
    const size = Math.max(node.width, node.height, 1);
    const shrink = lip ? 1 : 1 - depth * Math.min(SHRINK.most, SHRINK.units / size);
    const turn = (node.angle * Math.PI) / 180;
    const [sin, cos] = [Math.sin(turn), Math.cos(turn)];
    inside.a = cos * node.scaleX * shrink;
    inside.b = sin * node.scaleX * shrink;
    inside.c = -sin * node.scaleY * shrink;
    inside.d = cos * node.scaleY * shrink;
    inside.x = node.x + (inside.c * lip + node.lean.x) * depth;
    inside.y = -node.y + (inside.d * lip - node.lean.y) * depth;
  }
}

export class Stage {
  private readonly twins = new Map<Node, Twin>();
  private readonly pressing = new Set<Twin>();
  private readonly frame = new Place();
  private left: Twin[] = [];
  /** Those that have not been on the screen yet. */
  private readonly unseen = new Set<Twin>();
  /** Set while these wait for a quiet moment. */
  private awaited?: unknown;
  private world?: Twin;
  /** Name of the scene that was drawn last. */
  private scene = '';
  private seen = 0;
  private dots = 1;
  private painter!: Painter;

  /** The frame has a new size, in dots: everything is drawn anew as fine as it now shows. */
  resize(width: number, height: number, dots: number): void {
    this.painter.resize(Math.round(width), Math.round(height));
    Object.assign(this.frame, { a: dots, d: dots, y: height });
    this.dots = dots;
    for (const twin of this.twins.values()) twin.dots = 0;
    loop.changes++;
  }

  /** Draws the frame if anything in it has changed. */
  draw(dt: number): void {
    if (this.unseen.size) this.awaited ??= whenIdle(() => this.dressAhead());
    if (loop.changes === this.seen && !this.pressing.size) return;
    this.seen = loop.changes;
    if (this.world?.node !== director.world) {
      if (this.world) this.drop(this.world);
      this.world = this.twinOf(director.world);
    }
    for (const twin of this.pressing) this.sink(twin, dt);
    const { world } = this;
    this.painter.frame(() => this.show(world, this.frame, 1, this.dots));
    const { home, sceneName } = director;
    const leavesHome = this.scene === home && sceneName !== home;
    for (const twin of this.left.splice(0)) if (!twin.above) this.drop(twin, leavesHome);
    this.scene = sceneName;
  }

  /** Builds everything up again, because the graphics card has lost it, or for another painter. */
  restart(painter: Painter): void {
    if (this.world) this.drop(this.world);
    this.world = undefined;
    this.painter = sheets.painter = painter;
    for (const store of [boxes, pictures, sheets]) store.forget();
    loop.changes++;
  }

  private twinOf(node: Node): Twin {
    let twin = this.twins.get(node);
    if (!twin) {
      twin = new Twin(node);
      this.twins.set(node, twin);
    }
    return twin;
  }

  private show(twin: Twin, frame: Place, opacityAbove: number, dotsAbove: number): void {
    const { node, at } = twin;
    if (!node.active || !node.opacity) return;
    // Things shown smaller than they are keep the drawings that they will need when they have grown.
    const dots = dotsAbove * Math.max(1, Math.abs(node.scaleX), Math.abs(node.scaleY));
    const grown = dots > twin.dots * 1.25;
    if (grown) twin.dots = dots;
    if (node.version !== twin.seen || grown) this.follow(twin);
    at.join(frame, twin.inside);
    const opacity = (opacityAbove * node.opacity) / 255;
    const { mask } = twin;
    for (const look of twin.looks) {
      if (look === mask?.paint) continue;
      const { sector } = look;
      if (sector)
        this.painter.mask(
          () => this.lay(look.parts, at, opacity),
          () => this.lay([sector], at, 1),
          false,
        );
      else this.lay(look.parts, at, opacity);
    }
    const kids = () => {
      for (const kid of twin.kids) this.show(kid, at, opacity, dots);
      if (twin.mirrored) this.show(this.twinOf(twin.mirrored), at, opacity, dots);
    };
    if (!mask?.parts) {
      kids();
      return;
    }
    const masked = () => this.painter.mask(kids, () => this.lay(mask.parts!, at, 1), mask.inverted);
    if (!mask.isBox) {
      masked();
      return;
    }
    const { left, right, bottom, top } = node.ownBox;
    const corners = [left, right].flatMap(x => [-top, -bottom].map(y => [x, y]));
    const across = corners.map(([x, y]) => at.a * x + at.c * y + at.x);
    const down = corners.map(([x, y]) => at.b * x + at.d * y + at.y);
    // A tilted box needs its mask as well, but no more of the screen than it takes.
    const draw = at.b || at.c ? masked : kids;
    this.painter.clip(Math.min(...across), Math.min(...down), Math.max(...across), Math.max(...down), draw);
  }

  private lay(parts: Part[], at: Place, opacity: number): void {
    for (const part of parts) this.painter.draw(part, at, opacity);
  }

  private follow(twin: Twin): void {
    const { node } = twin;
    twin.seen = node.version;
    this.unseen.delete(twin);
    if (node.pressed ? twin.depth < 1 : twin.depth > 0) this.pressing.add(twin);
    twin.place();
    this.dress(twin);
    this.arrange(twin);
  }

  /** Dresses hidden things between two frames, so that they come without a halt. */
  private dressAhead(): void {
    this.awaited = undefined;
    const end = performance.now() + PORTION;
    for (const twin of this.unseen) {
      if (touches.count || performance.now() > end) return;
      const { scaleX, scaleY } = twin.node;
      twin.dots = (twin.above!.dots || this.dots) * Math.max(1, Math.abs(scaleX), Math.abs(scaleY));
      this.follow(twin);
    }
  }

  private dress(twin: Twin): void {
    const { node } = twin;
    let count = 0;
    for (const component of node.components) {
      if (!(component instanceof Visual)) continue;
      if (twin.looks[count]?.visual !== component) {
        const look = lookOf(component);
        if (!look) continue;
        twin.looks[count]?.free();
        twin.looks[count] = look;
      }
      const look = twin.looks[count++];
      look.follow(twin.dots);
      look.turned();
      if (twin.depth) look.press(twin.depth);
    }
    for (const look of twin.looks.splice(count)) look.free();
    twin.mirrored = node.get(Mirror)?.of;
    if (node.clips || node.get(Mask)) twin.mask ??= new MaskLook(node);
    twin.mask?.follow(twin.dots, twin.looks);
  }

  /** Finds the children in the order in which they are drawn. */
  private arrange(twin: Twin): void {
    const before = twin.kids;
    for (const child of twin.node.children)
      if ((!child.active || !child.opacity) && !this.twins.has(child)) preparePictures(child, twin.dots);
    twin.kids = twin.node.drawn.map(child => this.twinOf(child));
    for (const kid of before) {
      if (kid.node.parent === twin.node || kid.above !== twin) continue;
      kid.above = undefined;
      this.unseen.delete(kid);
      this.left.push(kid);
    }
    for (const kid of twin.kids) {
      kid.above = twin;
      if (!kid.seen) this.unseen.add(kid);
    }
  }

  private sink(twin: Twin, dt: number): void {
    const goal = twin.node.pressed ? 1 : 0;
    const way = goal - twin.depth;
    twin.depth = Math.abs(way) < 0.02 ? goal : twin.depth + way * (1 - (1 - SINK) ** (dt * 60));
    if (twin.depth === goal) this.pressing.delete(twin);
    twin.place();
    for (const look of twin.looks) look.press(twin.depth);
  }

  /** `returns`: what was seen of it will soon be shown again. */
  private drop(twin: Twin, returns = false): void {
    const { active, opacity } = twin.node;
    const comesBack = returns && active && opacity > 0;
    this.pressing.delete(twin);
    this.twins.delete(twin.node);
    this.unseen.delete(twin);
    for (const kid of twin.kids) if (kid.above === twin) this.drop(kid, comesBack);
    for (const look of twin.looks) look.free(comesBack);
    twin.mask?.free();
  }
}

/** Draws the pictures of something hidden ahead, so that it is complete when it appears. */
function preparePictures(hidden: Node, dots: number): void {
  for (const { pic, node, tiles } of hidden.getAll(Sprite))
    if (pic && !tiles)
      pictures.prepare(pic, (width, height) => Math.max(node.width / width, node.height / height) * dots);
}
