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
  const refused = new Map<string, string>();
  return {
    read(key) {
      if (refused.has(key)) return refused.get(key)!;
      try {
        return storage.getItem(PREFIX + key);
      } catch {
        return null;
      }
    },
    write(key, text) {
      try {
        storage.setItem(PREFIX + key, text);
        refused.delete(key);
      } catch {
        refused.set(key, text);
      }
    },
    remove(key) {
      refused.delete(key);
      try {
        storage.removeItem(PREFIX + key);
      } catch {}
    },
    clear() {
      refused.clear();
      try {
        const keys = Array.from({ length: storage.length }, (_, i) => storage.key(i)!);
        for (const key of keys) if (key.startsWith(PREFIX)) storage.removeItem(key);
      } catch {}
    },
  };
}
