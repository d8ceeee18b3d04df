/** Measures the built game in Chromium against the limits that keep it quick: `npm run bench`. */
import { readdirSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import type { CDPSession, Page } from 'playwright-core';
import { phone, startGame } from '../look/browser.ts';

/** Kilobytes as a host that compresses sends them, milliseconds, and a share. */
const LIMITS = { home: 600, level: 60, next: 100, waiting: 0.5, moving: 2, growth: 0.05 };
const LEVELS = 'dist/resources/kwibo_vut/prefab/level';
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

/** Milliseconds of script for each frame that the game takes. */
async function scriptPerFrame(page: Page, session: CDPSession): Promise<number> {
  const read = async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    return metrics.find(m => m.name === 'ScriptDuration')!.value;
  };
  const frames = () => page.evaluate<number>('bench.frames');
  const [script, from] = [await read(), await frames()];
  await page.waitForTimeout(MEASURE_SECONDS * 1000);
  return (((await read()) - script) / ((await frames()) - from)) * 1000;
}

/** Bytes of all that lives on the heap, without the code that the browser goes on compiling. */
async function heap(session: CDPSession): Promise<number> {
  let text = '';
  const gather = ({ chunk }: { chunk: string }) => {
    text += chunk;
  };
  session.on('HeapProfiler.addHeapSnapshotChunk', gather);
  await session.send('HeapProfiler.collectGarbage');
  await session.send('HeapProfiler.takeHeapSnapshot', { reportProgress: false });
  session.off('HeapProfiler.addHeapSnapshotChunk', gather);
  const { snapshot, nodes } = JSON.parse(text) as { snapshot: any; nodes: number[] };
  const { node_fields: fields, node_types: types } = snapshot.meta;
  const [type, size] = [fields.indexOf('type'), fields.indexOf('self_size')];
  const code = types[type].indexOf('code');
  let sum = 0;
  for (let i = 0; i < nodes.length; i += fields.length) if (nodes[i + type] !== code) sum += nodes[i + size];
  return sum;
}

/** What the page itself does for the measurements; runs inside the browser. */
const inPage = `
  window.bench = { frames: 0 };
  const step = game.loop.step.bind(game.loop);
  game.loop.step = dt => { bench.frames++; step(dt); };
  const draw = game.stage.draw.bind(game.stage);
  game.stage.draw = dt => { draw(dt); bench.drawn?.(); };
  bench.show = level => new Promise((done, fail) => {
    const path = 'kwibo_vut/prefab/level/kwibo_vut_level' + level;
    const asked = performance.now();
    game.resources.load(path, (error, template) => {
      if (error) return fail(error);
      bench.level?.destroy();
      bench.level = game.instantiate(template, path);
      bench.level.position = game.director.world.ownBox.center;
      game.director.world.add(bench.level);
      bench.drawn = () => {
        bench.drawn = undefined;
        done(performance.now() - asked);
      };
    });
  });
`;

const levels = readdirSync(LEVELS)
  .map(file => Number(/(\d+)\.json$/.exec(file)?.[1]))
  .sort((a, b) => a - b);
const game = await startGame('build');
try {
  const { page } = await game.open(undefined, phone(390, 844));
  const arrived = meter(page);
  await page.goto(`${game.address}?dev`);
  await page.waitForFunction(`window.game?.director.scene && game.director.sceneName !== 'quimbel_splash'`);
  await page.waitForLoadState('networkidle');
  tell('first screen over the wire', await arrived(), LIMITS.home, 'KB');

  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable');
  await page.evaluate(inPage);
  const extra: number[] = [];
  for (const level of levels.slice(0, 30)) {
    await page.evaluate(`bench.show(${level})`);
    extra.push(await arrived());
  }
  tell('most for one of the first levels', Math.max(...extra), LIMITS.level, 'KB');
  tell('next level after its preload', await page.evaluate(`bench.show(${levels[0]})`), LIMITS.next, 'ms');

  tell('script while a level waits', await scriptPerFrame(page, session), LIMITS.waiting, 'ms a frame');
  await page.evaluate(`{
    let time = 0;
    const step = game.loop.step;
    game.loop.step = dt => {
      time += dt;
      bench.level.children.forEach((piece, i) => { piece.x += Math.sin(time * 4 + i) * 3; piece.rotation += dt * 20; });
      step(dt);
    };
  }`);
  tell('script while pieces move', await scriptPerFrame(page, session), LIMITS.moving, 'ms a frame');

  const sizes: number[] = [];
  for (let round = 0; round < 2; round++) {
    for (const level of levels) await page.evaluate(`bench.show(${level})`);
    sizes.push(await heap(session));
  }
  tell(
    'growth of the heap from the first to the second time through all levels',
    sizes[1] / sizes[0] - 1,
    LIMITS.growth,
    '%',
  );
} finally {
  await game.close();
}
const failed = results.filter(passed => !passed).length;
console.log(`${results.length - failed} passed, ${failed} failed`);
process.exit(failed ? 1 : 0);
