/** A node of the scene graph: a place in a tree with size, look, components and timed steps. */
import { type Action, type Run, sequence } from './actions.ts';
import type { Component, ComponentClass } from './component.ts';
import { EventBus, type Owner } from './events.ts';
import { Box, Transform, type Vec, vec } from './geometry.ts';
import { guard } from './guard.ts';
import { type Align, type Arrange, cellsChanged, settle } from './layout.ts';
import { loop } from './loop.ts';
import type { TouchEvent } from './touch.ts';
import { Label, Sprite } from './visuals.ts';

export type TouchKind = 'touch-start' | 'touch-move' | 'touch-end' | 'touch-cancel';

interface Playing extends Run {
  play: (dt: number) => number;
}

export class Node implements Owner {
  parent?: Node;
  readonly children: Node[] = [];
  readonly components: Component[] = [];
  /** Raised with every change of look, so that the drawing layer touches only what changed. */
  version = 1;
  /** The latest moveTo on its way; earlier ones yield to it. */
  headingFor?: object;
  /** Lets touches on this node reach what lies beneath it as well. */
  passesTouches = false;
  /** Hears the touches of everything inside first, and takes a touch over once it has moved 20 units. */
  takesOver = false;
  /** Gives way under a finger, as buttons do. */
  yields = false;
  /** Pressed things sink; only the drawing reads it. */
  pressed = false;
  /** How far a pressed thing leans after a finger that pulls at it, in units; only the drawing reads it. */
  lean = vec();
  /** Settings of alignment and arrangement, read by the layout. */
  align?: Align;
  arrange?: Arrange;
  /** Set by whoever cuts off its children: touches outside its box do not reach them. */
  clips = false;

  private atX = 0;
  private atY = 0;
  private sx = 1;
  private sy = 1;
  private turn = 0;
  private alpha = 255;
  private w = 0;
  private h = 0;
  private ax = 0.5;
  private ay = 0.5;
  private tint = '#ffffff';
  private order = 0;
  private switchedOn = true;
  private live = false;
  private leaving = false;
  private freed = false;
  private readonly events = new EventBus();
  private runs: Playing[] = [];

  constructor(public name = '') {}

  // ---- place and look

  get x(): number {
    return this.atX;
  }
  set x(x: number) {
    if (x === this.atX) return;
    this.atX = x;
    this.changed();
  }

  get y(): number {
    return this.atY;
  }
  set y(y: number) {
    if (y === this.atY) return;
    this.atY = y;
    this.changed();
  }

  get position(): Vec {
    return vec(this.atX, this.atY);
  }
  set position(at: Vec) {
    this.x = at.x;
    this.y = at.y;
  }

  get scaleX(): number {
    return this.sx;
  }
  set scaleX(s: number) {
    if (s === this.sx) return;
    this.sx = s;
    this.changed();
  }

  get scaleY(): number {
    return this.sy;
  }
  set scaleY(s: number) {
    if (s === this.sy) return;
    this.sy = s;
    this.changed();
  }

  get scale(): number {
    return this.sx;
  }
  set scale(s: number) {
    this.scaleX = s;
    this.scaleY = s;
  }

  /** Degrees, clockwise positive, never reduced to one turn. */
  get angle(): number {
    return this.turn;
  }
  set angle(degrees: number) {
    if (degrees === this.turn) return;
    this.turn = degrees;
    this.changed();
  }

  /** 0 to 255, passed on to the children. */
  get opacity(): number {
    return this.alpha;
  }
  set opacity(opacity: number) {
    const clamped = Math.min(255, Math.max(0, opacity));
    if (clamped === this.alpha) return;
    this.alpha = clamped;
    this.changed();
  }

  /** Tint of pictures, colour of texts; "#rrggbb". */
  get color(): string {
    return this.tint;
  }
  set color(color: string) {
    if (color === this.tint) return;
    this.tint = color;
    this.changed();
  }

  /** Drawing order among siblings: higher numbers later, equal ones as they stand in the tree. */
  get zOrder(): number {
    return this.order;
  }
  set zOrder(z: number) {
    if (z === this.order) return;
    this.order = z;
    this.parent?.changed();
    this.changed();
  }

  get width(): number {
    return this.w;
  }
  set width(w: number) {
    this.setSize(w, this.h);
  }

