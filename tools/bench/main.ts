/** Measures the built game in Chromium against the limits that keep it quick: `npm run bench`. */
import { readdirSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import type { CDPSession, Page } from 'playwright-core';
import { phone, startGame } from '../look/browser.ts';

/** Kilobytes as a host that compresses sends them, milliseconds, and a share. */
const LIMITS = { home: 600, level: 60, next: 100, waiting: 0.5, moving: 2, growth: 0.05 };
const MEASURE_SECONDS = 4;

const results: boolean[] = [];

function tell(what: string, value: number, limit: number, unit: string): void {
  const passed = value <= limit;
  results.push(passed);
  const number = (n: number) => (unit === '%' ? (n * 100).toFixed(1) : n.toFixed(unit === 'KB' ? 0 : 2));
  console.log(`${passed ? 'ok    ' : 'FAILED'}  ${what}: ${number(value)} ${unit} (limit ${number(limit)} ${unit})`);
}

/** Counts what comes over the wire. */
function meter(page: Page) {
  const loads: Promise<number>[] = [];
  page.on('response', response =>
    loads.push(
      response.body().then(
        body =>
          /text|java|json|svg/.test(response.headers()['content-type'] ?? '') ? gzipSync(body).length : body.length,
        () => 0,
      ),
    ),
  );
  return async () => (await Promise.all(loads.splice(0))).reduce((sum, bytes) => sum + bytes, 0) / 1024;
}

/** Milliseconds of script in a frame; the slower half of the frames tells more about what else the machine does. */
async function scriptPerFrame(page: Page): Promise<number> {
  await page.evaluate('bench.times = []');
  await page.waitForTimeout(MEASURE_SECONDS * 1000);
  const times = (await page.evaluate<number[]>('bench.times')).sort((a, b) => a - b);
  const quick = times.slice(0, Math.ceil(times.length / 2));
  return quick.reduce((sum, time) => sum + time, 0) / quick.length;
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

/** What the page itself does for the measurements; runs inside the browser. */
const inPage = `
  window.bench = { times: [] };
  const step = game.loop.step.bind(game.loop);
  const draw = game.stage.draw.bind(game.stage);
  let began = 0;
  game.loop.step = dt => { began = performance.now(); step(dt); };
  game.stage.draw = dt => { draw(dt); bench.times.push(performance.now() - began); bench.drawn?.(); };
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
`;

const count = readdirSync('dist/resources/kwibo_vut/prefab/level').length;
const game = await startGame('build');
try {
  const { page } = await game.open(undefined, phone(390, 844));
  const arrived = meter(page);
  await page.goto(`${game.address}?dev`);
  await page.waitForFunction(`window.game?.director.sceneName === 'quimbel_start'`);
  await page.waitForLoadState('networkidle');
  tell('home scene over the wire', await arrived(), LIMITS.home, 'KB');

  const session = await page.context().newCDPSession(page);
  await page.evaluate(inPage);
  await page.evaluate(`bench.tap('m_imgEgg1')`);
  await page.waitForFunction(`!!bench.find('startBtn')`);
  await page.evaluate('bench.jump(1)');
  await page.waitForLoadState('networkidle');
  await arrived();
  const extra: number[] = [];
  for (let level = 2; level <= Math.min(30, count); level++) {
    await page.evaluate(`bench.jump(${level})`);
    extra.push(await arrived());
  }
  tell('most that one more level brings', Math.max(...extra), LIMITS.level, 'KB');

  await page.evaluate('bench.jump(1)');
  // By then the next level has been fetched, and the buttons that help have begun to pulse.
  await page.waitForTimeout(6000);
  tell('script while a level waits', await scriptPerFrame(page), LIMITS.waiting, 'ms a frame');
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
  tell('script while pieces move', await scriptPerFrame(page), LIMITS.moving, 'ms a frame');

  const sizes: number[] = [];
  for (let round = 0; round < 2; round++) {
    for (let level = 1; level <= count; level++) await page.evaluate(`bench.jump(${level})`);
    sizes.push(await heap(session));
  }
  tell('growth of the heap after all levels have come a second time', sizes[1] / sizes[0] - 1, LIMITS.growth, '%');
} finally {
  await game.close();
}
const failed = results.filter(passed => !passed).length;
console.log(`${results.length - failed} passed, ${failed} failed`);
process.exit(failed ? 1 : 0);
