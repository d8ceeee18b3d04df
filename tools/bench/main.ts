/** Measures the built game in Chromium against the limits that keep it quick: `npm run bench`. */
import { gzipSync } from 'node:zlib';
import type { CDPSession, Page } from 'playwright-core';
import { themes } from '../../script/common/themeModes.ts';
import { phone, startGame } from '../look/browser.ts';

/** What must not be exceeded: kilobytes as a host that compresses sends them, milliseconds, counts, and a share. */
const LIMITS = {
  requests: 20,
  start: 350,
  level: 60,
  home: 600,
  slowHome: 1500,
  slowStart: 3000,
  next: 100,
  draws: 5,
  switches: 10,
  waiting: 0.5,
  moving: 2,
  growth: 0.05,
};
/** A mobile network on a bad day: milliseconds to and fro, and bytes a second. */
const SLOW = { offline: false, latency: 150, downloadThroughput: 1.6e6 / 8, uploadThroughput: 0.75e6 / 8 };
const MEASURE_SECONDS = 4;
const SMALL = { width: 94, height: 167 };
/** Milliseconds without a request after which nothing more is on its way. */
const QUIET = 1500;

const results: boolean[] = [];

function tell(what: string, value: number, limit: number, unit = ''): void {
  const passed = value <= limit;
  results.push(passed);
  const number = (n: number) => (unit === '%' ? (n * 100).toFixed(1) : n.toFixed(unit === 'ms a frame' ? 2 : 0));
  console.log(`${passed ? 'ok    ' : 'FAILED'}  ${what}: ${number(value)} ${unit} (limit ${number(limit)})`);
}

/** Remembers what comes over the wire, with its size and the time at which it was there. */
function meter(page: Page) {
  const files: Promise<{ url: string; size: number; start: number; end: number }>[] = [];
  let last = performance.now();
  page.on('requestfinished', request => {
    // Music comes when all else is there, and nobody waits for it.
    if (request.url().endsWith('.mp3')) return;
    last = performance.now();
    const weigh = async () => {
      const response = await request.response();
      const body = await response!.body().catch(() => Buffer.alloc(0));
      const isText = /text|java|json|svg/.test(response!.headers()['content-type'] ?? '');
      const { startTime, responseEnd } = request.timing();
      const size = (isText ? gzipSync(body) : body).length / 1024;
      return { url: request.url(), size, start: startTime, end: startTime + responseEnd };
    };
    files.push(weigh());
  });
  return {
    async quiet(): Promise<void> {
      last = performance.now();
      while (performance.now() - last < QUIET) await page.waitForTimeout(100);
    },
    /** What came since the last call. */
    async taken() {
      const all = await Promise.all(files.splice(0));
      return { files: all, size: all.reduce((sum, file) => sum + file.size, 0) };
    },
  };
}

/** Counts in each frame what the graphics card is told, and the memory that it lends; runs before the game. */
const beforeGame = `{
  const card = WebGL2RenderingContext.prototype;
  const told = (names, note) => {
    for (const name of names) {
      const own = card[name];
      card[name] = function (...given) { note(given, this); return own.apply(this, given); };
    }
  };
  const sizes = new Map();
  window.card = { draws: 0, switches: 0, memory: () => [...sizes.values()].reduce((sum, size) => sum + size, 0) };
  let held;
  told(['drawArrays', 'drawElements', 'drawArraysInstanced', 'drawElementsInstanced'], () => window.card.draws++);
  told(['bindTexture'], ([, texture]) => { held = texture; window.card.switches++; });
  told(['texStorage2D'], ([, , , width, height]) => sizes.set(held, width * height * 4));
  told(['deleteTexture'], ([texture]) => sizes.delete(texture));
}`;

