/** Keeps the game's texts in the browser, beside those of others and of other tabs. */
import { memoryStore, type Store } from '../index.ts';

const PREFIX = 'pertolo:';

/**
 * Every read asks the browser, so that tabs see each other's writing. What it refuses to take (no room, private
 * window) is remembered until the page closes.
 */
export function browserStore(open: () => Storage = () => localStorage): Store {
  let kept: Storage | undefined;
  try {
    kept = open();
    kept.getItem(PREFIX);
  } catch {
    return memoryStore();
  }
  const storage = kept;
  /** As last read or written: what cannot be read for a moment must not count as lost. */
  const known = new Map<string, string | null>();
  const refused = new Set<string>();
  return {
    read(key) {
      try {
        if (!refused.has(key)) known.set(key, storage.getItem(PREFIX + key));
      } catch {}
      return known.get(key) ?? null;
    },
    write(key, text) {
      known.set(key, text);
      refused.add(key);
      // What found no room before may find some now.
      for (const each of refused) {
        try {
          storage.setItem(PREFIX + each, known.get(each)!);
          refused.delete(each);
        } catch {}
      }
    },
    remove(key) {
      known.delete(key);
      refused.delete(key);
      try {
        storage.removeItem(PREFIX + key);
      } catch {}
    },
    clear() {
      known.clear();
      refused.clear();
      try {
        const keys = Array.from({ length: storage.length }, (_, i) => storage.key(i)!);
        for (const key of keys) if (key.startsWith(PREFIX)) storage.removeItem(key);
      } catch {}
    },
  };
}
