/** What the browser layer reckons by itself: the pace of frames, poses from sensor readings, storage, requests. */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { describe, expect, test, vi } from 'vitest';
import type { Pose } from '../engine/index.ts';
import { boxes, mix } from '../engine/web/boxes.ts';
import { Pace } from '../engine/web/clock.ts';
import type { Cut, Painter, Sheet } from '../engine/web/painter.ts';
import { pictures } from '../engine/web/pictures.ts';
import { type Direction, poseSense, type Reading, skyOf } from '../engine/web/poses.ts';
import { fetched, imported, newPage, patiently, request } from '../engine/web/request.ts';
import { Shared, sheets } from '../engine/web/sheets.ts';
import { browserStore } from '../engine/web/store.ts';
import { drawn } from '../engine/web/svg.ts';
import { wantsOf } from '../engine/web/wants.ts';

describe('pace', () => {
  /** Steps of a game on a screen that shows so many frames a second, after it has run for a while. */
  function steps(hertz: number, tremble = 0) {
    const pace = new Pace();
    const taken: number[] = [];
    for (let i = 0; i < hertz * 20; i++) {
      const dt = pace.next((i * 1000) / hertz + (i % 2 ? tremble : -tremble));
      if (i >= hertz * 10) taken.push(dt);
    }
    const played = taken.filter(Boolean);
    return { perSecond: played.length / 10, time: played.reduce((sum, dt) => sum + dt, 0) / 10 };
  }

  test.each([
    [60, 60],
    [59.94, 59.94],
    [60.6, 60.6],
    [30, 30],
    [75, 60],
    [90, 60],
    [120, 60],
    [144, 60],
  ])('a %d Hz screen gets %d updates a second, and time runs true', (hertz, updates) => {
    const { perSecond, time } = steps(hertz);
    expect(perSecond).toBeCloseTo(updates, 0);
    expect(time).toBeCloseTo(1, 1);
  });

  test('trembling frames of a 60 Hz screen are all taken', () => {
    expect(steps(60, 2).perSecond).toBe(60);
  });

  test('a slow frame is made up for, a pause is not', () => {
    const pace = new Pace();
    pace.next(0);
    expect(pace.next(700)).toBeCloseTo(0.7);
    expect(pace.next(60_000)).toBeCloseTo(0.017);
    expect(pace.next(60_016)).toBeCloseTo(0.016);
  });
});

describe('poses', () => {
  const rate = 60;
  const still: Direction = [0, 0, 0];

  /** Longest time without a break for which the pose is told, in seconds. */
  function longest(pose: Pose, seconds: number, at: (time: number) => Partial<Reading>): number {
    const sense = poseSense(pose);
    let best = 0;
    let since: number | undefined;
    for (let time = 0; time < seconds; time += 1 / rate) {
      const held = sense({ time, up: [0, 0.7, 0.7], push: still, ...at(time) });
      if (held) since ??= time;
      else since = undefined;
      if (since !== undefined) best = Math.max(best, time - since + 1 / rate);
    }
    return best;
  }

  const hands: [Pose, string, number, number][] = [
    ['HANDSTAND', 'upside down', -90, 0],
    ['ADOWN', 'face down', 180, 0],
    ['FRONT', 'flat on a table', 0, 0],
    ['SIDE_LIE_TOWARD_RIGHT', 'on its right side', 0, 90],
  ];

  test.each(hands)('%s is told while the phone is held %s, also by a trembling hand', (pose, _how, beta, gamma) => {
    const tremble = (time: number) => skyOf(beta + 12 * Math.sin(time * 31), gamma - 10 * Math.cos(time * 23));
    expect(longest(pose, 2, time => ({ up: tremble(time) }))).toBeCloseTo(2, 1);
    for (const [other, , b, g] of hands)
      if (other !== pose)
        expect(
          longest(other, 1, () => ({ up: skyOf(beta, gamma) })),
          `${other} ${b} ${g}`,
        ).toBe(0);
    // As it is held to read and play.
    for (const tilt of [40, 60, 90]) expect(longest(pose, 1, () => ({ up: skyOf(tilt, 5) }))).toBe(0);
  });

  const swing = (hertz: number, strength: number) => (time: number) => ({
    push: [strength * Math.sin(2 * Math.PI * hertz * time), 0, 2] as Direction,
  });

  test.each([3, 4.5, 6])('shaking at %d Hz is told without a break', hertz => {
    expect(longest('SHAKE', 2, swing(hertz, 22))).toBeGreaterThan(1.5);
  });

  test('one jolt never lasts as long as a shake must', () => {
    const jolt = (length: number) => (time: number) => {
      const t = time - 0.5;
      const ringing = t < 0 ? 0 : 45 * Math.exp((-t * 6) / length) * Math.sin((t * 2 * Math.PI) / length);
      return { push: [0, ringing, 0] as Direction };
    };
    for (const length of [0.05, 0.08, 0.12, 0.2]) expect(longest('SHAKE', 2, jolt(length))).toBeLessThan(0.2);
    expect(longest('SHAKE', 2, swing(1, 6))).toBe(0);
  });

  test('a throw is told for about 0.3 s', () => {
    const thrown = longest('THROW', 2, time => ({ push: time > 0.5 && time < 0.6 ? [0, 20, 8] : still }));
    expect(thrown).toBeGreaterThan(0.28);
    expect(thrown).toBeLessThan(0.45);
    expect(longest('THROW', 1, swing(2, 8))).toBe(0);
  });
});

