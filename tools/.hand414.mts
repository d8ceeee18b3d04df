import { phone, startGame } from './look/browser.ts';
const game = await startGame('sources');
const { page, faults } = await game.open(undefined, phone(390, 844, 1));
for (const n of [414, 415]) {
  await page.goto(`${game.address}tools/look/index.html?show=level:${n}`);
  await page.waitForFunction('window.look', undefined, { timeout: 60000 });
  await page.evaluate(`(async () => {
    const e = await import('/engine/index.ts');
    const find = name => e.director.world.find(name);
    window.see = () => { const h = find('hammer'); const nl = find('nail'); return h && { x: h.x - 80 - nl.x, y: h.y, nail: nl.y, solved: !!h.parent.components[0].solved }; };
    window.errors = 0; const play = e.effects.play; e.effects.play = (c, l) => { if (c === 'kwibo_vut_error') window.errors++; return play(c, l); };
    window.fps = 0; let f = 0; const t0 = performance.now(); const tick = () => { f++; window.fps = f / (performance.now() - t0) * 1000; requestAnimationFrame(tick); }; tick();
  })()`);
  const begin = Date.now(); let taps = 0; let last: any; let lastT = 0;
  while (Date.now() - begin < 60000) {
    const s: any = await page.evaluate('see()'); const t = performance.now();
    if (!s || s.solved) break;
    if (last) {
      const v = (s.x - last.x) / (t - lastT); const left = -s.x / v;
      if (left > 20 && left < 120) {
        await page.waitForTimeout(Math.max(0, left - 20 + (Math.random() - 0.5) * 80));
        await page.touchscreen.tap(195, 420); taps++;
        if (taps === 1) { await page.waitForTimeout(40); await page.screenshot({ path: `look/hand-${n}-hit.png` }); }
        console.log(n, 'tap', taps, 'nail', JSON.stringify(await page.evaluate('see()')), 'crosses', await page.evaluate('errors'));
        await page.waitForTimeout(400); last = undefined; continue;
      }
    }
    last = s; lastT = t;
  }
  console.log(n, 'solved', (await page.evaluate('see()') as any)?.solved, (Date.now() - begin) / 1000, 's', taps, 'taps', await page.evaluate('errors'), 'crosses', Math.round(await page.evaluate('fps') as number), 'fps');
  await page.waitForTimeout(900); await page.screenshot({ path: `look/hand-${n}-end.png` });
}
console.log([...new Set(faults)].slice(0, 5));
await game.close();
