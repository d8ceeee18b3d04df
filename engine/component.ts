/** A component gives a node its behaviour. Subclasses fill in the life-cycle operations that they need. */
import type { Owner } from './events.ts';
import { guard } from './guard.ts';
import { loop, type Timer } from './loop.ts';
import type { Node } from './node.ts';

export type ComponentClass<T extends Component = Component> = new () => T;

export class Component implements Owner {
  node!: Node;
  #loaded = false;
  #started = false;
  #running = false;
  #switchedOn = true;
  #timers: Timer[] = [];

  /** Once, when the node first becomes active. */
  onLoad(): void {}
  /** Each time the node becomes active, after every load step of what was added with it. */
  onEnable(): void {}
  /** Once, before the first update. */
  start(): void {}
  /** Every frame, with the real seconds since the last one. */
  update(_dt: number): void {}
  onDisable(): void {}
  /** Once, at the end of the frame in which the node was destroyed; what replaces it may stand by then. */
  onDestroy(): void {}

  get enabled(): boolean {
    return this.#switchedOn;
  }

  set enabled(on: boolean) {
    if (on === this.#switchedOn) return;
    this.#switchedOn = on;
    if (this.#loaded && this.node.isActiveInTree) on ? this.wake() : this.sleep();
  }

  get isGone(): boolean {
    return this.node.isGone;
  }

  get isValid(): boolean {
    return this.node.isValid;
  }

  /** Runs the work every so many seconds, at most `times` times. Pauses and ends with the component. */
  schedule(work: (dt: number) => void, seconds = 0, times = Number.POSITIVE_INFINITY): void {
    this.unschedule(work);
    this.#timers.push({ work, seconds, left: times, elapsed: 0 });
    if (this.#running) loop.tick(this);
  }

  /** Runs the work once, after so many seconds; with 0 in the next frame. */
  scheduleOnce(work: (dt: number) => void, seconds = 0): void {
    this.schedule(work, seconds, 1);
  }

  unschedule(work: (dt: number) => void): void {
    this.#timers = this.#timers.filter(t => t.work !== work);
  }

  unscheduleAll(): void {
    this.#timers = [];
  }

  // What follows is called by nodes and the loop only.

  /** @internal */ load(): void {
    if (this.#loaded) return;
    this.#loaded = true;
    guard(() => this.onLoad(), `${this.constructor.name}.onLoad`);
  }

  /** @internal */ wake(): void {
    if (this.#running || !this.#switchedOn || !this.node.isActiveInTree) return;
    this.#running = true;
    loop.add(this);
    if (this.#timers.length) loop.tick(this);
    guard(() => this.onEnable(), `${this.constructor.name}.onEnable`);
  }

  /** @internal */ sleep(): void {
    if (!this.#running) return;
    this.#running = false;
    loop.remove(this);
    guard(() => this.onDisable(), `${this.constructor.name}.onDisable`);
  }

  /** @internal */ begin(): void {
    if (this.#started || !this.#running) return;
    this.#started = true;
    guard(() => this.start(), `${this.constructor.name}.start`);
  }

  /** @internal */ end(): void {
    this.#timers = [];
    if (this.#loaded) guard(() => this.onDestroy(), `${this.constructor.name}.onDestroy`);
  }

  /** @internal */ get hasTimers(): boolean {
    return this.#timers.length > 0;
  }

  /** @internal */ advanceTimers(dt: number): void {
    for (const timer of [...this.#timers]) {
      if (!this.#running) return;
      if (!this.#timers.includes(timer)) continue;
      timer.elapsed += dt;
      while (this.#running && timer.elapsed >= timer.seconds && this.#timers.includes(timer)) {
        // A period shorter than a frame catches up; a longer one counts anew from the frame in which it fired.
        timer.elapsed = timer.seconds > 0 && timer.seconds < dt ? timer.elapsed - timer.seconds : 0;
        if (--timer.left <= 0) this.#timers = this.#timers.filter(t => t !== timer);
        guard(() => timer.work(dt), `${this.constructor.name} timer`);
        if (timer.elapsed === 0) break;
      }
    }
  }

  /** @internal Copies what was set on a component, pointing into the copied nodes where it pointed into the old. */
  copyFrom(other: Component, twin: (value: unknown) => unknown): void {
    this.#switchedOn = other.#switchedOn;
    const { node, ...own } = other;
    for (const [key, value] of Object.entries(own)) (this as Record<string, unknown>)[key] = twin(value);
  }
}