/** What the page itself does for the measurements; runs when the game is there. */
const inPage = `{
  window.bench = { frames: [] };
  const step = game.loop.step.bind(game.loop);
  const draw = game.stage.draw.bind(game.stage);
  let began = 0;
  game.loop.step = dt => { began = performance.now(); step(dt); };
  game.stage.draw = dt => {
    Object.assign(card, { draws: 0, switches: 0 });
    draw(dt);
    bench.frames.push({ script: performance.now() - began, draws: card.draws, switches: card.switches });
    bench.drawn?.();
  };
  bench.find = name => [...game.director.world.all()].find(n => n.name === name && n.isActiveInTree);
  bench.tap = name => bench.find(name).components.find(c => c.click).click();
  bench.level = () => bench.find('levelNode')?.children[0];
  /** Answers when another level than the present one has been drawn, with the milliseconds that it took. */
  bench.next = start => new Promise(done => {
    const [old, asked] = [bench.level(), performance.now()];
    bench.drawn = () => {
      const level = bench.level();
      if (!level || level === old) return;
      bench.drawn = undefined;
      done(performance.now() - asked);
    };
    start();
  });
  /** Opens the game on any level, without the half second that the jump waits. */
  bench.jump = level => bench.next(() => {
    toJump(level);
    for (let i = 0; i < 6; i++) step(0.1);
  });
  /** Loads, shows and leaves every level of the main line and of the theme modes, and answers how many there were. */
  bench.all = async () => {
    const { lvIndex } = fw.cls;
    const seen = new Set();
    // The game need not wait for the screen.
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => {
      game.loop.step(0.016);
      game.stage.draw(0.016);
      port2.postMessage('');
    };
    port2.postMessage('');
    for (let mode = 0; mode <= ${themes.length}; mode++) {
      lvIndex.currentGameIndex = mode;
      for (let level = 1; level <= lvIndex.maxLv; level++) {
        await bench.jump(level);
        seen.add(bench.level().name);
      }
    }
    port1.close();
    lvIndex.currentGameIndex = 0;
    return seen.size;
  };
}`;

/** What a frame costs; the slower half of the frames tells more about what else the machine does. */
async function measureFrames(page: Page): Promise<{ script: number; draws: number; switches: number }> {
  await page.evaluate('bench.frames = []');
  await page.waitForTimeout(MEASURE_SECONDS * 1000);
  const frames = await page.evaluate<{ script: number; draws: number; switches: number }[]>('bench.frames');
  const scripts = frames.map(frame => frame.script).sort((a, b) => a - b);
  const quick = scripts.slice(0, Math.ceil(scripts.length / 2));
  return {
    script: quick.reduce((sum, time) => sum + time, 0) / quick.length,
    draws: Math.max(...frames.map(frame => frame.draws)),
    switches: Math.max(...frames.map(frame => frame.switches)),
  };
}

async function tellFrames(page: Page, where: string): Promise<void> {
  const { script, draws, switches } = await measureFrames(page);
  tell(`${where}: script`, script, LIMITS.waiting, 'ms a frame');
  tell(`${where}: draws in a frame`, draws, LIMITS.draws);
  tell(`${where}: texture switches in a frame`, switches, LIMITS.switches);
}

/** Bytes of all that lives on the heap, without what the browser keeps for itself: compiled code, notes of each request. */
async function heap(session: CDPSession): Promise<number> {
  let text = '';
  const gather = ({ chunk }: { chunk: string }) => {
    text += chunk;
  };
  session.on('HeapProfiler.addHeapSnapshotChunk', gather);
  await session.send('HeapProfiler.collectGarbage');
  await session.send('HeapProfiler.takeHeapSnapshot', { reportProgress: false });
  session.off('HeapProfiler.addHeapSnapshotChunk', gather);
  const { snapshot, nodes, strings } = JSON.parse(text) as { snapshot: any; nodes: number[]; strings: string[] };
  const { node_fields: fields, node_types: types } = snapshot.meta;
  const [type, name, size] = ['type', 'name', 'self_size'].map(field => fields.indexOf(field));
  const code = types[type].indexOf('code');
  let sum = 0;
  for (let i = 0; i < nodes.length; i += fields.length)
    if (nodes[i + type] !== code && !strings[nodes[i + name]].startsWith('blink::')) sum += nodes[i + size];
  return sum;
}

const game = await startGame('build');

/** Opens the game for the first time, and tells when the home scene stood there and when all had come. */
async function firstVisit(network?: typeof SLOW) {
  const { page } = await game.open(undefined, phone(375, 667));
  const session = await page.context().newCDPSession(page);
  if (network) {
    await session.send('Network.enable');
    await session.send('Network.emulateNetworkConditions', network);
  }
  await page.addInitScript(beforeGame);
  const wire = meter(page);
  await page.goto(`${game.address}?dev`);
  const seen = await page.waitForFunction(
    `window.game?.director.sceneName === 'quimbel_start' && card.draws && performance.now()`,
    undefined,
    { polling: 'raf', timeout: 60_000 },
  );
  const home = (await seen.jsonValue()) as number;
  await wire.quiet();
  const { files, size } = await wire.taken();
  const began = await page.evaluate<number>('performance.timeOrigin');
  const last = (of: typeof files) => Math.max(...of.map(file => file.end)) - began;
  // What the next tap needs is asked for when the home scene has all that it shows.
  const next = files.find(file => file.url.includes('quimbel_game'))!;
  const needed = last(files.filter(file => file.start < next.start));
  return { page, session, wire, home, count: files.length, size, all: last(files), needed };
}

