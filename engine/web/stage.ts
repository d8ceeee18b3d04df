/** Mirrors the tree of nodes into display objects. Only what has changed since the last frame is touched. */
import { Container, type Container as Display, type Renderer, type Texture } from 'pixi.js';
import { director, loop, Mask, type Node, Panel, Sprite, Visual } from '../index.ts';
import { type Look, lookOf, MaskLook } from './looks.ts';
import { pictures } from './pictures.ts';

/** Share of the way that a pressed button goes within a second's sixtieth. */
const SINK = 0.42;
/** How much buttons without a lip shrink when pressed, in units at their longer side. */
const SHRINK = { units: 12, most: 0.06 };

/** What stands on the screen for one node. */
class Twin {
  readonly view: Display;
  /** Holds the children: the view itself, or a container that a mask cuts off. */
  inside: Display;
  kids: Twin[] = [];
  looks: Look[] = [];
  mask?: MaskLook;
  /** The node's version that is shown. */
  seen = 0;
  /** Dots per unit for which its pictures are drawn. */
  dots = 0;
  /** How far it is pressed, from 0 to 1. */
  depth = 0;

  constructor(readonly node: Node) {
    this.view = new Container({ label: node.name });
    this.inside = this.view;
  }

  place(): void {
    const { node, view, depth } = this;
    const lip = node.get(Panel)?.lip?.height ?? 0;
    const size = Math.max(node.width, node.height, 1);
    const shrink = lip ? 1 : 1 - depth * Math.min(SHRINK.most, SHRINK.units / size);
    view.position.set(node.x, -node.y);
    view.pivot.y = -lip * depth;
    view.scale.set(node.scaleX * shrink, node.scaleY * shrink);
    view.angle = node.angle;
    view.alpha = node.opacity / 255;
    if (view.label !== node.name) view.label = node.name;
  }

  free(): void {
    for (const look of this.looks) look.free();
    this.mask?.free();
    this.view.destroy({ children: true });
  }
}

export class Stage {
  readonly root = new Container({ label: 'stage' });
  private readonly twins = new Map<Node, Twin>();
  private readonly pressing = new Set<Twin>();
  private left: Twin[] = [];
  private world?: Twin;
  private seen = 0;
  private dots = 1;

  constructor(private readonly renderer: Renderer) {}

  /** The frame has a new size: everything is drawn anew as fine as it now shows. */
  resize(height: number, scale: number, dots: number): void {
    this.root.position.set(0, height);
    this.root.scale.set(scale);
    this.dots = scale * dots;
    for (const twin of this.twins.values()) twin.dots = 0;
    loop.changes++;
  }

  /** Draws the frame if anything in it has changed. */
  draw(dt: number): void {
    if (loop.changes === this.seen && !this.pressing.size) return;
    this.seen = loop.changes;
    if (this.world?.node !== director.world) {
      if (this.world) this.left.push(this.world);
      this.root.removeChildren();
      this.world = this.twinOf(director.world);
      this.root.addChild(this.world.view);
    }
    for (const twin of this.pressing) this.sink(twin, dt);
    this.visit(this.world, this.dots);
    for (const twin of this.left.splice(0)) if (!twin.view.parent) this.drop(twin);
    this.renderer.render(this.root);
  }

  /** The graphics card has lost everything; all of it is built up again. */
  restart(): void {
    if (this.world) this.drop(this.world);
    this.world = undefined;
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

  private visit(twin: Twin, dotsAbove: number): void {
    const { node, view } = twin;
    if (view.visible !== node.active) view.visible = node.active;
    if (!node.active) return;
    // Things shown smaller than they are keep the drawings that they will need when they have grown.
    const dots = dotsAbove * Math.max(1, Math.abs(node.scaleX), Math.abs(node.scaleY));
    const grown = dots > twin.dots * 1.25;
    if (grown) twin.dots = dots;
    if (node.version !== twin.seen || grown) this.follow(twin);
    for (const kid of twin.kids) this.visit(kid, dots);
  }

  private follow(twin: Twin): void {
    const { node } = twin;
    twin.seen = node.version;
    if (node.pressed ? twin.depth < 1 : twin.depth > 0) this.pressing.add(twin);
    twin.place();
    this.dress(twin);
    this.arrange(twin);
  }

  private dress(twin: Twin): void {
    const { node, view } = twin;
    let count = 0;
    for (const component of node.components) {
      if (!(component instanceof Visual)) continue;
      if (twin.looks[count]?.visual !== component) {
        const look = lookOf(component, this.paintInto);
        if (!look) continue;
        twin.looks[count]?.free();
        twin.looks[count] = look;
        view.addChildAt(look.view, count);
      }
      const look = twin.looks[count++];
      look.follow(twin.dots);
      look.turned();
      if (twin.depth) look.press(twin.depth);
    }
    for (const look of twin.looks.splice(count)) look.free();
    if (!twin.mask && (node.clips || node.get(Mask))) {
      twin.inside = view.addChild(new Container({ label: 'inside' }));
      for (const kid of twin.kids) twin.inside.addChild(kid.view);
      twin.mask = new MaskLook(node, view, twin.inside);
    }
    twin.mask?.follow(twin.dots, twin.looks);
  }

  /** Puts the children's views into the order in which they are drawn. */
  private arrange(twin: Twin): void {
    const { inside, looks, view } = twin;
    const before = twin.kids;
    for (const child of twin.node.children) if (!child.active && !this.twins.has(child)) foresee(child, twin.dots);
    twin.kids = twin.node.drawn.map(child => this.twinOf(child));
    const first = inside === view ? looks.length : 0;
    for (const kid of before) {
      if (kid.node.parent === twin.node) continue;
      if (kid.view.parent === inside) inside.removeChild(kid.view);
      this.left.push(kid);
    }
    twin.kids.forEach((kid, i) => {
      if (inside.children[first + i] !== kid.view) inside.addChildAt(kid.view, first + i);
    });
  }

  private sink(twin: Twin, dt: number): void {
    const goal = twin.node.pressed ? 1 : 0;
    const way = goal - twin.depth;
    twin.depth = Math.abs(way) < 0.02 ? goal : twin.depth + way * (1 - (1 - SINK) ** (dt * 60));
    if (twin.depth === goal) this.pressing.delete(twin);
    twin.place();
    for (const look of twin.looks) look.press(twin.depth);
  }

  private drop(twin: Twin): void {
    this.pressing.delete(twin);
    this.twins.delete(twin.node);
    for (const kid of twin.kids) if (kid.view.parent === twin.inside) this.drop(kid);
    twin.free();
  }

  private readonly paintInto = (target: Texture, thing: Display, clear: boolean): void => {
    this.renderer.render({ container: thing, target, clear, clearColor: [0, 0, 0, 0] });
  };
}

/** Draws the pictures of something hidden ahead, so that it is complete when it appears. */
function foresee(hidden: Node, dots: number): void {
  for (const { pic, node } of hidden.getAll(Sprite))
    if (pic) pictures.prepare(pic, (width, height) => Math.max(node.width / width, node.height / height) * dots);
}
