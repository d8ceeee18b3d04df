import { phone, startGame } from './browser.ts';
const game = await startGame('sources');
const { page, faults } = await game.open('?dev', phone(390, 844));
page.on('console', m => /sound|engine/.test(m.text()) && console.log(m.type(), m.text().slice(0, 200)));
await page.waitForFunction(`window.game?.director.sceneName === 'quimbel_start'`, undefined, { timeout: 60000 });
await page.evaluate(`{ window.starts = []; const s = AudioBufferSourceNode.prototype.start; AudioBufferSourceNode.prototype.start = function (...a) { starts.push([this.buffer.duration.toFixed(2), this.loop, this.loopStart, this.loopEnd, a.map(x => +x.toFixed?.(2))]); return s.apply(this, a); }; }`);
console.log('before touch', await page.evaluate('JSON.stringify([game.device.sound.musicPlays, starts])'));
await page.touchscreen.tap(195, 300); await page.waitForTimeout(1500);
console.log('after touch', await page.evaluate('JSON.stringify([game.device.sound.musicPlays, starts])'));
await page.evaluate(`game.device.sound.effect('kwibo_vut_right', false); game.device.sound.effect('nothing_there', false); game.device.sound.pauseMusic()`); await page.waitForTimeout(800);
await page.evaluate(`game.device.sound.resumeMusic()`); await page.waitForTimeout(500);
console.log('later', await page.evaluate('JSON.stringify([game.device.sound.musicPlays, starts])'));
// poses
console.log('pose', await page.evaluate(`new Promise(async done => { const heard = []; game.device.watchPose('HANDSTAND', on => heard.push(on)); const wait = ms => new Promise(r => setTimeout(r, ms));
 const feel = beta => { dispatchEvent(new DeviceOrientationEvent('deviceorientation', { alpha: 0, beta, gamma: 0 })); dispatchEvent(new DeviceMotionEvent('devicemotion', { acceleration: { x: 0, y: 0, z: 0 }, interval: 16 })); };
 feel(60); await wait(50); feel(-85); await wait(50); feel(-70); await wait(50); feel(60); game.device.stopWatchingPose(); feel(-85); done(heard.join()); })`));
// lost context
await page.evaluate(`{ const x = __PIXI_APP__.renderer.gl.getExtension('WEBGL_lose_context'); x.loseContext(); setTimeout(() => x.restoreContext(), 300); }`);
await page.waitForTimeout(2500);
await page.screenshot({ path: '/tmp/web/lost.png' });
console.log('store', await page.evaluate(`(() => { const s = game.device.store; s.write('a', 'b'); return [s.read('a'), Object.keys(localStorage).length, Object.keys(localStorage).filter(k => !k.startsWith('pertolo:')).length].join(); })()`));
console.log('share', await page.evaluate(`new Promise(done => game.device.share({ title: '来玩', query: 'a=1' }, done))`));
await page.waitForTimeout(300); await page.screenshot({ path: '/tmp/web/share.png' });
console.log(faults.map(f => f.slice(0, 200)));
await game.close();
