import { gzipSync } from 'node:zlib';
import { phone, startGame } from '../look/browser.ts';
const slow = process.argv.includes('slow');
const verbose = process.argv.includes('-v');
const game = await startGame('build');
const returning = process.argv.includes('back');
async function once(throttle: boolean) {
  const { page, faults } = await game.open(undefined, phone(375, 667));
  const session = await page.context().newCDPSession(page);
  if (throttle) {
    await session.send('Network.enable');
    await session.send('Network.emulateNetworkConditions', { offline: false, latency: 150, downloadThroughput: 1.6e6 / 8, uploadThroughput: 750e3 / 8 });
  }
  await page.addInitScript(`
    ${returning ? `localStorage.setItem('pertolo:lsd_firstTimeToPlay','false');` : ''}
    window.gl = { draws: 0, binds: 0, frames: [] };
    for (const k of ['drawElements','drawArrays','drawElementsInstanced','drawArraysInstanced']) { const p = WebGL2RenderingContext.prototype, f = p[k]; p[k] = function(...a) { gl.draws++; return f.apply(this, a); }; }
    { const p = WebGL2RenderingContext.prototype, f = p.bindTexture; p.bindTexture = function(...a) { gl.binds++; return f.apply(this, a); }; }
    window.gl.whole = 0; window.gl.home = 0;
    const tick = () => { requestAnimationFrame(tick);
      const d = gl.draws, b = gl.binds; gl.draws = gl.binds = 0; if (d) gl.frames.push([d, b]);
      if (!window.game) return;
      if (game.director.sceneName === 'quimbel_start') { gl.home ||= performance.now();
       if (!gl.whole && d && [...game.stage.twins.values()].every(t => !t.node.isActiveInTree || t.looks.every(l => !l.visual.pic || (l.drawing && !l.waits)))) gl.whole = performance.now(); }
    };
    requestAnimationFrame(tick);`);
  const list: { url: string; size: number; end: number }[] = [];
  const waits: Promise<void>[] = [];
  const t0 = { v: 0 };
  page.on('requestfinished', r => { waits.push((async () => {
    const res = await r.response(); const body = await res!.body().catch(() => Buffer.alloc(0));
    const type = res!.headers()['content-type'] ?? '';
    const size = /text|java|json|svg/.test(type) ? gzipSync(body).length : body.length;
    const t = r.timing();
    list.push({ url: r.url().replace(game.address, ''), size, end: t.startTime + t.responseEnd });
  })()); });
  await page.goto(`${game.address}?dev`);
  await page.waitForFunction('gl.whole', undefined, { timeout: 60000 });
  await page.waitForTimeout(throttle ? 5000 : 2500);
  await Promise.all(waits);
  const start = await page.evaluate<number>('performance.timeOrigin');
  const g = await page.evaluate<any>('gl');
  list.sort((a, b) => a.end - b.end);
  const whole = list.filter(l => l.end - start <= g.whole);
  const f = g.frames.slice(-60);
  const avg = (i: number) => (f.reduce((s: number, x: number[]) => s + x[i], 0) / f.length).toFixed(1);
  const kb = (l: typeof list) => (l.reduce((s, x) => s + x.size, 0) / 1024).toFixed(0);
  console.log(`${throttle ? 'slow' : 'fast'}: whole ${g.whole.toFixed(0)} ms (home ${g.home.toFixed(0)}), until then ${whole.length} requests ${kb(whole)} KB, last ${(whole.at(-1)!.end - start).toFixed(0)}; in all ${list.length} requests ${kb(list)} KB, quiet ${(list.at(-1)!.end - start).toFixed(0)} ms; draws ${avg(0)} binds ${avg(1)}`, faults);
  if (verbose) for (const l of list) console.log(`${(l.end - start).toFixed(0).padStart(6)} ${String(l.size).padStart(7)} ${l.url}`);
  await page.context().close();
}
if (!process.argv.includes('only')) { await once(false); if (!verbose) await once(false); }
if (slow) await once(true);
await game.close();
