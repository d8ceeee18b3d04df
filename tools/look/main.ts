/**
 * Takes pictures of levels, panels and scenes in a real Chromium and lays them out on a sheet for each in `look/`.
 * A level is shown as it starts, refuses its wrong answer, and gets its tick:
 *   npm run look -- 17 20-25
 *   npm run look -- 15 --do "tap apple3; wait 0.3" --do "drag apple1 by -40,240"
 *   npm run look -- 15 --solved
 *   npm run look -- --panel kwibo_vut_shopUI --scene quimbel_start --size 390x844
 */
import { existsSync, mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { projectRoot } from '../assets/files.ts';
import { codeOf, namedLevels, readLevel } from '../levels.ts';
import { phone, startGame } from './browser.ts';
import { bundledPage } from './bundle.ts';

const SIZES = ['375x667', '390x844', '768x1024'];
/** What happens in a level is shown on this one alone. */
const USUAL = '390x844';
/** In pixels: pictures are so high, and a sheet at most so wide. */
const SHEET = { height: 800, width: 1540, gap: 8 };
/** Seconds that the game runs before the first picture. */
const START = 0.5;

interface Shot {
  title: string;
  image: string;
}

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    size: { type: 'string', multiple: true },
    scene: { type: 'string', multiple: true, default: [] },
    panel: { type: 'string', multiple: true, default: [] },
    template: { type: 'string', multiple: true, default: [] },
    do: { type: 'string', multiple: true, default: [] },
    solved: { type: 'boolean', default: false },
  },
});

/** Folders in which panels lie. */
const PANELS = ['ui', 'around', 'piece'];
const folderOf = (panel: string) =>
  PANELS.find(folder => existsSync(join(projectRoot, `resources/kwibo_vut/prefab/${folder}/${panel}.json`)));

const levels = namedLevels(positionals);
const wanted = [
  ...levels.map(design => `level:${design}`),
  ...values.scene.map(name => `scene:${name}`),
  ...values.panel.map(name => `panel:${folderOf(name) ?? 'ui'}/${name}`),
  ...values.template.map(name => `template:${name}`),
];
if (!wanted.length) {
  if (!positionals.length)
    console.log('Name levels to look at, such as 17 20-25, or --scene, --panel or --template with a name.');
  process.exit(1);
}

/** What is to be seen of one thing: a title, the size of the screen, and what the page does for it. */
function plan(what: string): [title: string, size: string, act: string][] {
  const play = what.startsWith('level:') ? readLevel(+what.slice(6)).play : undefined;
  const all = values.size ?? SIZES;
  const usual = values.size ?? [USUAL];
  const at = (sizes: string[], title: string, act: string) =>
    sizes.map((size): [string, string, string] => [title, size, act]);
  if (values.solved) return at(all, 'end', 'look.solve()');
  return [
    ...at(all, 'start', `look.rest(${START})`),
    ...(play?.wrong?.length ? at(usual, 'refusal', 'look.refuse()') : []),
    ...(play ? at(usual, 'end', 'look.solve()') : []),
    ...values.do.flatMap(gestures => at(usual, gestures, `look.act(${JSON.stringify(gestures)})`)),
  ];
}

const game = await startGame('sources', {
  // The first level stands under some panels.
  plugins: [bundledPage([1, ...levels.map(codeOf)])],
  // Without a graphics card, putting the page together twice would cost as much as drawing it.
  args: ['--disable-gpu-compositing', '--disable-gpu-rasterization'],
});
const { page, faults } = await game.open(undefined, phone(390, 844, 1));
await page.addInitScript('localStorage.clear()');
/** What the page shows; levels follow one another without loading it again. */
let shown = '';

async function show(what: string, size: string): Promise<void> {
  const [width, height] = size.split('x').map(Number);
  await page.setViewportSize({ width, height });
  if (shown.startsWith('level:') && what.startsWith('level:')) {
    await page.evaluate(`look.again(${what.slice(6)})`);
  } else {
    shown = '';
    await page.goto(`${game.address}tools/look/index.html?show=${what}`);
    await page.waitForFunction('window.look', undefined, { timeout: 30_000 });
  }
  shown = what;
}

async function take(what: string): Promise<Shot[]> {
  const shots: Shot[] = [];
  for (const [title, size, act] of plan(what)) {
    let note = '';
    try {
      await show(what, size);
      if ((await page.evaluate(act)) === false) note = ' – did not come';
    } catch (error) {
      faults.push(String(error));
      shown = '';
    }
    for (const fault of new Set(faults.splice(0))) console.log(`${what} ${title} ${size}: ${fault.split('\n')[0]}`);
    shots.push({ title: `${title} · ${size}${note}`, image: (await page.screenshot()).toString('base64') });
  }
  return shots;
}

async function lay(shots: Shot[], file: string): Promise<void> {
  const figure = ({ title, image }: Shot) =>
    `<figure><img src="data:image/png;base64,${image}"><figcaption>${title}</figcaption></figure>`;
  await page.setContent(`<meta name="viewport" content="width=device-width"><style>
    body { margin: 0; display: inline-flex; flex-wrap: wrap; gap: ${SHEET.gap}px; padding: ${SHEET.gap}px;
      max-width: ${SHEET.width}px; box-sizing: border-box; background: #444; color: #fff; font: 16px sans-serif }
    figure { margin: 0; display: grid; grid-template-columns: min-content } img { height: ${SHEET.height}px }
    </style>${shots.map(figure).join('')}`);
  await page.locator('body').screenshot({ path: file });
  console.log(file);
}

try {
  const sheets: [string, Shot[]][] = [];
  for (const what of wanted) sheets.push([what.replace(/^.*[:/]/, ''), await take(what)]);
  mkdirSync('look', { recursive: true });
  await page.goto('about:blank');
  await page.setViewportSize({ width: SHEET.width, height: 1000 });
  for (const [name, shots] of sheets) await lay(shots, `look/${name}${values.solved ? '-solved' : ''}.png`);
} finally {
  await game.close();
}
