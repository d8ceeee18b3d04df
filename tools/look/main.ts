/**
 * Takes pictures of levels, panels and scenes in a real Chromium and lays them out on sheets in `look/`:
 *   npm run look -- 17 20-25
 *   npm run look -- --panel kwibo_vut_Shop --scene quimbel_start --size 390x844
 *   npm run look -- 15 --do "tap apple3; wait 0.3"
 *   npm run look -- 15 --solved
 */
import { mkdirSync } from 'node:fs';
import { parseArgs } from 'node:util';
import type { Page } from 'playwright-core';
import { phone, startGame } from './browser.ts';

const SIZES = ['375x667', '390x844', '768x1024'];
/** A sheet is so wide, in pixels, and holds one row of large pictures, or two rows of small ones when there are more. */
const SHEET = { width: 1580, gap: 8, large: 850, small: 420 };
/** Milliseconds in which pictures and letters that a gesture brought up arrive. */
const SETTLE = 300;

interface Shot {
  title: string;
  image: string;
  ratio: number;
}

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    size: { type: 'string', multiple: true },
    scene: { type: 'string', multiple: true, default: [] },
    panel: { type: 'string', multiple: true, default: [] },
    template: { type: 'string', multiple: true, default: [] },
    do: { type: 'string', default: '' },
    solved: { type: 'boolean', default: false },
  },
});

const wanted = [
  ...positionals.flatMap(range => {
    const [from, to = from] = range.split('-').map(Number);
    return Array.from({ length: to - from + 1 }, (_, i) => `level:${from + i}`);
  }),
  ...values.scene.map(name => `scene:${name}`),
  ...values.panel.map(name => `panel:${name}`),
  ...values.template.map(name => `template:${name}`),
];
if (!wanted.length) {
  console.error('Name levels to look at, such as 17 20-25, or --scene, --panel or --template with a name.');
  process.exit(1);
}

const game = await startGame('sources');

/** Shows everything at one size, one after another. */
async function take(size: string): Promise<Shot[]> {
  const [width, height] = size.split('x').map(Number);
  const shots: Shot[] = [];
  for (const what of wanted) {
    const { page, faults } = await game.open(`tools/look/index.html?show=${what}`, phone(width, height));
    const title = `${what.replace(/^.*[:/]/, '')} · ${size}`;
    try {
      await page.waitForFunction('window.look', undefined, { timeout: 20_000 });
      await page.waitForTimeout(SETTLE);
      if (values.solved) {
        await page.evaluate('look.solve()');
        await page.waitForTimeout(SETTLE);
      }
      if (values.do) {
        await page.evaluate(`look.act(${JSON.stringify(values.do)})`);
        await page.waitForTimeout(SETTLE);
      }
    } catch (error) {
      faults.push(String(error).split('\n')[0]);
    }
    for (const fault of new Set(faults)) console.log(`${title}: ${fault.split('\n')[0]}`);
    shots.push({ title, image: (await page.screenshot()).toString('base64'), ratio: width / height });
    await page.context().close();
  }
  return shots;
}

/** Rows as full as the sheet is wide; the shots of one thing stay together. */
function rowsOf(things: Shot[][], height: number): Shot[][] {
  const wide = (shots: Shot[]) => shots.reduce((sum, shot) => sum + shot.ratio * height + SHEET.gap, SHEET.gap);
  const rows: Shot[][] = [[]];
  for (const shots of things) {
    if (rows.at(-1)!.length && wide([...rows.at(-1)!, ...shots]) > SHEET.width) rows.push([]);
    rows.at(-1)!.push(...shots);
  }
  return rows;
}

async function lay(page: Page, rows: Shot[][], height: number, file: string): Promise<void> {
  const figure = ({ title, image }: Shot) =>
    `<figure><img src="data:image/png;base64,${image}"><figcaption>${title}</figcaption></figure>`;
  await page.setContent(`<style>
    body { margin: 0; display: inline-block; background: #444; color: #fff; font: 14px sans-serif }
    section { display: flex; gap: ${SHEET.gap}px; padding: ${SHEET.gap}px }
    figure { margin: 0 } img { display: block; height: ${height}px } figcaption { padding-top: 3px }
    </style>${rows.map(row => `<section>${row.map(figure).join('')}</section>`).join('')}`);
  await page.locator('body').screenshot({ path: file });
  console.log(file);
}

try {
  const bySize = await Promise.all((values.size ?? SIZES).map(take));
  const things = wanted.map((_, i) => bySize.map(list => list[i]));
  mkdirSync('look', { recursive: true });
  const names = wanted.map(what => what.replace(/^.*[:/]/, ''));
  const name = names.length > 4 ? `${names[0]}-to-${names.at(-1)}` : names.join('-');
  const page = await game.browser.newPage({ viewport: { width: SHEET.width, height: 1000 } });
  const large = rowsOf(things, SHEET.large);
  if (large.length === 1) await lay(page, large, SHEET.large, `look/${name}.png`);
  else {
    const rows = rowsOf(things, SHEET.small);
    for (let i = 0; i < rows.length; i += 2)
      await lay(page, rows.slice(i, i + 2), SHEET.small, `look/${name}${rows.length > 2 ? `-${i / 2 + 1}` : ''}.png`);
  }
} finally {
  await game.close();
}