  get height(): number {
    return this.h;
  }
  set height(h: number) {
    this.setSize(this.w, h);
  }

  setSize(width: number, height: number): void {
    if (width === this.w && height === this.h) return;
    this.w = width;
    this.h = height;
    this.changed();
    cellsChanged(this.parent);
  }

  get anchorX(): number {
    return this.ax;
  }
  get anchorY(): number {
    return this.ay;
  }
  setAnchor(x: number, y: number): void {
    this.ax = x;
    this.ay = y;
    this.changed();
  }

  changed(): void {
    this.version++;
    loop.changes++;
  }

  /** The text that the node shows, also over a box or picture. */
  get text(): string {
    return this.label?.text ?? '';
  }
  set text(text: string | number) {
    const { label } = this;
    if (label) label.text = text;
  }
  private get label(): Label | undefined {
    return this.get(Label) ?? this.child('label')?.get(Label);
  }

  /** The picture that the node shows. */
  get pic(): string {
    return this.get(Sprite)?.pic ?? '';
  }
  set pic(key: string) {
    const sprite = this.get(Sprite);
    if (sprite) sprite.pic = key;
  }

  // ---- boxes and spaces

  /** Position ± half of the unscaled size; other shares of it where a level asks. */
  sizeBox(share = 0.5): Box {
    const dx = this.w * share;
    const dy = this.h * share;
    return new Box(this.atX - dx, this.atY - dy, this.atX + dx, this.atY + dy);
  }

  /** The node's own content in its own space. */
  get ownBox(): Box {
    return new Box(-this.w * this.ax, -this.h * this.ay, this.w * (1 - this.ax), this.h * (1 - this.ay));
  }

  /** Upright box of the node's own content in the parent's space. */
  parentBox(): Box {
    return this.boxThrough(this.toParent);
  }

  /** The same in world space; with the visible children only where a level says that they count. */
  worldBox(withChildren = false): Box {
    let box = this.boxThrough(this.toWorld);
    if (withChildren) for (const child of this.children) if (child.active) box = box.join(child.worldBox(true));
    return box;
  }

  private boxThrough(way: Transform): Box {
    const { left, bottom, right, top } = this.ownBox;
    return Box.around([vec(left, bottom), vec(right, bottom), vec(right, top), vec(left, top)].map(p => way.apply(p)));
  }

  get toParent(): Transform {
    return Transform.of(this.atX, this.atY, this.turn, this.sx, this.sy);
  }

  get toWorld(): Transform {
    return this.parent ? this.parent.toWorld.after(this.toParent) : this.toParent;
  }

  get worldPosition(): Vec {
    return this.pointToWorld(vec());
  }
  set worldPosition(at: Vec) {
    this.position = this.parent ? this.parent.pointFromWorld(at) : at;
  }

  pointToWorld(point: Vec): Vec {
    return this.toWorld.apply(point);
  }

  pointFromWorld(point: Vec): Vec {
    return this.toWorld.inverse().apply(point);
  }

  /** Where the other node's origin lies in this node's space. */
  placeOf(other: Node): Vec {
    return this.pointFromWorld(other.worldPosition);
  }

  // ---- tree

  /** Children in the order in which they are drawn. */
  get drawn(): Node[] {
    return this.children.some(c => c.order) ? [...this.children].sort((a, b) => a.order - b.order) : this.children;
  }

  add<T extends Node>(child: T, index = this.children.length): T {
    if (child.parent) child.detach();
    child.parent = this;
    this.children.splice(index, 0, child);
    this.cellsMoved();
    if (this.live && child.switchedOn) wake(child);
    this.events.emit('child-added', child);
    return child;
  }

  /** Moves under another parent; on request it keeps its place on the screen. */
  moveInto(parent: Node, keepPlace = false): void {
    if (parent === this.parent) return;
    const place = keepPlace ? parent.toWorld.inverse().after(this.toWorld) : undefined;
    const old = this.parent;
    if (old) {
      old.children.splice(old.children.indexOf(this), 1);
      old.cellsMoved();
    }
    this.parent = parent;
    parent.children.push(this);
    if (place) {
      this.position = vec(place.tx, place.ty);
      this.angle = (-Math.atan2(place.b, place.a) * 180) / Math.PI;
      this.scaleX = Math.hypot(place.a, place.b);
      this.scaleY = (place.a * place.d - place.b * place.c) / (this.scaleX || 1);
    }
    parent.cellsMoved();
    // A node that stays active keeps running, also while a finger holds it.
    if (this.live && !parent.live) sleep(this);
    else if (!this.live && parent.live && this.switchedOn) wake(this);
    old?.events.emit('child-removed', this);
    parent.events.emit('child-added', this);
  }

