/**
 * Shows pictures side by side in `look/pictures.png`: all of our own drawings, or those that are named.
 *   npx tsx tools/assets/sheet.ts car noto:automobile
 */
import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { chromium } from 'playwright-core';
import { findChromium } from '../chromium.mjs';
import { projectRoot } from './files.ts';
import { ownDrawings, pictureSize, pictureSvg } from './pictures.ts';

const named = process.argv.slice(2);
const keys = named.length ? named : ownDrawings();

const cells = keys.map(key => {
  const source = `data:image/svg+xml,${encodeURIComponent(pictureSvg(key))}`;
  return `<figure><img src="${source}"><figcaption>${key} ${pictureSize(key).join('×')}</figcaption></figure>`;
});
const style = `body{margin:0;padding:16px;background:#fff6e0;display:flex;flex-wrap:wrap;gap:12px;font:13px sans-serif;color:#5b3a1a}
figure{margin:0;width:220px;text-align:center} img{width:200px;height:200px;object-fit:contain}`;

const out = join(projectRoot, 'look/pictures.png');
mkdirSync(join(projectRoot, 'look'), { recursive: true });
const browser = await chromium.launch({ executablePath: findChromium(), args: ['--no-sandbox'] });
try {
  const page = await browser.newPage({ viewport: { width: 1420, height: 400 } });
  await page.setContent(`<style>${style}</style>${cells.join('')}`);
  await page.screenshot({ path: out, fullPage: true });
} finally {
  await browser.close();
}
console.log(out);