describe('storage', () => {
  class Kept implements Storage {
    [name: string]: any;
    texts = new Map<string, string>();
    room = Number.POSITIVE_INFINITY;
    get length() {
      return this.texts.size;
    }
    key = (i: number) => [...this.texts.keys()][i] ?? null;
    getItem = (key: string) => this.texts.get(key) ?? null;
    removeItem = (key: string) => void this.texts.delete(key);
    clear = () => this.texts.clear();
    setItem = (key: string, text: string) => {
      if (text.length > this.room) throw new DOMException('full', 'QuotaExceededError');
      this.texts.set(key, text);
    };
  }

  test('tabs see each other, and "clear" leaves what others have stored', () => {
    const kept = new Kept();
    kept.setItem('other', 'theirs');
    const [one, two] = [browserStore(() => kept), browserStore(() => kept)];
    one.write('keys', '3');
    two.write('level', '7');
    expect([two.read('keys'), one.read('level'), one.read('other')]).toEqual(['3', '7', null]);
    one.clear();
    expect([two.read('keys'), kept.getItem('other')]).toEqual([null, 'theirs']);
  });

  test('what finds no room is kept for this run; a blocked storage does not stop the game', () => {
    const kept = new Kept();
    const store = browserStore(() => kept);
    store.write('keys', '3');
    kept.room = 0;
    store.write('keys', '4');
    expect(store.read('keys')).toBe('4');
    kept.room = 10;
    store.write('level', '7');
    expect(['keys', 'level'].map(browserStore(() => kept).read)).toEqual(['4', '7']);

    const { getItem } = kept;
    kept.getItem = () => {
      throw new DOMException('denied', 'SecurityError');
    };
    expect(['keys', 'level', 'other'].map(store.read)).toEqual(['4', '7', null]);
    kept.getItem = getItem;

    const blocked = browserStore(() => {
      throw new DOMException('denied', 'SecurityError');
    });
    blocked.write('keys', '1');
    expect(blocked.read('keys')).toBe('1');
  });
});