  /** Takes the node out of its parent; it can be added again. */
  detach(): void {
    const parent = this.parent;
    if (!parent) return;
    parent.children.splice(parent.children.indexOf(this), 1);
    this.parent = undefined;
    parent.cellsMoved();
    if (this.live) sleep(this);
    parent.events.emit('child-removed', this);
  }

  /** Its children are others than before, or stand in another order. */
  private cellsMoved(): void {
    this.changed();
    cellsChanged(this);
  }

  get siblingIndex(): number {
    return this.parent ? this.parent.children.indexOf(this) : 0;
  }
  set siblingIndex(index: number) {
    const siblings = this.parent?.children;
    if (!siblings) return;
    siblings.splice(siblings.indexOf(this), 1);
    siblings.splice(index < 0 ? siblings.length : index, 0, this);
    this.parent?.cellsMoved();
  }

  /** Draws the node over its siblings. */
  toFront(): void {
    this.siblingIndex = -1;
  }

  /** A direct child by name. */
  child(name: string): Node | undefined {
    return this.children.find(c => c.name === name);
  }

  /** The first node with that name below this one, level by level; `row` can leave out some of its children. */
  find(name: string, row = this.children): Node | undefined {
    while (row.length) {
      const found = row.find(c => c.name === name);
      if (found) return found;
      row = row.flatMap(c => c.children);
    }
    return undefined;
  }

  /** The same where there must be one. */
  need(name: string): Node {
    const found = this.find(name);
    if (!found) throw new Error(`there is no node "${name}" in "${this.name}"`);
    return found;
  }

  /** This node and everything below it, parents first. */
  *all(): Generator<Node> {
    yield this;
    for (const child of this.children) yield* child.all();
  }

  isInside(other: Node): boolean {
    for (let node: Node | undefined = this; node; node = node.parent) if (node === other) return true;
    return false;
  }

  // ---- life

  get active(): boolean {
    return this.switchedOn;
  }
  set active(on: boolean) {
    if (on === this.switchedOn) return;
    this.switchedOn = on;
    this.changed();
    cellsChanged(this.parent);
    if (on && this.parent?.live) wake(this);
    else if (!on && this.live) sleep(this);
  }

  /** Active itself, and so is everything above it up to the running scene. */
  get isActiveInTree(): boolean {
    return this.live;
  }

  /** True from the moment of its destruction. */
  get isGone(): boolean {
    return this.leaving;
  }

  /** False once the frame in which it was destroyed has ended. */
  get isValid(): boolean {
    return !this.freed;
  }

  /** Takes the node off the screen at once; it stays readable until the frame ends. Safe from its own handlers. */
  destroy(): void {
    if (this.leaving) return;
    for (const node of [...this.all()]) {
      node.leaving = true;
      node.stopAll();
    }
    this.detach();
    loop.freeLater(this);
  }

  destroyChildren(): void {
    for (const child of [...this.children]) child.destroy();
  }

  /** @internal */ free(): void {
    for (const node of [...this.all()]) {
      node.freed = true;
      for (const component of node.components) component.end();
      node.events.clear();
    }
  }

  /** @internal The root of what runs; everything else lives by being added below it. */
  becomeRoot(): void {
    wake(this);
  }

  /** @internal */ setLive(live: boolean): void {
    this.live = live;
  }

