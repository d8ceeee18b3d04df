/** Loads what lies under the resources root by path. An answer never comes before the caller has gone on. */
import { guard } from './guard.ts';
import { loop } from './loop.ts';

export type Answer<T> = (error: Error | null, thing?: T) => void;

/** Fetches one thing; the web layer and the tests each bring their own. */
type Source = (path: string, answer: Answer<unknown>) => void;

class Resources {
  source: Source = (path, answer) => answer(new Error(`nothing serves ${path}`));
  /** Draws anew what a thing shows, where that has been let go since it came. */
  refresh: (path: string, ready: () => void) => void = (_path, ready) => ready();
  private readonly cache = new Map<string, unknown>();
  private readonly waiting = new Map<string, Answer<any>[]>();

  load<T>(path: string, answer: Answer<T>): void {
    if (this.cache.has(path)) {
      this.refresh(path, () => loop.after(0, () => answer(null, this.cache.get(path) as T)));
      return;
    }
    const others = this.waiting.get(path);
    if (others) {
      others.push(answer);
      return;
    }
    this.waiting.set(path, [answer]);
    this.source(path, (error, thing) => {
      // A failure is forgotten, so that the next try asks again.
      if (!error) this.cache.set(path, thing);
      loop.after(0, () => {
        const answers = this.waiting.get(path) ?? [];
        this.waiting.delete(path);
        for (const tell of answers) guard(() => tell(error, thing), `answer of "${path}"`);
      });
    });
  }

  /** Only warms the cache. */
  preload(path: string, answer: Answer<unknown> = () => {}): void {
    if (this.cache.has(path)) loop.after(0, () => answer(null, this.cache.get(path)));
    else this.load(path, answer);
  }

  /** What has been loaded already. */
  peek<T>(path: string): T | undefined {
    return this.cache.get(path) as T | undefined;
  }

  reset(): void {
    this.cache.clear();
    this.waiting.clear();
  }
}

export const resources = new Resources();
