/** Plays the built game in a real browser with a finger, and checks what only a browser can show. */
import { once } from 'node:events';
import { readdirSync, readFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Page, Route } from 'playwright-core';
import { phone, startGame } from '../../tools/look/browser.ts';
import { ARRIVAL, inPage, stands, tap, wait } from './finger.ts';

/** Puts something of its own into the page. */
const putting = `
  window.put = template => {
    const node = game.instantiate(template, 'test');
    node.position = game.director.world.ownBox.center;
    return game.director.world.add(node);
  };
`;

const game = await startGame('build');

async function open(): Promise<{ page: Page; faults: string[] }> {
  const opened = await game.open('?dev', phone(375, 667));
  await opened.page.waitForFunction('window.game?.director.scene');
  await opened.page.evaluate(inPage + putting);
  return opened;
}

function equal(found: unknown, wanted: unknown): void {
  const [f, w] = [found, wanted].map(value => JSON.stringify(value));
  if (f !== w) throw new Error(`${f} where ${w} was expected`);
}

/** The colours of a small copy of the screen, dot by dot. */
const dots = (page: Page) =>
  page.evaluate<string[]>(`new Promise(done => requestAnimationFrame(() => {
    game.loop.changes++;
    game.stage.draw(0);
    const sheet = document.createElement('canvas').getContext('2d');
    sheet.drawImage(document.querySelector('canvas'), 0, 0, 300, 150);
    const { data } = sheet.getImageData(0, 0, 300, 150);
    done(Array.from({ length: 300 * 150 }, (_, i) => data.slice(i * 4, i * 4 + 3).join()));
  }))`);

/** How many they are; an empty screen has a few. */
const colours = async (page: Page) => new Set(await dots(page)).size;

/** Pictures that are not there in the first frame that shows what an act brings. */
async function missingAtFirst(page: Page, act: string, brought: string): Promise<string[]> {
  await page.evaluate(`{
    const { stage } = game;
    const draw = stage.draw.bind(stage);
    const before = game.director.scene;
    window.missing = undefined;
    ${act};
    stage.draw = dt => {
      draw(dt);
      const brought = ${brought};
      if (!brought) return;
      delete stage.draw;
      const seenBelow = twin => (twin.node.active && twin.node.opacity ? [twin, ...twin.kids.flatMap(seenBelow)] : []);
      const looks = seenBelow(stage.twins.get(brought)).flatMap(twin => twin.looks);
      missing = looks.filter(look => look.visual.pic && !look.drawing).map(look => look.visual.pic);
    };
  }`);
  const missing = await page.waitForFunction<string[]>('window.missing');
  await wait(page, 0.3);
  return missing.jsonValue();
}