try {
  const visits: Awaited<ReturnType<typeof firstVisit>>[] = [];
  while (visits.length < 3) {
    const visit = await firstVisit(SLOW);
    visits.push(visit);
    // A page that goes on drawing would slow down the next one.
    await visit.page.context().close();
  }
  const [, slow] = visits.sort((a, b) => a.home - b.home);
  tell('home scene on a slow network', slow.home, LIMITS.slowHome, 'ms');
  tell('everything on a slow network', slow.all, LIMITS.slowStart, 'ms');
  const { page, session, wire, count, size, needed } = await firstVisit();
  tell('first screen and what the next tap needs', count, LIMITS.requests, 'requests');
  tell('the same over the wire', size, LIMITS.start, 'KB');
  tell('all that the first screen shows has come after', needed, LIMITS.home, 'ms');
  // Whoever comes back finds the home scene without the gift that covers it.
  await page.reload();
  await page.waitForFunction(`window.game?.director.sceneName === 'quimbel_start'`);
  await page.evaluate(inPage);
  await page.waitForFunction(`!!bench.find('startBtn')`);
  await page.waitForTimeout(1000);
  await tellFrames(page, 'home scene');
  await page.evaluate('bench.jump(1)');
  await wire.quiet();
  await wire.taken();
  const extra: number[] = [];
  for (let level = 2; level <= 30; level++) {
    await page.evaluate(`bench.jump(${level})`);
    extra.push((await wire.taken()).size);
  }
  tell('most that one more level brings', Math.max(...extra), LIMITS.level, 'KB');

  await page.evaluate('bench.jump(1)');
  // By then the next level has been fetched, and the buttons that help have begun to pulse.
  await page.waitForTimeout(6000);
  await tellFrames(page, 'a level that waits');
  await page.evaluate(`game.bus.emit('game_success1'); game.bus.emit('game_success2')`);
  await page.waitForFunction(`!!bench.find('nextBtnNode')`);
  tell(
    'next level after its preload',
    await page.evaluate(`bench.next(() => bench.tap('nextBtnNode'))`),
    LIMITS.next,
    'ms',
  );

  await page.evaluate(`{
    let time = 0;
    const step = game.loop.step;
    game.loop.step = dt => {
      time += dt;
      bench.level()?.children.forEach((piece, i) => { piece.x += Math.sin(time * 4 + i) * 3; piece.angle += dt * 20; });
      step(dt);
    };
  }`);
  tell('script while pieces move', (await measureFrames(page)).script, LIMITS.moving, 'ms a frame');

  // On a small screen all levels are loaded, shown and left in a fraction of the time.
  await page.setViewportSize(SMALL);
  // What is told to a console that someone watches is kept there, and takes a sixth of the time.
  await page.evaluate(`for (const kind of ['log', 'info', 'warn', 'error']) console[kind] = () => {}`);
  const sizes: number[] = [];
  const memory: number[] = [];
  let shown = 0;
  for (let round = 0; round < 2; round++) {
    shown = await page.evaluate('bench.all()');
    sizes.push(await heap(session));
    memory.push(await page.evaluate('card.memory()'));
  }
  tell('growth of the heap after all levels have come a second time', sizes[1] / sizes[0] - 1, LIMITS.growth, '%');
  tell('growth of what the graphics card holds', memory[1] / memory[0] - 1, LIMITS.growth, '%');
  console.log(
    `        ${shown} levels were shown; the heap holds ${(sizes[1] / 2 ** 20).toFixed(0)} MB, the card ${(memory[1] / 2 ** 20).toFixed(0)} MB`,
  );
} finally {
  await game.close();
}
const failed = results.filter(passed => !passed).length;
console.log(`${results.length - failed} passed, ${failed} failed`);
process.exit(failed ? 1 : 0);