test('requests send their parameters, and every failure answers with nothing', async () => {
  const server = createServer((question, reply) => {
    let body = '';
    question.on('data', part => {
      body += part;
    });
    question.on('end', () => {
      const { pathname, search } = new URL(question.url!, 'http://game');
      if (pathname === '/page') reply.end('<html></html>');
      else if (pathname === '/broken') reply.writeHead(500).end('{"a":1}');
      else reply.end(JSON.stringify([question.method, search, body, question.headers['content-type'] ?? '']));
    });
  });
  await new Promise<void>(done => server.listen(0, done));
  const base = `http://localhost:${(server.address() as AddressInfo).port}`;
  const ask = (url: string, method: 'GET' | 'POST' = 'GET') =>
    new Promise(answer => request({ url, method, params: { app: '大脑 & co', n: 2 } }, answer));
  try {
    const query = 'app=%E5%A4%A7%E8%84%91+%26+co&n=2';
    expect(await ask(`${base}/a?x=1`)).toEqual(['GET', `?x=1&${query}`, '', '']);
    expect(await ask(`${base}/a`, 'POST')).toEqual([
      'POST',
      '',
      query,
      expect.stringContaining('x-www-form-urlencoded'),
    ]);
    for (const bad of [`${base}/page`, `${base}/broken`, '/without/server', 'http://localhost:1/', 'http://'])
      expect(await ask(bad), bad).toBeUndefined();
  } finally {
    server.close();
  }
});

test('what got lost on the way is asked for again, but not for ever', async () => {
  let asked = 0;
  const lost = (times: number) => async () => {
    if (++asked <= times) throw new Error(`lost ${asked}`);
    return 'there';
  };
  expect(await patiently(lost(2), [0, 0])).toBe('there');
  asked = 0;
  await expect(patiently(lost(9), [0, 0])).rejects.toThrow('lost 3');
});

test('a page that a proxy keeps for longer than the host keeps its files is found under a new name', async () => {
  vi.stubGlobal('location', { href: 'http://game/?dev=1' });
  vi.stubGlobal('document', { title: 'Game', querySelector: () => ({ textContent: 'old start' }) });
  const kept = (address: string) => address === location.href;
  vi.stubGlobal('fetch', async (address: string) => {
    return new Response(`<title>Game</title>${kept(address) ? 'old' : 'new'} start`);
  });
  try {
    expect(await newPage()).toMatch(/^http:\/\/game\/\?dev=1&now=\d+$/);
  } finally {
    vi.unstubAllGlobals();
  }
});

test('code that a browser never asks for again comes with a new page, once the host answers', async () => {
  vi.useFakeTimers();
  vi.stubGlobal('location', { href: 'http://game/' });
  vi.stubGlobal('document', { title: 'Game', querySelector: () => ({ textContent: 'start' }) });
  const pages = ['please log in'];
  vi.stubGlobal('fetch', async () => new Response(pages.shift() ?? '<title>Game</title>start'));
  try {
    const load = vi.fn(async () => ({}));
    load.mockRejectedValue(new TypeError('lost'));
    const code = expect(imported(load)).rejects.toThrow('lost');
    await vi.runAllTimersAsync();
    await code;
    expect([await newPage(), await newPage()]).toEqual([undefined, 'http://game/']);
    load.mockResolvedValue({});
    expect(await newPage()).toBeUndefined();
  } finally {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  }
});

test('a file that breaks off or falls silent is asked for again, and one that comes slowly is waited for', async () => {
  vi.useFakeTimers();
  let asked = 0;
  vi.stubGlobal('fetch', async (_path: string, { signal }: { signal: AbortSignal }) => {
    const way = ['breaks off', 'falls silent', 'comes slowly'][asked++];
    const start = async (file: ReadableStreamDefaultController) => {
      signal.addEventListener('abort', () => file.error(signal.reason));
      for (const letter of 'slowly') {
        file.enqueue(new TextEncoder().encode(letter));
        if (way === 'breaks off') return file.error(new TypeError('the network is gone'));
        if (way === 'falls silent') return;
        await new Promise(done => setTimeout(done, 8000));
      }
      file.close();
    };
    return new Response(new ReadableStream({ start: file => void start(file) }));
  });
  try {
    const text = fetched('file').then(file => file.text());
    await vi.advanceTimersByTimeAsync(70_000);
    expect(await text).toBe('slowly');
    expect(asked).toBe(3);
  } finally {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  }
});

