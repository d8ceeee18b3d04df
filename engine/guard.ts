/** One broken handler must not stop the rest of the game: it is reported, and everything else runs on. */

type Reporter = (error: unknown, where: string) => void;

const toConsole: Reporter = (error, where) => console.error(`[engine] ${where}:`, error);
let reporter = toConsole;

/** Tests hand in a reporter that throws, so that no fault goes unseen. */
export function onFault(report?: Reporter): void {
  reporter = report ?? toConsole;
}

export function fault(error: unknown, where: string): void {
  reporter(error, where);
}

export function guard<T>(work: () => T, where: string): T | undefined {
  try {
    return work();
  } catch (error) {
    reporter(error, where);
    return undefined;
  }
}

/** The same object for callers who must go on: an operation that throws has nothing to answer. */
export function guarded<T extends object>(what: T, name: string): T {
  const get = (_: object, key: string) => {
    const does = what[key as keyof T];
    return typeof does === 'function'
      ? (...args: unknown[]) => guard(() => does.apply(what, args), `${name} ${key}`)
      : does;
  };
  return new Proxy({}, { get }) as T;
}
