/** Fingers on the screen: finds the node that a touch begins on and tells it, and those above it, what follows. */
import { Button } from './button.ts';
import { EventBus } from './events.ts';
import { type Vec, vec } from './geometry.ts';
import { guard } from './guard.ts';
import { loop } from './loop.ts';
import type { Node, TouchKind } from './node.ts';

/** How far a finger may go before an area that takes over claims it, in units. */
const TAKE_OVER = 20;

export class Touch {
  location: Vec;
  /** Movement since this touch's last event. */
  delta: Vec = vec();
  /** @internal Where the finger is by now; told with the next event. */
  next: Vec;
  /** @internal Nodes on which it began; they hear it, and so does what is above them. */
  targets: Target[] = [];
  /** @internal Its end or cancel is being told, or has been. */
  leaves = false;

  constructor(
    readonly id: number,
    readonly startLocation: Vec,
  ) {
    this.location = startLocation;
    this.next = startLocation;
  }
}

interface Target {
  node: Node;
  /** Heard the start before the nodes inside it, so it is not told again on the way up. */
  first: boolean;
}

export class TouchEvent {
  /** The node on which the touch began. */
  target!: Node;
  /** The node whose handler runs now. */
  currentTarget!: Node;
  isStopped = false;
  isTaken = false;

  constructor(
    readonly kind: TouchKind,
    readonly touch: Touch,
    /** All touches now down, in the order in which they began; at the end the leaving one is still among them. */
    readonly touches: readonly Touch[],
  ) {}

  get id(): number {
    return this.touch.id;
  }

  /** World place of the finger. */
  get location(): Vec {
    return this.touch.location;
  }

  get startLocation(): Vec {
    return this.touch.startLocation;
  }

  get delta(): Vec {
    return this.touch.delta;
  }

  /** Keeps the event from the nodes above. */
  stop(): void {
    this.isStopped = true;
  }

  /** A handler has answered it: to the button on the node this was neither a tap nor a pull. */
  take(): void {
    this.isTaken = true;
  }
}

class Touches {
  root?: Node;
  /** Tells "fingers", with all that are down and those that have moved, when there are two or more. */
  readonly events = new EventBus();
  private down: Touch[] = [];

  constructor() {
    loop.hook('before-update', () => this.tellMoves());
  }

  /** A finger comes down at a world place; gives the number by which it is moved and lifted. */
  start(at: Vec): number {
    this.tellMoves();
    let id = 0;
    while (this.down.some(t => t.id === id)) id++;
    const touch = new Touch(id, at);
    this.down.push(touch);
    const found = this.root ? hits(this.root, at) : [];
    const takers = new Set(found.flatMap(takersAbove));
    touch.targets = [
      ...[...takers].map(node => ({ node, first: true })),
      ...found.filter(node => !takers.has(node)).map(node => ({ node, first: false })),
    ];
    press(touch.targets, true);
    this.tell('touch-start', touch);
    return id;
  }

  /** The topmost node at a place that listens to fingers and keeps them from what lies beneath. */
  under(at: Vec): Node | undefined {
    return this.root && hits(this.root, at).at(-1);
  }

  move(id: number, to: Vec): void {
    const touch = this.down.find(t => t.id === id);
    if (touch) touch.next = to;
  }

  end(id: number, at?: Vec): void {
    const touch = this.down.find(t => t.id === id);
    if (!touch) return;
    if (at) touch.next = at;
    this.tellMoves();
    this.leave('touch-end', touch);
  }

  /** The system takes the finger away: every node that held it gets a cancel. */
  cancel(id?: number): void {
    this.tellMoves();
    for (const touch of this.down.filter(t => id === undefined || t.id === id)) this.leave('touch-cancel', touch);
  }

  /** Told once, also when whoever hears it takes all fingers away. */
  private leave(kind: 'touch-end' | 'touch-cancel', touch: Touch): void {
    if (touch.leaves) return;
    touch.leaves = true;
    touch.delta = vec();
    press(touch.targets, false);
    this.tell(kind, touch);
    this.down = this.down.filter(t => t !== touch);
  }