test('a picture that gets lost is asked for until it is shown; one that does not exist is asked for once', async () => {
  vi.useFakeTimers();
  const asked = { fish: 0, none: 0 };
  vi.stubGlobal('fetch', async (path: string) => {
    const key = path.includes('fish') ? 'fish' : 'none';
    asked[key]++;
    if (key === 'none') return new Response('', { status: 404 });
    if (asked.fish < 9) throw new TypeError('the network is gone');
    if (asked.fish < 10) return new Response('', { status: 429 });
    return new Response('<svg width="10" height="10"></svg>');
  });
  vi.stubGlobal(
    'Image',
    class {
      onload = () => {};
      set src(_: string) {
        setTimeout(() => this.onload());
      }
    },
  );
  const pen = { drawImage() {}, canvas: { width: 10, height: 10 } };
  vi.stubGlobal('document', { createElement: () => ({ getContext: () => pen }) });
  const sheet = () => ({ put() {}, clear() {} }) as unknown as Sheet;
  sheets.painter = { sheet, canvas: { width: 100, height: 100 } } as unknown as Painter;
  const shown: string[] = [];
  const show = (key: string) => {
    if (
      pictures.take(
        key,
        () => 1,
        () => show(key),
      ).drawing
    )
      shown.push(key);
  };
  try {
    show('fish');
    show('none');
    await vi.advanceTimersByTimeAsync(120_000);
    expect(shown).toEqual(['fish']);
    expect(asked).toEqual({ fish: 10, none: 1 });
  } finally {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  }
});

test('small pictures asked for at the same moment share an image; a broken one keeps no other away', async () => {
  const images: string[] = [];
  vi.stubGlobal(
    'Image',
    class {
      onload = () => {};
      onerror = () => {};
      set src(address: string) {
        const svg = decodeURIComponent(address);
        images.push(svg);
        setTimeout(() => (svg.includes('broken') ? this.onerror() : this.onload()));
      }
    },
  );
  const svg = (name: string) => `<svg width="10" height="10"><path id="a" class="${name}"/><use href="#a"/></svg>`;
  const ask = (...names: string[]) => Promise.allSettled(names.map(name => drawn(svg(name), 20, 20)));
  try {
    await ask('one', 'two');
    expect(images).toHaveLength(1);
    expect(images[0].match(/ id="[^"]+"|href="[^"]+"/g)).toEqual([
      ' id="0-a"',
      'href="#0-a"',
      ' id="1-a"',
      'href="#1-a"',
    ]);
    expect((await ask('one', 'broken', 'two')).map(({ status }) => status)).toEqual([
      'fulfilled',
      'rejected',
      'fulfilled',
    ]);
  } finally {
    vi.unstubAllGlobals();
  }
});

test('however small the game is drawn, nothing shines through a box: its soft edge is not stretched with its middle', () => {
  const pen = new Proxy({}, { get: () => () => {}, set: () => true });
  vi.stubGlobal('document', { createElement: () => ({ getContext: () => pen }) });
  const add = vi.spyOn(sheets, 'add').mockReturnValue({} as Cut);
  // The first dot is soft; from the middle of the second on nothing of it is mixed in.
  for (const dots of [0.3, 0.42, 0.49, 1])
    expect(boxes.take({ fill: '#ffffff', radius: 0 }, dots).border * dots).toBeGreaterThanOrEqual(1.5);
  boxes.forget();
  add.mockRestore();
  vi.unstubAllGlobals();
});

test('a colour between two others is as clear as they are', () => {
  expect(mix('#000000', '#c8640000', 0.5)).toBe('rgb(100 50 0 / 0.5)');
  expect(mix('#ffffff80', '#ffffff80', 0.3)).toBe(`rgb(255 255 255 / ${128 / 255})`);
});

