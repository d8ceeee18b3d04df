/** Remembers the last lines of the console, for devices that show none. */

export interface LogEntry {
  kind: 'log' | 'warn' | 'error';
  text: string;
}

const KEPT = 200;
const LONGEST = 400;

function textOf(value: unknown): string {
  if (typeof value === 'string') return value;
  if (value instanceof Error) return value.stack ?? value.message;
  try {
    return JSON.stringify(value) ?? String(value);
  } catch {
    // Nodes and the like hold each other.
    return `[${value?.constructor?.name}]`;
  }
}

class LogColletor {
  readonly entries: LogEntry[] = [];
  private listens = false;

  start(): void {
    if (this.listens) return;
    this.listens = true;
    for (const kind of ['log', 'warn', 'error'] as const) {
      const tell = console[kind].bind(console);
      console[kind] = (...told: unknown[]) => {
        tell(...told);
        this.entries.push({ kind, text: told.map(textOf).join(' ').slice(0, LONGEST) });
        if (this.entries.length > KEPT) this.entries.shift();
      };
    }
  }
}

export const logColletor = new LogColletor();
