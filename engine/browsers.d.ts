/** The oldest browsers that play, Safari 15.4 among them, know ES2022 and of what came later only this. */
interface Array<T> {
  findLast<S extends T>(found: (value: T, index: number) => value is S): S | undefined;
  findLast(found: (value: T, index: number) => unknown): T | undefined;
  findLastIndex(found: (value: T, index: number) => unknown): number;
}

interface ReadonlyArray<T> {
  findLast(found: (value: T, index: number) => unknown): T | undefined;
  findLastIndex(found: (value: T, index: number) => unknown): number;
}
