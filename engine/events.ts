/** Named events without a middleman: whoever subscribes with an owner is forgotten when the owner ends. */

import { guard } from './guard.ts';

export interface Owner {
  /** True once the owner has ended; its handlers are then dropped. */
  readonly isGone: boolean;
}

interface Listener {
  handler: (...args: any[]) => void;
  owner?: Owner;
}

export class EventBus {
  private readonly listeners = new Map<string, Listener[]>();

  on(event: string, handler: (...args: any[]) => void, owner?: Owner): void {
    // Events that are never emitted would otherwise keep every owner that ever waited for them.
    const list = (this.listeners.get(event) ?? []).filter(l => !l.owner?.isGone);
    this.listeners.set(event, [...list, { handler, owner }]);
  }

  /** Removes one handler, or everything that an owner has subscribed for the event. */
  off(event: string, handler?: (...args: any[]) => void, owner?: Owner): void {
    const keep = (this.listeners.get(event) ?? []).filter(
      l => (handler && l.handler !== handler) || (owner && l.owner !== owner),
    );
    if (keep.length) this.listeners.set(event, keep);
    else this.listeners.delete(event);
  }

  /** Runs the handlers at once. One that is added meanwhile waits for the next time; one that is removed hears no more. */
  emit(event: string, ...args: unknown[]): void {
    const list = this.listeners.get(event);
    if (!list) return;
    for (const listener of list) {
      const { handler, owner } = listener;
      if (owner?.isGone || !this.listeners.get(event)?.includes(listener)) continue;
      guard(() => handler.apply(owner, args), `event "${event}"`);
    }
    const stay = (this.listeners.get(event) ?? []).filter(l => !l.owner?.isGone);
    if (stay.length) this.listeners.set(event, stay);
    else this.listeners.delete(event);
  }

  has(event: string): boolean {
    return !!this.listeners.get(event)?.some(l => !l.owner?.isGone);
  }

  clear(): void {
    this.listeners.clear();
  }
}

/** The bus on which levels and scenes call to each other. */
export const bus = new EventBus();
