/** A finger on the built game: it touches things by their names, and does the gestures by which a template is solved. */
import type { CDPSession, Page } from 'playwright-core';

/** A button that has just come up may still be on its way. Seconds. */
export const ARRIVAL = 0.7;
/** Seconds that one drag takes, and those between two of its moves. */
const DRAG = 0.23;
const MOVE = 0.016;

type Place = [x: number, y: number];

/** Runs inside the page: what stands there under a name, and where a finger would have to touch it. */
export const inPage = `
  window.seen = (...names) =>
    [...game.director.world.all()].findLast(n => names.includes(n.name) && n.isActiveInTree && n.opacity > 200);
  window.toScreen = ({ x, y }) => {
    const { width, height } = document.querySelector('canvas').getBoundingClientRect();
    return [(x / game.view.width) * width, (1 - y / game.view.height) * height];
  };
  window.placeOf = name => toScreen(seen(name).worldBox().center);
  window.level = () => [...game.director.world.all()].find(n => /^kwibo_vut_level[0-9]+$/.test(n.name));
  /** "name", "name+30,-20" or "100,200" from the middle of the level. */
  window.placeIn = text => {
    const [x, y] = text.replace(/^[^+]*[+]/, '').split(',').map(Number);
    if (/^-?[0-9]/.test(text)) return toScreen(level().pointToWorld({ x, y }));
    const { center } = level().find(text.replace(/[+].*/, '')).worldBox();
    return toScreen(text.includes('+') ? { x: center.x + x, y: center.y + y } : center);
  };
`;

/** By the clock of the game, which is late on a busy machine; gives what it shows in the end. */
export const wait = (page: Page, seconds: number) =>
  page.evaluate<number>(`new Promise(done => {
    const end = game.loop.time + ${seconds};
    const look = () => (game.loop.time >= end ? done(game.loop.time) : setTimeout(look, 4));
    look();
  })`);

export async function stands(page: Page, ...names: string[]): Promise<void> {
  await page.waitForFunction(`!!seen(...${JSON.stringify(names)})`).catch(() => {
    throw new Error(`"${names}" does not come`);
  });
}

export async function tap(page: Page, name: string): Promise<void> {
  await stands(page, name);
  await wait(page, ARRIVAL);
  const [x, y] = await page.evaluate<Place>(`placeOf('${name}')`);
  await page.touchscreen.tap(x, y);
}

export class Hand {
  private readonly fingers = new Map<string, Place>();

  private constructor(
    private readonly page: Page,
    private readonly screen: CDPSession,
  ) {}

  static async on(page: Page): Promise<Hand> {
    return new Hand(page, await page.context().newCDPSession(page));
  }

  async do(line: string): Promise<void> {
    const [verb, what, how, where] = line.split(' ');
    const gesture = this.gestures[verb];
    if (!gesture) throw new Error(`no finger can do "${line}" here`);
    await gesture(what, how, where);
  }

  private readonly gestures: Record<string, (what: string, how: string, where: string) => Promise<void>> = {
    tap: async (what, times = '1') => {
      for (let i = 0; i < +times; i++) {
        await this.press('tap', await this.place(what));
        await wait(this.page, 0.05);
        await this.lift('tap');
        await wait(this.page, 0.05);
      }
    },
    drag: async (what, how, where) => {
      await this.press('drag', await this.place(what));
      await this.glide('drag', how, where);
      await this.lift('drag');
      await wait(this.page, 0.15);
    },
    hold: async what => this.press(what, await this.place(what)),
    move: (finger, how, where) => this.glide(finger, how, where),
    lift: async finger => {
      for (const name of finger ? [finger] : [...this.fingers.keys()]) await this.lift(name);
    },
    enter: async digits => {
      for (const digit of digits) await this.do(`tap numBtn${digit}`);
    },
    wait: async seconds => void (await wait(this.page, +seconds)),
  };

  private place(text: string): Promise<Place> {
    return this.page.evaluate<Place>(`placeIn('${text}')`);
  }

  private async glide(finger: string, how: string, where: string): Promise<void> {
    const [x, y] = this.fingers.get(finger)!;
    if (how === 'to') return this.slide(finger, await this.place(where));
    const [from, to] = [await this.place('0,0'), await this.place(where)];
    return this.slide(finger, [x + to[0] - from[0], y + to[1] - from[1]]);
  }

  private async slide(finger: string, to: Place): Promise<void> {
    const from = this.fingers.get(finger)!;
    const { width, height } = this.page.viewportSize()!;
    const within = (value: number, size: number) => Math.max(1, Math.min(size - 1, value));
    const begin = await wait(this.page, 0);
    for (let part = 0; part < 1; ) {
      part = Math.min(1, ((await wait(this.page, MOVE)) - begin) / DRAG);
      const [x, y] = [0, 1].map(axis => from[axis] + (to[axis] - from[axis]) * part);
      this.fingers.set(finger, [within(x, width), within(y, height)]);
      await this.tell('touchMove');
    }
  }

  private async press(finger: string, at: Place): Promise<void> {
    this.fingers.set(finger, at);
    await this.tell('touchStart');
  }

  private async lift(finger: string): Promise<void> {
    this.fingers.delete(finger);
    await this.tell('touchEnd');
  }

  private async tell(type: 'touchStart' | 'touchMove' | 'touchEnd'): Promise<void> {
    const touchPoints = [...this.fingers.values()].map(([x, y], id) => ({ x, y, id }));
    await this.screen.send('Input.dispatchTouchEvent', { type, touchPoints });
  }
}
