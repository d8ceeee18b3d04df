/** Values that anyone may watch: each entry tells its listeners after every change. */

export class Entry<T> {
  private listeners: { heard: (value: T) => void; owner?: unknown }[] = [];

  constructor(private held: T) {}

  get value(): T {
    return this.held;
  }

  set value(value: T) {
    if (value === this.held) return;
    this.held = value;
    for (const { heard, owner } of [...this.listeners]) heard.call(owner, value);
  }

  on(heard: (value: T) => void, owner?: unknown): void {
    this.listeners.push({ heard, owner });
  }

  off(heard: (value: T) => void): void {
    this.listeners = this.listeners.filter(l => l.heard !== heard);
  }
}

/** The entries of this game. */
export const entries = () => ({
  // What the login answered.
  bms_token: new Entry<string | undefined>(undefined),
  bms_isNew: new Entry<boolean | undefined>(undefined),
  sys_openId: new Entry<string | undefined>(undefined),
  sys_user_id: new Entry<string | undefined>(undefined),

  bms_ipShield: new Entry<boolean | undefined>(undefined),
  /** Today's sign-in waits to be claimed. */
  canSignIn: new Entry(false),
});

export type BlackBoard = ReturnType<typeof entries>;
