import { phone, startGame } from './look/browser.ts';
const game = await startGame('sources', { args: ['--disable-gpu-compositing', '--disable-gpu-rasterization'] });
const { page, faults } = await game.open(undefined, phone(375, 667, 1));
for (const n of [414, 415]) {
  await page.goto(`${game.address}tools/look/index.html?show=level:${n}`);
  await page.waitForFunction('window.look', undefined, { timeout: 60000 });
  await page.evaluate(`(async () => {
    const e = await import('/engine/index.ts');
    const find = name => e.director.world.find(name);
    // A hand that taps when it sees the head over the nail, a little early or late, through the browser's own touches.
    const canvas = document.querySelector('canvas');
    window.log = []; window.errors = 0; window.done = false;
    const play = e.effects.play; e.effects.play = (c, l) => { if (c === 'kwibo_vut_error') window.errors++; return play(c, l); };
    let last, lastT, f = 0; const t0 = performance.now(); window.wants = 0;
    const tick = () => {
      f++; window.fps = f / (performance.now() - t0) * 1000;
      const h = find('hammer'), nl = find('nail');
      if (h && nl) {
        if (h.parent.components[0].solved) { window.done = true; window.took = (performance.now() - t0) / 1000; return; }
        const x = h.x - 80 - nl.x, t = performance.now();
        if (last !== undefined && !window.wants) { const left = -x / ((x - last) / (t - lastT)); if (left > 0 && left < 130) window.wants = t + left; }
        last = x; lastT = t;
      }
      requestAnimationFrame(tick);
    }; tick();
  })()`);
  let taps = 0; const begin = Date.now();
  while (Date.now() - begin < 60000 && !(await page.evaluate('window.done'))) {
    const wait = await page.evaluate('window.wants && window.wants - performance.now()') as number;
    if (!wait) continue;
    await page.waitForTimeout(Math.max(0, wait - 15 + (Math.random() - 0.5) * 60));
    await page.touchscreen.tap(187, 333); taps++;
    await page.waitForTimeout(500);
    await page.evaluate('window.wants = 0');
  }
  console.log(n, 'solved', await page.evaluate('window.done'), await page.evaluate('window.took'), 's', taps, 'taps', await page.evaluate('errors'), 'crosses', Math.round(await page.evaluate('fps') as number), 'fps');
  await page.waitForTimeout(1200); await page.screenshot({ path: `look/hand-${n}-end.png` });
}
console.log([...new Set(faults)].slice(0, 5));
await game.close();
