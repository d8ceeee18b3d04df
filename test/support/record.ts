/** What a player has reached, in the words of the storage. */

/** The first levels of a mode are cleared. */
export const cleared = (levels: number) => Object.fromEntries(Array.from({ length: levels }, (_, i) => [i + 1, 1]));

/** A record as texts under the names by which it is kept. */
export const stored = (record: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [`lsd_${name}`, JSON.stringify(value)]));
