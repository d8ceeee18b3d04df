/**
 * One value that outlives the run. It is stored with every change, so there is nothing to save at the end.
 * The game may be open twice: what another tab has stored meanwhile is taken in before each reading and writing.
 */
import { device } from '../../../../../engine/index.ts';

export type Fits = (stored: unknown) => boolean;
type Entries = Record<string, unknown>;

export const isMap = (value: unknown): value is Entries =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Maps have no inherited keys, so that any text can be looked up. */
const bare = (map: Entries): Entries => Object.assign(Object.create(null), map);

const same = (a: unknown, b: unknown) => JSON.stringify(a) === JSON.stringify(b);

export class LocalStorageObject<T> {
  private held: T;
  /** The stored text as this tab last saw it. */
  private seen: string | null;

  constructor(
    private readonly key: string,
    private readonly byDefault: () => T,
    /** Whether what was stored can be this value; anything else counts as missing. */
    private readonly fits: Fits,
  ) {
    this.seen = device.store.read(key);
    this.held = this.parse(this.seen);
  }

  /** Maps and lists may be changed in place; `update` or writing them back stores the change. */
  get value(): T {
    this.takeIn();
    return this.held;
  }

  set value(value: T) {
    this.held = value;
    if (value && typeof value === 'object') this.takeIn();
    this.store();
  }

  update(): void {
    this.value = this.held;
  }

  /** Replaces the value by one from elsewhere, if that can be this value. */
  take(value: unknown): void {
    if (!this.fits(value)) return;
    this.held = (isMap(value) ? bare(value) : value) as T;
    this.store();
  }

  reset(): void {
    this.held = this.byDefault();
    this.store();
  }

  private store(): void {
    device.store.write(this.key, JSON.stringify(this.held));
    // Read back: where nothing can be stored, the value lives on in memory.
    this.seen = device.store.read(this.key);
  }

  private parse(text: string | null): T {
    if (text === null) return this.byDefault();
    try {
      const stored: unknown = JSON.parse(text);
      if (this.fits(stored)) return (isMap(stored) ? bare(stored) : stored) as T;
    } catch {
      // Unreadable: as if it had never been stored.
    }
    return this.byDefault();
  }

  private takeIn(): void {
    const stored = device.store.read(this.key);
    if (stored === this.seen) return;
    const [before, theirs] = [this.parse(this.seen), this.parse(stored)];
    this.seen = stored;
    const ours: unknown = this.held;
    // Our own change stays and theirs joins it, in the very map or list that the game holds.
    if (isMap(ours) && isMap(before) && isMap(theirs)) {
      for (const key of new Set([...Object.keys(before), ...Object.keys(theirs)])) {
        if (!same(ours[key], before[key]) || same(theirs[key], before[key])) continue;
        if (key in theirs) ours[key] = theirs[key];
        else delete ours[key];
      }
    } else if (Array.isArray(ours) && Array.isArray(before) && Array.isArray(theirs)) {
      const has = (list: unknown[], item: unknown) => list.some(other => same(other, item));
      const kept = theirs.filter(item => has(ours, item) || !has(before, item));
      const added = ours.filter(item => !has(before, item) && !has(theirs, item));
      ours.splice(0, ours.length, ...kept, ...added);
    } else this.held = theirs;
  }
}