  /** A copy with children, components and sizes, without running steps and without handlers added at run time. */
  copy(): Node {
    const twins = new Map<unknown, unknown>();
    const pairs: [Component, Component][] = [];
    const double = (node: Node): Node => {
      const twin = new Node(node.name);
      twins.set(node, twin);
      // All but its place in the tree and what is happening to it.
      const { parent, children, components, events, runs } = twin;
      const idle = { headingFor: undefined, pressed: false, live: false, leaving: false, freed: false };
      Object.assign(twin, node, { parent, children, components, events, runs }, idle);
      for (const component of node.components) {
        const other = new (component.constructor as ComponentClass)();
        other.node = twin;
        twin.components.push(other);
        twins.set(component, other);
        pairs.push([component, other]);
      }
      for (const child of node.children) {
        const childTwin = double(child);
        childTwin.parent = twin;
        twin.children.push(childTwin);
      }
      return twin;
    };
    const copy = double(this);
    const twinOf = (value: unknown): unknown => {
      if (Array.isArray(value)) return value.map(twinOf);
      if (value && Object.getPrototypeOf(value) === Object.prototype)
        return Object.fromEntries(Object.entries(value).map(([k, v]) => [k, twinOf(v)]));
      return twins.get(value) ?? value;
    };
    for (const [from, to] of pairs) to.copyFrom(from, twinOf);
    return copy;
  }

  // ---- components

  addComponent<T extends Component>(kind: ComponentClass<T>, setup?: (component: T) => void): T {
    const component = new kind();
    component.node = this;
    this.components.push(component);
    setup?.(component);
    this.changed();
    if (this.live) {
      component.load();
      component.wake();
    }
    return component;
  }

  get<T extends Component>(kind: abstract new () => T): T | undefined {
    for (const component of this.components) if (component instanceof kind) return component;
    return undefined;
  }

  getAll<T extends Component>(kind: abstract new () => T): T[] {
    return [...this.all()].flatMap(n => n.components.filter((c): c is T => c instanceof kind));
  }

  // ---- events

  on(event: TouchKind, handler: (event: TouchEvent) => void, owner?: Owner): void;
  on(event: 'child-added' | 'child-removed', handler: (child: Node) => void, owner?: Owner): void;
  on(event: string, handler: (...args: any[]) => void, owner?: Owner): void {
    this.events.on(event, handler, owner);
  }

  off(event: string, handler?: (...args: any[]) => void, owner?: Owner): void {
    this.events.off(event, handler, owner);
  }

  /** @internal */ tell(event: string, ...args: unknown[]): void {
    this.events.emit(event, ...args);
  }

  /** Whether a touch can stop here rather than fall through to what lies beneath. */
  get listens(): boolean {
    return (
      this.events.has('touch-start') ||
      this.events.has('touch-move') ||
      this.events.has('touch-end') ||
      this.events.has('touch-cancel') ||
      this.components.some(c => 'takesTouches' in c && c.enabled)
    );
  }

  // ---- timed steps

  /** Runs steps one after another, beside whatever else the node is doing. Steps without duration act at once. */
  run(...steps: Action[]): Run {
    const run: Playing = {
      stopped: false,
      done: false,
      play: () => 0,
      stop() {
        this.stopped = true;
      },
    };
    run.play = sequence(...steps)(this, run);
    if (this.leaving) run.stopped = true;
    else if (run.play(0) >= 0) run.done = true;
    else {
      this.runs.push(run);
      loop.act(this);
    }
    return run;
  }

  stopAll(): void {
    for (const run of this.runs) run.stopped = true;
    this.runs = [];
  }

  get isMoving(): boolean {
    return this.runs.some(r => !r.stopped);
  }

  /** @internal Steps what runs on the node; false when nothing is left. Paused while the node is inactive. */
  act(dt: number): boolean {
    if (!this.live) return this.runs.length > 0 && !this.leaving;
    for (const run of [...this.runs]) {
      if (run.stopped || !this.live) continue;
      if ((guard(() => run.play(dt), `steps of "${this.name}"`) ?? 0) >= 0) run.done = true;
    }
    this.runs = this.runs.filter(r => !r.done && !r.stopped);
    return this.runs.length > 0;
  }
}

/** Switches a branch on: first everything loads, parents before children, then everything is enabled. */
function wake(root: Node): void {
  if (root.isGone) return;
  const found: Component[] = [];
  const visit = (node: Node) => {
    if (!node.active) return;
    node.setLive(true);
    found.push(...node.components);
    for (const child of node.children) visit(child);
  };
  visit(root);
  settle(root);
  for (const component of found) if (component.node.isActiveInTree) component.load();
  for (const component of found) if (component.node.isActiveInTree) component.wake();
}

function sleep(root: Node): void {
  const nodes = [...root.all()].filter(n => n.isActiveInTree);
  for (const node of nodes) node.setLive(false);
  for (const node of nodes) for (const component of node.components) component.sleep();
}
