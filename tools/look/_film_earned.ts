// Helper's own film strip; removed when the panels stand.
import { readFileSync, writeFileSync } from 'node:fs';
import { phone, startGame } from './browser.ts';
const [script, out, size = '375x667', ...rest] = process.argv.slice(2);
const steps: { wait?: number; run?: string; shot?: boolean }[] = JSON.parse(readFileSync(script, 'utf8'));
const game = await startGame('sources');
try {
  const [w, h] = size.split('x').map(Number);
  const { page, faults } = await game.open('tools/look/index.html', phone(w, h, Number(rest[0] ?? 1)));
  await page.waitForFunction('window.look', undefined, { timeout: 60000 });
  await page.evaluate(`(async () => {
    const e = await import('/engine/index.ts');
    const { boot } = await import('/script/boot.ts');
    const { fw } = await import('/packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts');
    const { kwibo_vut_Common: shared } = await import('/script/kwibo_vut_Common.ts');
    const sleep = ms => new Promise(r => setTimeout(r, ms));
    boot();
    while (!fw.cls?.lvIndex) await sleep(30);
    const go = async s => { for (let t = 0; t < s - 1e-6; t += 1/60) { e.loop.paused = false; e.loop.step(1/60); } e.loop.paused = true; await sleep(0); };
    const scene = name => new Promise(d => e.director.loadScene(name, d));
    const find = name => [...e.director.world.all()].find(n => n.name === name && n.isActiveInTree);
    const tap = name => { const n = find(name); if (!n) throw new Error('no ' + name); e.touches.end(e.touches.start(n.worldBox().center)); };
    const at = async (level, mode = 0) => { fw.lsd.firstTimeToPlay.value = false; fw.cls.lvIndex.currentGameIndex = mode; for (let i = 1; i < level; i++) fw.lsd.clearLv_agency.value[i] = 1; fw.lsd.clearLv_agency.update(); fw.cls.lvIndex.updateNextRlsLv(); fw.cls.lvIndex.jumpToLv(level); await scene('quimbel_game'); await sleep(400); };
    const solve = async () => { e.bus.emit('game_success1'); e.bus.emit('game_success2'); await sleep(300); };
    Object.assign(window, { T: { e, fw, shared, go, scene, find, tap, sleep, at, solve } });
  })()`);
  const shots: string[] = [];
  for (const s of steps) {
    if (s.run) await page.evaluate(`(async () => { const { e, fw, shared, go, scene, find, tap, sleep, at, solve } = T; ${s.run} })()`).catch(err => console.log(String(err).split('\n')[0]));
    if (s.wait) await page.evaluate(`T.go(${s.wait})`);
    if (s.shot) {
      await page.waitForTimeout(250);
      shots.push((await page.screenshot()).toString('base64'));
    }
  }
  for (const f of new Set(faults)) console.log('FAULT', f.split('\n').slice(0, 3).join(' | '));
  const sheet = await game.browser.newPage({ viewport: { width: 1500, height: 1000 } });
  await sheet.setContent(`<body style="margin:0;display:inline-block;background:#444">${shots.map(i => `<img style="height:${shots.length > 8 ? 420 : shots.length > 4 ? 520 : 760}px;margin:3px" src="data:image/png;base64,${i}">`).join('')}`);
  writeFileSync(out, await sheet.screenshot({ fullPage: true }));
} finally {
  await game.close();
}
