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
