/** The clock of the game: it steps components, actions and timers on time that the caller measures. */
import type { Component } from './component.ts';
import { guard } from './guard.ts';
import type { Node } from './node.ts';

export interface Timer {
  work: (dt: number) => void;
  seconds: number;
  left: number;
  elapsed: number;
}

interface HostTimer {
  id: number;
  at: number;
  every?: number;
  work: () => void;
}

class Loop {
  /** Seconds that the loop has run. */
  time = 0;
  /** Stops components, actions and their timers; host timers go on. */
  paused = false;
  /** Raised whenever anything on the screen may have changed; a still picture is not drawn again. */
  changes = 1;

  private readonly components = new Set<Component>();
  private fresh: Component[] = [];
  private readonly timed = new Set<Component>();
  private readonly acting = new Set<Node>();
  private readonly leaving: Node[] = [];
  private hostTimers: HostTimer[] = [];
  private nextId = 1;
  private readonly beforeUpdate: (() => void)[] = [];
  private readonly afterTimers: (() => void)[] = [];

  add(component: Component): void {
    this.components.add(component);
    this.fresh.push(component);
  }

  remove(component: Component): void {
    this.components.delete(component);
    this.timed.delete(component);
  }

  tick(component: Component): void {
    this.timed.add(component);
  }

  act(node: Node): void {
    this.acting.add(node);
  }

  freeLater(node: Node): void {
    this.leaving.push(node);
  }

  /** Steps of the engine's own parts: touches come before the updates, layouts after the timers. */
  hook(when: 'before-update' | 'after-timers', work: () => void): void {
    (when === 'before-update' ? this.beforeUpdate : this.afterTimers).push(work);
  }

  /** Timers of the host: they outlive scenes and know no pause. */
  after(seconds: number, work: () => void): number {
    this.hostTimers.push({ id: this.nextId, at: this.time + seconds, work });
    return this.nextId++;
  }

  every(seconds: number, work: () => void): number {
    this.hostTimers.push({ id: this.nextId, at: this.time + seconds, every: seconds, work });
    return this.nextId++;
  }

  cancel(id: number): void {
    this.hostTimers = this.hostTimers.filter(t => t.id !== id);
  }

  step(dt: number): void {
    this.time += dt;
    this.runHostTimers();
    if (!this.paused) {
      for (const work of this.beforeUpdate) work();
      this.runUpdates(dt);
      for (const node of [...this.acting]) if (!node.act(dt)) this.acting.delete(node);
      for (const component of [...this.timed]) {
        if (this.components.has(component)) component.advanceTimers(dt);
        if (!component.hasTimers) this.timed.delete(component);
      }
    }
    for (const work of this.afterTimers) work();
    for (const node of this.leaving.splice(0)) node.free();
  }

  private runHostTimers(): void {
    const due = this.hostTimers.filter(t => t.at <= this.time).sort((a, b) => a.at - b.at || a.id - b.id);
    for (const timer of due) {
      if (!this.hostTimers.includes(timer)) continue;
      if (timer.every === undefined) this.cancel(timer.id);
      else timer.at = this.time + timer.every;
      guard(timer.work, 'host timer');
    }
  }

  private runUpdates(dt: number): void {
    while (this.fresh.length) {
      const fresh = this.fresh;
      this.fresh = [];
      for (const component of fresh) component.begin();
    }
    for (const component of [...this.components]) {
      if (this.components.has(component)) guard(() => component.update(dt), `${component.constructor.name}.update`);
    }
  }

  /** Forgets everything; for tests that start a game anew. */
  reset(): void {
    this.time = 0;
    this.paused = false;
    this.components.clear();
    this.fresh = [];
    this.timed.clear();
    this.acting.clear();
    this.leaving.length = 0;
    this.hostTimers = [];
  }
}

export const loop = new Loop();
