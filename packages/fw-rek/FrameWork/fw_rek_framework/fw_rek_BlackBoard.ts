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

/** Its entries are given by the start-up. */
export class BlackBoard {
  declare bms_token: Entry<string | undefined>;
  declare bms_isNew: Entry<boolean | undefined>;
  declare sys_openId: Entry<string | undefined>;
  declare sys_user_id: Entry<string | undefined>;
  declare bms_ipShield: Entry<boolean | undefined>;
  declare canSignIn: Entry<boolean>;
}