const checks: Record<string, () => Promise<void>> = {
  async 'no file has a name that some hosts leave out'() {
    const files = readdirSync('dist', { recursive: true, encoding: 'utf8' });
    equal(
      files.filter(file => /(^|[\\/])[._]/.test(file)),
      [],
    );
  },

  async 'templates of one edition never meet the code of another: each has a folder of its own'() {
    const files = readdirSync('dist/resources', { recursive: true, encoding: 'utf8' });
    equal(
      files.filter(file => /^kwibo_vut.*\.json$/.test(file)),
      [],
    );
  },

  async 'from the home scene through the first level to the second'() {
    const { page, faults } = await open();
    // Whoever comes for the first time hatches a classmate out of an egg.
    await tap(page, 'm_imgEgg1');
    await tap(page, 'startBtn');
    await stands(page, 'kwibo_vut_level1');
    if ((await colours(page)) < 50) throw new Error('the first level is a nearly empty screen');
    const { play } = JSON.parse(readFileSync('resources/kwibo_vut/prefab/level/kwibo_vut_level1.json', 'utf8'));
    for (const line of play.right) await tap(page, /^tap (\w+)$/.exec(line)![1]);
    await tap(page, 'nextBtnNode');
    await stands(page, 'kwibo_vut_level2');
    equal(faults, []);
  },

  async 'files that get lost are asked for again, and the game plays on'() {
    const { page } = await game.open(undefined, phone(375, 667));
    const lost = new Set<string>();
    await page.route(/assets.game|quimbel_(start|game)\.json|levels|\.woff2/, route => {
      const url = route.request().url();
      if (lost.has(url)) return route.continue();
      lost.add(url);
      return route.abort();
    });
    const address = `${game.address}?dev`;
    // The page itself breaks off. When it would come anew, the network is still gone, then the host is broken: their own
    // pages would stay in its place.
    await page.route(address, route => route.fulfill({ status: 502, body: 'Bad Gateway' }), { times: 1 });
    await page.route(address, route => route.abort('blockedbyclient'), { times: 1 });
    const breakOff = async (route: Route) => {
      const response = await route.fetch();
      const whole = await response.text();
      await route.fulfill({ response, body: whole.slice(0, whole.length / 2) });
    };
    await page.route(address, breakOff, { times: 1 });
    await page.goto(address);
    await page.waitForFunction('window.game?.director.scene');
    await page.evaluate(inPage);
    await tap(page, 'm_imgEgg1');
    await tap(page, 'startBtn');
    await stands(page, 'kwibo_vut_level1');
    if (lost.size < 5) throw new Error(`only ${[...lost]} got lost`);
    await page.waitForFunction(`[...document.fonts].every(part => part.status !== 'error')`);
  },

  async 'code that once came wrong, and that the browser keeps, is brought anew'() {
    // Some hosts give the start page in place of files that are not uploaded yet.
    const wrong = new Set(['game', 'home']);
    const server = createServer(async ({ url = '' }, reply) => {
      const [, name] = /assets\/(game|home)/.exec(url) ?? [];
      const answer = await fetch(new URL(wrong.delete(name) ? '/' : url, game.address));
      const type = answer.headers.get('content-type') ?? '';
      const headers = { 'content-type': type, 'cache-control': name ? 'max-age=9999' : 'no-cache' };
      reply.writeHead(answer.status, headers).end(Buffer.from(await answer.arrayBuffer()));
    });
    await once(server.listen(0), 'listening');
    const { page } = await game.open(undefined, phone(375, 667));
    await page.goto(`http://localhost:${(server.address() as AddressInfo).port}/?dev`);
    await page.waitForFunction(`window.game?.director.sceneName === 'quimbel_start'`);
    equal(wrong.size, 0);
  },

  async 'a page that was kept while the host took away its templates comes anew'() {
    const { page } = await game.open(undefined, phone(375, 667));
    const address = `${game.address}?dev`;
    const keep = async (route: Route) => {
      const response = await route.fetch();
      const newer = await response.text();
      await route.fulfill({ response, body: newer.replace(/resources\/\w{10}\//g, 'resources/gone/') });
    };
    await page.route(address, keep, { times: 1 });
    await page.goto(address);
    await page.waitForFunction('window.game?.director.scene');
  },

  async 'a page that a proxy keeps for longer than the host keeps its code is passed by'() {
    const { page } = await game.open(undefined, phone(375, 667));
    const address = `${game.address}?dev`;
    await page.route(address, async route => {
      const response = await route.fetch();
      await route.fulfill({ response, body: (await response.text()).replaceAll('./assets/game', './gone/game') });
    });
    await page.goto(address);
    await page.waitForFunction('window.game?.director.scene');
  },

  async 'whoever plays on while a newer edition takes the place of the game gets that one, and then the level'() {
    const { page } = await open();
    const gone = /bunch_levels60/;
    await page.route(gone, route => route.fulfill({ status: 404 }));
    await page.route(page.url(), async route => {
      const newer = (await (await route.fetch()).text()).replaceAll('./assets/modules', './assets/../assets/modules');
      await page.unroute(gone);
      await route.fulfill({ contentType: 'text/html', body: newer });
    });
    // The home scene, still on its way, would take the place of the level.
    const home = () => page.waitForFunction(`window.game?.director.sceneName === 'quimbel_start'`);
    await home();
    await Promise.all([page.waitForEvent('load'), page.evaluate('toJump(60)')]);
    await home();
    await page.evaluate(`${inPage}; toJump(60)`);
    await stands(page, 'kwibo_vut_level60');
  },

  async 'a graphics card that has lost everything gets it back; where it stays away, the game does without'() {
    const { page } = await open();
    await stands(page, 'm_imgEgg1');
    const before = await colours(page);
    await page.evaluate(`{
      const card = document.querySelector('canvas').getContext('webgl2');
      window.loss = card.getExtension('WEBGL_lose_context');
      loss.loseContext();
      new Promise(done => setTimeout(done, 300)).then(() => loss.restoreContext());
    }`);
    await page.waitForFunction(`!document.querySelector('canvas').getContext('webgl2').isContextLost()`);
    const complete = async () => {
      await wait(page, ARRIVAL);
      const after = await colours(page);
      if (after < before * 0.8) throw new Error(`${after} colours are left of ${before}`);
    };
    await complete();
    // The next time it is back before the painter that replaces it has come.
    await page.route(/plain.*js/, async route => {
      await page.evaluate('loss.restoreContext()');
      await wait(page, 0.5);
      await route.continue();
    });
    await page.evaluate('loss.loseContext()');
    await page.waitForResponse(/plain.*js/);
    await complete();
    await page.waitForFunction(`document.querySelector('canvas').getContext('webgl2')`);
    await page.evaluate('loss.loseContext()');
    await page.waitForFunction(`document.querySelector('canvas').getContext('2d')`);
    await complete();
    await page.evaluate('loss.restoreContext()');
    await page.waitForFunction(`document.querySelector('canvas').getContext('webgl2')`);
    await complete();
  },

  async 'music is ready before the first tap lets it sound, and comes back when it is switched on again'() {
    const { page } = await game.open(undefined, phone(375, 667));
    await page.addInitScript(`{
      const { start } = AudioBufferSourceNode.prototype;
      AudioBufferSourceNode.prototype.start = function (...at) {
        if (this.loop) console.log('music ' + this.context.state);
        this.context.onstatechange = () => console.log('sound ' + this.context.state);
        return start.apply(this, at);
      };
    }`);
    // Whatever asks the page itself counts as a tap.
    const told = (text: string) => page.waitForEvent('console', { predicate: line => line.text() === text });
    await Promise.all([told('music suspended'), page.goto(`${game.address}?dev`)]);
    await Promise.all([told('sound running'), page.touchscreen.tap(20, 600)]);
    const again = 'fw.cls.audio.set_music_mute(1); fw.cls.audio.set_music_mute(0)';
    await Promise.all([told('music running'), page.evaluate(again)]);
  },

  async 'on a slow network, too, clips are there for the first tap; twice at once they are heard once'() {
    const { page } = await game.open(undefined, phone(375, 667));
    await page.route(/effect/, async route => {
      await wait(page, 0.5);
      await route.continue();
    });
    await page.addInitScript(`{
      window.heard = 0;
      const { start } = AudioBufferSourceNode.prototype;
      AudioBufferSourceNode.prototype.start = function (...at) {
        if (!this.loop) heard++;
        return start.apply(this, at);
      };
    }`);
    await page.goto(`${game.address}?dev`);
    await page.waitForResponse(/vut_right/);
    await wait(page, 1);
    const right = `game.device.sound.effect('kwibo_vut_right', false)`;
    await page.evaluate(`${right}; ${right}`);
    await wait(page, 0.3);
    equal(await page.evaluate('heard'), 1);
  },

  async 'sound that the phone itself has stopped comes back with the next tap'() {
    const { page } = await game.open(undefined, phone(375, 667));
    await page.addInitScript(`{
      const Own = AudioContext;
      AudioContext = class extends Own { constructor() { super(); window.sound = this; } };
    }`);
    await page.goto(game.address);
    for (const calls of [false, true, false]) {
      await page.touchscreen.tap(20, 600);
      await page.waitForFunction(`window.sound?.state === 'running'`);
      if (calls) await page.evaluate('sound.suspend()');
    }
  },

  async 'whoever leaves before the music has begun does not hear it'() {
    const { page } = await game.open(undefined, phone(375, 667));
    await page.addInitScript(`{
      Object.defineProperty(document, 'hidden', { value: true });
      const Own = AudioContext;
      AudioContext = class extends Own { constructor() { super(); window.sound = this; } };
    }`);
    await page.goto(game.address);
    await page.waitForFunction('window.sound');
    await page.waitForTimeout(1000);
    equal(await page.evaluate('sound.state'), 'suspended');
  },

  async 'a player who gives no motion sensors is asked once, and holds a finger on the screen instead'() {
    const { page } = await game.open(undefined, phone(375, 667));
    await page.addInitScript(`
      window.asked = 0;
      DeviceMotionEvent.requestPermission = async () => {
        if (!navigator.userActivation.isActive) throw new Error('outside a tap');
        asked++;
        return 'denied';
      };
    `);
    await page.goto(`${game.address}?dev`);
    await page.waitForFunction('window.game?.director.scene');
    await page.evaluate('game.device.askForMotion()');
    for (let i = 0; i < 2; i++) await page.touchscreen.tap(20, 600);
    await page.evaluate(`{
      window.told = [];
      game.device.watchPose('SHAKE', held => told.push(held));
    }`);
    await page.locator('.note').waitFor();
    const screen = await page.context().newCDPSession(page);
    const touch = (type: 'touchStart' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
      screen.send('Input.dispatchTouchEvent', { type, touchPoints });
    await page.touchscreen.tap(20, 600);
    await touch('touchStart', { x: 100, y: 300 });
    await page.waitForFunction('told.length');
    await touch('touchEnd');
    equal(await page.evaluate('[asked, told]'), [1, [true, false]]);
  },

  async 'what the game tells a server as the player leaves the page still arrives'() {
    const { page } = await open();
    // The way there takes longer than the player does.
    const server = createServer(({ url }, reply) => {
      const isThere = url === '/there';
      if (isThere) server.emit('arrived');
      const answer = { location: '/there', 'access-control-allow-origin': '*' };
      setTimeout(() => reply.writeHead(isThere ? 200 : 307, answer).end('{}'), 300);
    });
    await once(server.listen(0), 'listening');
    const url = `http://localhost:${(server.address() as AddressInfo).port}`;
    // Whoever has played for long has a large record, and may leave twice in a row.
    const answers = await page.evaluate(`Promise.all([1, 2].map(() => new Promise(done => {
      const params = { record: 'x'.repeat(50_000) };
      game.device.request({ url: '${url}', method: 'POST', params }, answer => done(!!answer));
    })))`);
    equal(answers, [true, true]);
    const arrived = once(server, 'arrived', { signal: AbortSignal.timeout(30_000) });
    await page.evaluate(`game.device.request({ url: '${url}', method: 'POST' }, () => {})`);
    await Promise.all([arrived, page.goto('about:blank')]);
  },

  async 'a browser that is too old says so'() {
    const { page } = await game.open(undefined, phone(375, 667));
    await page.addInitScript('delete Array.prototype.findLast');
    await page.goto(game.address, { waitUntil: 'commit' });
    await page.getByText('浏览器太旧').waitFor();
  },

  async 'what changes while it is hidden is right when it appears'() {
    const { page } = await open();
    // Covers all that moves on the home scene.
    const card = (words: string, hidden: boolean) => `put({
      name: 'card', box: { fill: '#ffffff', radius: 0 }, size: [2000, 2000], hidden: ${hidden},
      nodes: [
        { name: 'words', text: '${words}', font: 90, at: [0, 200] },
        { size: [300, 100], with: { ScrollView: {} }, nodes: [{ box: 'red', size: [200, 400] }] },
      ],
    })`;
    const covered = async () => {
      await wait(page, ARRIVAL);
      return (await dots(page)).filter(dot => dot !== '255,255,255').length;
    };
    await page.evaluate(`window.card = ${card('一', true)}`);
    await wait(page, 2);
    await page.evaluate(`card.find('words').text = '二三'; card.active = true`);
    const changed = await covered();
    await page.evaluate(`card.destroy(); ${card('二三', false)}`);
    const fresh = await covered();
    if (Math.abs(changed - fresh) > 20)
      throw new Error(`${changed} dots are covered, ${fresh} when it was never hidden`);
  },

  async 'a picture that grows while it is on its way comes as sharp as it is then shown'() {
    const { page } = await open();
    await page.evaluate(`{
      window.tiger = put({ pic: 'noto:tiger', size: 100 });
      game.stage.draw(0);
      tiger.scale = 5;
      game.stage.draw(0);
    }`);
    const dots = 'game.stage.twins.get(tiger).looks[0].drawing?.cut.width';
    await page.waitForFunction(`${dots} >= 500`);
  },

  async 'whoever comes back to the home scene finds it whole at first sight'() {
    const { page } = await open();
    const enter = (scene: string, level = '') =>
      missingAtFirst(
        page,
        `${level && `fw.cls.lvIndex.jumpToLv(${level});`} game.director.loadScene('${scene}')`,
        'game.director.scene !== before && game.director.scene',
      );
    await page.evaluate('fw.lsd.firstTimeToPlay.value = false');
    await enter('quimbel_game', '1');
    await enter('quimbel_start');
    for (let level = 30; level < 40; level++) await enter('quimbel_game', `${level}`);
    equal(await enter('quimbel_start'), []);
  },

  async 'so does whoever starts the first level of the day'() {
    const { page } = await open();
    await stands(page, 'm_imgEgg1');
    // By then much has been drawn ahead, and some of it let go again.
    await wait(page, 5);
    equal(await missingAtFirst(page, 'toJump(1)', 'level()'), []);
  },

  async 'typing Chinese tells only whole words, and the text is there when the finger leaves'() {
    const { page } = await open();
    // A scene that comes takes every finger away.
    await stands(page, 'm_imgEgg1');
    await page.evaluate(`{
      put({ nodes: [{ name: 'field', box: 'field', text: '', size: [400, 100], with: { EditBox: { maxLength: 4 } } }] });
      window.box = seen('field').components.find(c => 'maxLength' in c);
      window.told = [];
      box.onChanged = text => told.push(text);
    }`);
    await tap(page, 'field');
    const keyboard = await page.context().newCDPSession(page);
    for (const text of ['p', "ping'guo"])
      await keyboard.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length });
    await keyboard.send('Input.insertText', { text: '苹果' });
    // So does Safari tell of the key that has picked the word.
    await page.evaluate(
      `document.activeElement.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', keyCode: 229 }))`,
    );
    await keyboard.send('Input.insertText', { text: '真好吃' });
    await page.touchscreen.tap(20, 600);
    equal(await page.evaluate('[...told, box.isFocused]'), ['苹果', '苹果真好', false]);
  },

  async 'a turned phone does not turn the game, and fingers are where they are seen'() {
    const { page } = await open();
    await page.evaluate(`{
      put({ nodes: [{ name: 'corner', at: [-300, 600], size: 100, tap: true }] });
      window.told = [];
      seen('corner').on('touch-start', e => told.push(Math.round(e.location.x), Math.round(e.location.y)));
    }`);
    const [x, y] = await page.evaluate<[number, number]>(`placeOf('corner')`);
    await page.touchscreen.tap(x, y);
    const [x1, y1] = await page.evaluate<number[]>('told.splice(0)');
    // Older iPhones only know how far they are turned.
    for (const older of ['', 'delete Screen.prototype.orientation']) {
      await page.setViewportSize({ width: 375, height: 667 });
      await page.evaluate(older);
      await page.setViewportSize({ width: 667, height: 375 });
      await wait(page, ARRIVAL);
      // Turned to the left, the phone's upper left corner lies at the lower left of the window.
      await page.touchscreen.tap(y, 375 - x);
      equal(await page.evaluate('told.splice(0)'), [x1, y1]);
    }
  },

  async 'a tablet that lies shows the game upright, also in a part of the screen, and is upside down when its picture is'() {
    const { page } = await open();
    const screen = await page.context().newCDPSession(page);
    const screenOrientation = { type: 'landscapePrimary', angle: 90 } as const;
    const size = { screenWidth: 1133, screenHeight: 744, deviceScaleFactor: 2, mobile: true, screenOrientation };
    for (const width of [1133, 561]) {
      await screen.send('Emulation.setDeviceMetricsOverride', { ...size, width, height: 670 });
      await page.reload();
      await page.waitForFunction('window.game?.director.scene');
      equal(await page.evaluate(`document.querySelector('canvas').getBoundingClientRect().height`), 670);
    }
    // Held as it lies, and then the other way up.
    const told = await page.evaluate(`{
      const told = [];
      game.device.watchPose('HANDSTAND', held => told.push(held));
      for (const gamma of [-80, 80]) {
        dispatchEvent(new DeviceOrientationEvent('deviceorientation', { beta: 0, gamma }));
        dispatchEvent(new DeviceMotionEvent('devicemotion', { acceleration: { x: 0, y: 0, z: 0 } }));
        told.push(gamma);
      }
      told;
    }`);
    equal(told, [-80, true, 80]);
  },

  async 'a small tablet that is made to lie shows the game upright when it stands'() {
    const { page } = await open();
    const screen = await page.context().newCDPSession(page);
    const screenOrientation = { type: 'portraitPrimary', angle: 90 } as const;
    const size = { width: 600, height: 1024, deviceScaleFactor: 2, mobile: true, screenOrientation };
    await screen.send('Emulation.setDeviceMetricsOverride', size);
    await page.reload();
    await page.waitForFunction('window.game?.director.scene');
    equal(await page.evaluate(`document.querySelector('canvas').getBoundingClientRect().height`), 1024);
  },

  async 'a phone with neither gyroscope nor compass feels that it is upside down'() {
    const { page } = await open();
    const told = await page.evaluate(`{
      const told = [];
      game.device.watchPose('HANDSTAND', held => told.push(held));
      // Browsers say once that they do not know the angles.
      dispatchEvent(new DeviceOrientationEvent('deviceorientation'));
      for (const y of [9.8, -9.8]) {
        const [acceleration, accelerationIncludingGravity] = [{ x: 0, y: 0, z: 0 }, { x: 0, y, z: 1 }];
        dispatchEvent(new DeviceMotionEvent('devicemotion', { acceleration, accelerationIncludingGravity }));
        told.push(y);
      }
      told;
    }`);
    equal(told, [9.8, true, -9.8]);
  },

  async 'while a keyboard takes half of the page, fingers are where they are seen'() {
    const { page } = await open();
    await stands(page, 'm_imgEgg1');
    await page.evaluate(`{
      put({ nodes: [
        { name: 'field', box: 'field', text: '', at: [0, 300], size: [400, 100], with: { EditBox: {} } },
        { name: 'send', at: [0, 150], size: 100, tap: true },
      ] });
      seen('send').on('touch-end', () => { window.sent = true; });
    }`);
    await tap(page, 'field');
    await page.waitForFunction(`document.activeElement.id === 'typing'`);
    await page.setViewportSize({ width: 375, height: 380 });
    await tap(page, 'send');
    await page.waitForFunction('window.sent');
  },

  async 'the game stays in sight while its window changes its size'() {
    const { page } = await open();
    await stands(page, 'm_imgEgg1');
    // Looks at what the browser is about to show.
    await page.evaluate(`new ResizeObserver(() => {
      const sheet = document.createElement('canvas').getContext('2d');
      sheet.drawImage(document.querySelector('canvas'), 0, 0);
      window.shown = { width: innerWidth, isEmpty: sheet.getImageData(0, 0, 300, 150).data.every(part => !part) };
    }).observe(document.querySelector('#page'))`);
    await page.setViewportSize({ width: 390, height: 667 });
    await page.waitForFunction('window.shown?.width === 390');
    equal(await page.evaluate('shown.isEmpty'), false);
  },

  async 'in a frame of another page, the game hears the keyboard after a click'() {
    const { page } = await game.open(undefined);
    await page.setContent(`<iframe src="${game.address}" width="500" height="700"></iframe>`);
    const frame = page.frameLocator('iframe');
    await frame.locator('.open canvas').click();
    await page.keyboard.down('1');
    await frame.locator('.note').waitFor();
  },

  async 'a tap on a trackpad is over within a frame, and seen all the same; quick ones are all heard'() {
    const { page } = await game.open('?dev', { viewport: { width: 1200, height: 800 } });
    await page.waitForFunction(`window.game?.director.sceneName === 'quimbel_start'`);
    await page.evaluate(`{
      ${inPage + putting}
      put({ nodes: [{ name: 'pad', size: 300, tap: true }] });
      window.taps = 0;
      window.isSeen = false;
      seen('pad').on('touch-end', () => taps++);
      game.loop.every(0.05, () => { isSeen ||= game.touches.hold(seen('pad')); });
    }`);
    for (let i = 0; i < 3; i++) await page.mouse.click(600, 400);
    await page.waitForFunction('taps === 3');
    equal(await page.evaluate('isSeen'), true);
  },

  async 'two fingers that spread on a trackpad do not magnify the page'() {
    const { page } = await game.open('?dev', { viewport: { width: 1200, height: 800 } });
    await page.waitForFunction('window.game?.director.scene');
    const screen = await page.context().newCDPSession(page);
    const spread = { x: 600, y: 400, scaleFactor: 2, gestureSourceType: 'mouse' } as const;
    await screen.send('Input.synthesizePinchGesture', spread);
    equal(await page.evaluate('visualViewport.scale'), 1);
  },

  async 'a window that is taken to a finer screen is drawn as finely'() {
    const { page } = await game.open('?dev', { viewport: { width: 1200, height: 800 } });
    await page.waitForFunction('window.game?.director.scene');
    const screen = await page.context().newCDPSession(page);
    const finer = { width: 1200, height: 800, deviceScaleFactor: 2, mobile: false };
    await screen.send('Emulation.setDeviceMetricsOverride', finer);
    await page.waitForFunction(`document.querySelector('canvas').height === 1600`);
  },
};

let passed = 0;
for (const [what, check] of Object.entries(checks)) {
  try {
    await check();
    passed++;
  } catch (error) {
    console.log(`${what}: ${error}`);
  }
  // Pages that go on drawing would slow down the next ones.
  for (const context of game.browser.contexts()) await context.close();
}
await game.close();
const failed = Object.keys(checks).length - passed;
console.log(`${passed} passed, ${failed} failed`);
process.exit(failed ? 1 : 0);