  get count(): number {
    return this.down.length;
  }

  /** Whether a finger is on a node: it came down there, or on something inside if the node takes over. */
  hold(node: Node): boolean {
    return this.down.some(t => t.targets.some(target => target.node === node));
  }

  reset(): void {
    this.root = undefined;
    this.down = [];
    this.events.clear();
  }

  /** Gathers the moves since the last frame: each node hears at most one. */
  private tellMoves(): void {
    const moved = this.down.filter(t => t.next.x !== t.location.x || t.next.y !== t.location.y);
    for (const touch of this.down) {
      touch.delta = touch.next.minus(touch.location);
      touch.location = touch.next;
    }
    const told = new Set<Node>();
    for (const touch of moved) {
      this.tell('touch-move', touch, told);
      this.takeOver(touch);
    }
    if (moved.length && this.down.length > 1) this.events.emit('fingers', this.down, moved);
  }

  private takeOver(touch: Touch): void {
    if (touch.location.distance(touch.startLocation) < TAKE_OVER) return;
    const taker = touch.targets.find(t => t.first && t.node.isActiveInTree);
    if (!taker || touch.targets.length === 1) return;
    const others = touch.targets.filter(t => t !== taker);
    touch.targets = [taker];
    press(others, false);
    for (const { node } of others) {
      const event = new TouchEvent('touch-cancel', touch, this.down);
      event.take();
      this.send(event, node, undefined, n => n !== taker.node);
    }
  }

  private tell(kind: TouchKind, touch: Touch, told?: Set<Node>): void {
    const firsts = new Set(touch.targets.filter(t => t.first).map(t => t.node));
    for (const { node, first } of [...touch.targets]) {
      if (!node.isActiveInTree) continue;
      // Lifted beside the node on which it began, a touch counts as taken back.
      const over = kind !== 'touch-end' || node.ownBox.contains(node.pointFromWorld(touch.location));
      const event = new TouchEvent(over ? kind : 'touch-cancel', touch, this.down);
      if (first) this.deliver(event, node, node, told);
      else this.send(event, node, told, n => !firsts.has(n));
    }
  }

  /** Tells the node and then those above it, until a handler stops the event. */
  private send(event: TouchEvent, node: Node, told?: Set<Node>, allowed?: (node: Node) => boolean): void {
    const chain: Node[] = [];
    for (let n: Node | undefined = node; n; n = n.parent) chain.push(n);
    for (const current of chain) {
      if (event.isStopped) return;
      if (current.isActiveInTree && allowed?.(current) !== false) this.deliver(event, node, current, told);
    }
  }

  private deliver(event: TouchEvent, target: Node, current: Node, told?: Set<Node>): void {
    if (told?.has(current)) return;
    told?.add(current);
    event.target = target;
    event.currentTarget = current;
    current.tell(event.kind, event);
    for (const component of [...current.components]) {
      if (component instanceof Button && component.enabled) guard(() => component.hear(event), 'button');
    }
  }
}

function press(targets: Target[], down: boolean): void {
  for (const { node } of targets) {
    if (!node.yields || node.pressed === down) continue;
    node.pressed = down;
    node.changed();
  }
}

/** Areas around a node that hear its touches before it does, outermost first. */
function takersAbove(node: Node): Node[] {
  const takers: Node[] = [];
  for (let n = node.parent; n; n = n.parent) if (n.takesOver) takers.unshift(n);
  return takers;
}

/** The topmost listening node at a place, and those beneath it as long as the ones above let touches through. */
function hits(root: Node, at: Vec): Node[] {
  const found: Node[] = [];
  const search = (node: Node): boolean => {
    if (!node.active) return false;
    const inside = node.ownBox.contains(node.pointFromWorld(at));
    if (node.clips && !inside) return false;
    const children = node.drawn;
    for (let i = children.length - 1; i >= 0; i--) if (search(children[i])) return true;
    if (!inside || !node.listens) return false;
    found.push(node);
    return !node.passesTouches;
  };
  search(root);
  return found;
}

export const touches = new Touches();
