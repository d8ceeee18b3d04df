/**
 * Shows every kind of drawing, the first screen and the first level, in each browser that is there: drawn by the graphics
 * card and, once that has refused its shaders, without it. Both must look the same. The level is then played.
 */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { findOthers, OTHER_PACKAGES } from '../../tools/chromium.mjs';
import { phone, startGame } from '../../tools/look/browser.ts';
import { inPage } from './finger.ts';
import { type Visitor, visitorFrom } from './others.ts';

/** Shades of 255 by which a dot may differ, and the share of dots that may differ more, along soft edges. */
const SHADES = 12;
const EDGES = 0.25;
/** Seconds that one browser may take on a busy machine. */
const PATIENCE = 240;

/** What must be seen on the page of drawings, so many units from the middle of a thing. */
const COLOURS: [thing: string, x: number, y: number, colour: [red: number, green: number, blue: number]][] = [
  ['half', 0, 0, [141, 144, 155]],
  ['filled', -60, 0, [255, 255, 255]],
  ['filled', 60, 0, [28, 34, 56]],
  ['shaded', 0, 50, [255, 255, 255]],
  ['shaded', 0, -50, [235, 235, 235]],
];

const drawings = readFileSync('test/browser/drawings.json', 'utf8');
const { play } = JSON.parse(readFileSync('resources/kwibo_vut/prefab/level/kwibo_vut_level1.json', 'utf8'));

const tools = `${inPage}
  window.wait = milliseconds => new Promise(done => setTimeout(done, milliseconds));
  window.until = async find => { while (!find()) await wait(50); };
  window.standing = async name => { await until(() => seen(name)); await wait(700); };
  window.screenNow = () => document.querySelector('#frame canvas');

  window.layDrawings = () => {
    const page = game.instantiate(${drawings}, 'drawings');
    page.position = game.director.world.ownBox.center;
    const points = [{ x: -60, y: -50 }, { x: 0, y: 40 }, { x: 60, y: -50 }];
    for (const { strokes } of page.components.concat(...page.children.map(each => each.components)))
      strokes?.push({ points, width: 30, color: '#e2683a' });
    page.find('copy').components[0].of = page.find('button');
    game.director.world.add(page);
    // Nothing comes to lie over it.
    game.loop.paused = true;
  };

  window.shot = () => {
    game.loop.changes++;
    game.stage.draw(0);
    const { width, height } = screenNow();
    const pen = Object.assign(document.createElement('canvas'), { width, height }).getContext('2d', { willReadFrequently: true });
    pen.drawImage(screenNow(), 0, 0);
    return pen.getImageData(0, 0, width, height);
  };
  window.differing = (one, other, { left, top, right, bottom }) => {
    let count = 0;
    for (let y = top; y < bottom; y++)
      for (let x = left; x < right; x++) {
        const at = 4 * (y * one.width + x);
        const part = i => Math.abs(one.data[at + i] - other.data[at + i]);
        if (Math.max(part(0), part(1), part(2)) > ${SHADES}) count++;
      }
    return count / (right - left) / (bottom - top);
  };
  window.colourAt = ({ width, data }, name, x, y) => {
    const place = game.director.world.find(name).pointToWorld({ x, y });
    const dots = width / game.view.width;
    const at = 4 * (Math.round((game.view.height - place.y) * dots) * width + Math.round(place.x * dots));
    return [...data.slice(at, at + 3)];
  };
  /** When nothing more arrives. */
  window.still = async () => {
    let last = shot();
    for (let same = 0; same < 3; ) {
      await wait(100);
      const next = shot();
      same = differing(last, next, { left: 0, top: 0, right: next.width, bottom: next.height }) ? 0 : same + 1;
      last = next;
    }
    return last;
  };
  /** The card loses everything, and takes no shader when it is back. */
  window.refuse = async () => {
    const canvas = screenNow();
    const card = canvas.getContext('webgl2');
    card.getProgramParameter = () => false;
    const loss = card.getExtension('WEBGL_lose_context');
    loss.loseContext();
    await wait(100);
    loss.restoreContext();
    await until(() => screenNow() !== canvas);
  };

  /** Tells for each of some nodes how much of its box differs. */
  window.compare = async nodes => {
    game.loop.paused = true;
    const card = await still();
    await refuse();
    const plain = await still();
    game.loop.paused = false;
    const dots = card.width / game.view.width;
    const within = (value, most) => Math.round(Math.min(most, Math.max(0, value * dots)));
    const shares = nodes.map(node => {
      const { left, right, top, bottom } = node.worldBox();
      const [x1, x2] = [left, right].map(x => within(x, card.width));
      const [y1, y2] = [top, bottom].map(y => within(game.view.height - y, card.height));
      return [node.name, differing(card, plain, { left: x1, right: x2, top: y1, bottom: y2 })];
    });
    const pictures = [card, plain].map(image => {
      const { width, height } = image;
      const pen = Object.assign(document.createElement('canvas'), { width, height }).getContext('2d');
      pen.putImageData(image, 0, 0);
      return pen.canvas.toDataURL();
    });
    return { shares, pictures };
  };
`;

