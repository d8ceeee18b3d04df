/** Tells components when the shapes of two nodes begin to touch, go on touching and part. Off until a level asks. */
import { Component } from './component.ts';
import { type Vec, vec } from './geometry.ts';
import { guard } from './guard.ts';
import { loop } from './loop.ts';

type ContactKind = 'onCollisionEnter' | 'onCollisionStay' | 'onCollisionExit';

export class Collider extends Component {
  /** Corners in the node's space; none means the node's own box. */
  points: Vec[] = [];
  /** Only groups named here are met; none means all. */
  meets: string[] = [];
  group = '';

  /** @internal Where the shape was one frame ago, so that a fast piece cannot pass a thin one unseen. */
  last?: Vec[];

  get corners(): Vec[] {
    const { left, bottom, right, top } = this.node.ownBox;
    const own = this.points.length
      ? this.points
      : [vec(left, bottom), vec(right, bottom), vec(right, top), vec(left, top)];
    const way = this.node.toWorld;
    return own.map(p => way.apply(p));
  }

  override onEnable(): void {
    collision.colliders.add(this);
  }

  override onDisable(): void {
    this.last = undefined;
    collision.leave(this);
  }
}

class Collision {
  enabled = false;
  readonly colliders = new Set<Collider>();
  private contacts = new Map<Collider, Set<Collider>>();

  constructor() {
    loop.hook('after-timers', () => this.enabled && this.check());
  }

  private check(): void {
    const list = [...this.colliders];
    const shapes = list.map(c => {
      const now = c.corners;
      const swept = c.last && c.last.length === now.length ? hull([...c.last, ...now]) : now;
      return { now, swept };
    });
    for (let i = 0; i < list.length; i++) {
      for (let j = i + 1; j < list.length; j++) {
        const [a, b] = [list[i], list[j]];
        // An earlier contact may have taken one of them away.
        if (!this.colliders.has(a) || !this.colliders.has(b)) continue;
        if (a.node === b.node || !wants(a, b) || !wants(b, a)) continue;
        const touching = this.contacts.get(a)?.has(b) ?? false;
        // A first contact also counts when the shapes met on the way between two frames.
        const meet = overlap(shapes[i].now, shapes[j].now) || (!touching && overlap(shapes[i].swept, shapes[j].swept));
        if (meet && !touching) this.begin(a, b);
        else if (meet) this.tell('onCollisionStay', a, b);
        else if (touching) this.part(a, b);
      }
    }
    // Whoever was switched off meanwhile comes back from nowhere.
    for (let i = 0; i < list.length; i++) list[i].last = this.colliders.has(list[i]) ? shapes[i].now : undefined;
  }

  private begin(a: Collider, b: Collider): void {
    for (const [one, other] of [
      [a, b],
      [b, a],
    ]) {
      const set = this.contacts.get(one) ?? new Set();
      set.add(other);
      this.contacts.set(one, set);
    }
    this.tell('onCollisionEnter', a, b);
  }

  private part(a: Collider, b: Collider): void {
    this.contacts.get(a)?.delete(b);
    this.contacts.get(b)?.delete(a);
    this.tell('onCollisionExit', a, b);
  }

  leave(collider: Collider): void {
    this.colliders.delete(collider);
    for (const other of [...(this.contacts.get(collider) ?? [])]) this.part(collider, other);
    this.contacts.delete(collider);
  }

  private tell(kind: ContactKind, a: Collider, b: Collider): void {
    for (const [self, other] of [
      [a, b],
      [b, a],
    ]) {
      for (const component of [...self.node.components]) {
        const hear = (component as unknown as Record<string, unknown>)[kind];
        if (typeof hear === 'function' && component.enabled) guard(() => hear.call(component, other, self), kind);
      }
    }
  }

  reset(): void {
    this.enabled = false;
    this.colliders.clear();
    this.contacts.clear();
  }
}

const wants = (a: Collider, b: Collider) => !a.meets.length || a.meets.includes(b.group);

/** Two convex shapes overlap unless some edge of either separates them. */
function overlap(a: Vec[], b: Vec[]): boolean {
  for (const shape of [a, b]) {
    for (let i = 0; i < shape.length; i++) {
      const edge = shape[(i + 1) % shape.length].minus(shape[i]);
      const reach = (points: Vec[]) => points.map(p => p.x * -edge.y + p.y * edge.x);
      const [pa, pb] = [reach(a), reach(b)];
      if (Math.max(...pa) < Math.min(...pb) || Math.max(...pb) < Math.min(...pa)) return false;
    }
  }
  return true;
}

/** The smallest convex shape around the points. */
function hull(points: Vec[]): Vec[] {
  const sorted = [...points].sort((a, b) => a.x - b.x || a.y - b.y);
  const turn = (o: Vec, a: Vec, b: Vec) => (a.x - o.x) * (b.y - o.y) - (a.y - o.y) * (b.x - o.x);
  const half = (list: Vec[]) => {
    const out: Vec[] = [];
    for (const p of list) {
      while (out.length >= 2 && turn(out[out.length - 2], out[out.length - 1], p) <= 0) out.pop();
      out.push(p);
    }
    return out.slice(0, -1);
  };
  return [...half(sorted), ...half(sorted.reverse())];
}

export const collision = new Collision();