test('drawings never lie on one another, and the room of those that leave is used again', () => {
  const page = new Shared({} as Sheet);
  const lying: { x: number; y: number; width: number; height: number }[] = [];
  let seed = 1;
  const random = (limit: number) => {
    seed = (seed * 16807) % 2147483647;
    return seed % limit;
  };
  let refused = 0;
  for (let i = 0; i < 4000; i++) {
    const [width, height] = [8 + random(300), 8 + random(300)];
    const place = page.place(width, height);
    if (place) {
      const box = { ...place, width, height };
      expect(box.x + width <= 2048 && box.y + height <= 2048).toBe(true);
      const apart = (o: typeof box) =>
        o.x + o.width <= box.x || box.x + width <= o.x || o.y + o.height <= box.y || box.y + height <= o.y;
      expect(lying.every(apart)).toBe(true);
      lying.push(box);
    } else refused++;
    // About half of the sheet is in use.
    while (lying.reduce((sum, o) => sum + o.width * o.height, 0) > 2 ** 21)
      page.leave(lying.splice(random(lying.length), 1)[0]);
  }
  expect(refused).toBeLessThan(800);
  for (const box of lying) page.leave(box);
  expect(page.isEmpty).toBe(true);
});

test('a template brings the pictures, letters and components of the pieces that it uses', () => {
  const pieces = { counter: { size: 90, nodes: [{ pic: 'box', size: 40 }, { text: '确定' }], with: { Counter: {} } } };
  const wants = wantsOf(
    {
      component: 'Riddle',
      nodes: [
        { pic: 'noto:egg', size: [130, 80] },
        { use: 'counter' },
        { pic: 'noto:egg', size: 200 },
        { pic: 'later', hidden: true, with: { Surprise: {} } },
      ],
      fields: { pics: ['lamp-on', 'lamp-off'] },
    },
    pieces,
  );
  expect([...wants.components]).toEqual(['Riddle', 'Counter', 'Surprise']);
  expect(Object.fromEntries(wants.pictures)).toEqual({ 'noto:egg': 200, box: 40, 'lamp-on': 200, 'lamp-off': 200 });
  expect([...wants.letters]).toEqual(expect.arrayContaining(['确', '定']));
});

/** A browser that takes letters for ready although a part of the font got lost. */
function loseLetters(load: (lost: Set<object>) => void) {
  const lost = new Set<object>([{ status: 'error', unicodeRange: 'U+4E00-4E05, U+725B' }]);
  const renewed = vi.fn();
  vi.stubGlobal('document', {
    fonts: Object.assign(lost, { check: () => true, load: async () => load(lost) }),
    querySelectorAll: () => [{ textContent: '@font-face', append: renewed }],
    createElement: () => ({ getContext: () => undefined }),
  });
  vi.stubGlobal('location', { href: 'http://game/' });
  return renewed;
}

test('letters that got lost are asked for also where the browser takes them for ready, and only while the host answers', async () => {
  const load = vi.fn(lost => lost.clear());
  const renewed = loseLetters(load);
  const host = vi.fn(async () => new Response());
  vi.stubGlobal('fetch', host.mockRejectedValueOnce(new TypeError('the network is gone')));
  try {
    const { lettersReady } = await import('../engine/web/texts.ts');
    expect(lettersReady('马')).toBe(true);
    const ready = lettersReady('牛马');
    await vi.waitFor(() => expect(host).toHaveBeenCalledOnce());
    expect(renewed).not.toHaveBeenCalled();
    await ready;
    expect(renewed).toHaveBeenCalledOnce();
    expect(load).toHaveBeenCalledOnce();
  } finally {
    vi.unstubAllGlobals();
  }
});

test('nobody waits for letters that never come though the host is there; without a network they are awaited', async () => {
  vi.useFakeTimers();
  loseLetters(() => {});
  const host = vi.fn(async () => new Response());
  vi.stubGlobal('fetch', host.mockRejectedValueOnce(new TypeError('the network is gone')));
  try {
    const { lettersReady } = await import('../engine/web/texts.ts');
    for (let i = 0; i < 2; i++) {
      const ready = lettersReady('牛');
      expect(ready).not.toBe(true);
      await vi.runAllTimersAsync();
      await ready;
    }
    expect(lettersReady('牛')).toBe(true);
  } finally {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  }
});