const game = await startGame('build');

async function inChromium(): Promise<Visitor> {
  const { page } = await game.open(undefined, phone(375, 667));
  return {
    go: address => page.goto(address),
    run: expression => page.evaluate(expression),
    tap: (x, y) => page.touchscreen.tap(x, y),
  };
}

async function visit(name: string): Promise<void> {
  const visitor = name === 'Chromium' ? await inChromium() : await visitorFrom(name as 'Firefox' | 'WebKit');
  const open = async () => {
    await visitor.go(`${game.address}?dev`);
    await visitor.run(`(async () => {
      while (!window.game?.director.scene) await new Promise(requestAnimationFrame);
      ${tools}
    })()`);
  };
  const tap = async (node: string) => {
    await visitor.run(`standing('${node}')`);
    await visitor.tap(...(await visitor.run<[number, number]>(`placeOf('${node}')`)));
  };
  const agree = async (what: string, nodes = '[game.director.world]') => {
    const { shares, pictures } = await visitor.run<{ shares: [string, number][]; pictures: string[] }>(
      `compare(${nodes})`,
    );
    const differ = shares.filter(([, share]) => share > EDGES).map(([node]) => node);
    if (!differ.length) return;
    mkdirSync('look', { recursive: true });
    const files = pictures.map((picture, i) => {
      const file = `look/${name}-${what}-${i ? 'plain' : 'card'}.png`;
      writeFileSync(file, Buffer.from(picture.split(',')[1], 'base64'));
      return file;
    });
    throw new Error(`${what}: not drawn alike: ${differ}; see ${files.join(' and ')}`);
  };

  await open();
  await visitor.run('standing("m_imgEgg1")');
  await agree('first screen');
  await visitor.run('localStorage.clear()');
  await open();
  await visitor.run('layDrawings()');
  const colours = await visitor.run<number[][]>(
    `still().then(image => ${JSON.stringify(COLOURS)}.map(dot => colourAt(image, ...dot)))`,
  );
  COLOURS.forEach(([thing, x, y, colour], i) => {
    if (colour.some((part, c) => Math.abs(part - colours[i][c]) > SHADES))
      throw new Error(`"${thing}" at ${x},${y}: ${colours[i]} where ${colour} was expected`);
  });
  await agree('drawings', 'game.director.world.children.at(-1).children');
  await open();
  await tap('m_imgEgg1');
  await tap('startBtn');
  await visitor.run('standing("kwibo_vut_level1")');
  await agree('level 1');
  for (const line of play.right) await tap(/^tap (\w+)$/.exec(line)![1]);
  await tap('nextBtnNode');
  await visitor.run('standing("kwibo_vut_level2")');
}

const others = findOthers();
const found = ['Chromium', ...others];
let failed = 0;
const late = () =>
  new Promise<never>((_, fail) => setTimeout(() => fail(new Error(`not done after ${PATIENCE} s`)), PATIENCE * 1000));
await Promise.all(
  found.map(name =>
    Promise.race([visit(name), late()]).catch(error => {
      failed++;
      console.log(`${name}: ${error}`);
    }),
  ),
);
await game.close();
const missing = others.length < 2 ? `; for Firefox and WebKit: apt-get install ${OTHER_PACKAGES}` : '';
console.log(`Tried in ${found.join(', ')}${missing}`);
process.exit(failed ? 1 : 0);
