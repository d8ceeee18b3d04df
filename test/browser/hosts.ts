/**
 * Opens the built game in Chromium as if inside each app, plays the first level with a finger and watches a video.
 * One build serves all: the platform that it was made for is written into the page on its way.
 */
import { readFileSync } from 'node:fs';
import type { BrowserContext, Page } from 'playwright-core';
import { Platform } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { phone, startGame } from '../../tools/look/browser.ts';
import { hostOf, rowOf } from '../support/hosts.ts';
import { inPage, stands, tap } from './finger.ts';

/** Pages that are open at the same time. */
const AT_ONCE = 6;
/** Android's channels share a shell; `npx tsx test/browser/hosts.ts NV_ANDROID_VIVO` opens another one. */
const SHELLS = ['NV_ANDROID_NORMAL', 'NV_ANDROID_JH', 'NV_IPHONE'];
const platforms = Object.keys(Platform).filter(name => /^[A-Z]/.test(name) && !/^(UNKNOWN|BS_|NV_)/.test(name));

/** Settings are texts in the built code; these take the place of two of them. */
async function buildFor(context: BrowserContext, platform: string): Promise<void> {
  await context.route('**/*.js', async route => {
    const response = await route.fetch();
    const code = (await response.text())
      .replace(/\b[\w$]+\.VITE_PLATFORM\b/, JSON.stringify(platform))
      .replace(/\b[\w$]+\.VITE_VIDEO_UNIT\b/, '"unit"');
    await route.fulfill({ response, body: code });
  });
}

async function play(platform: string): Promise<void> {
  const { page, faults } = await game.open(undefined, phone(375, 667, 1));
  try {
    await playIn(page, platform);
    if (faults.length) throw new Error(faults.join('\n'));
  } finally {
    await page.context().close();
  }
}

async function playIn(page: Page, platform: string): Promise<void> {
  await buildFor(page.context(), platform);
  await page.addInitScript(`{
    const __name = work => work;
    Object.assign(window, (${hostOf})('${platform}', 'watched', [], ${JSON.stringify(rowOf(platform))}));
    localStorage.setItem('pertolo:lsd_firstTimeToPlay', 'false');
  }`);
  await page.goto(`${game.address}?dev`);
  await page.waitForFunction('window.game?.director.scene');
  await page.evaluate(inPage);
  const found = await page.evaluate('Object.keys(fw.Platform)[fw.pf]');
  if (found !== platform) throw new Error(`the game takes it for ${found}`);
  await stands(page, 'startBtn');
  // The promoters' edition has all levels behind it and would begin with the last.
  if (platform === 'H5_DAREN') await page.evaluate('toJump(1)');
  else await tap(page, 'startBtn');
  const { play } = JSON.parse(readFileSync('resources/kwibo_vut/prefab/level/kwibo_vut_level1.json', 'utf8'));
  for (const line of play.right) await tap(page, /^tap (\w+)$/.exec(line)![1]);
  await stands(page, 'nextBtnNode');
  const video = await page.evaluate(`new Promise(done => fw.sdk.showVideoAD((error = '') => done(error), 'VAD_SHOP'))`);
  if (video) throw new Error(`a watched video ends with "${video}"`);
}

const game = await startGame('build');
const wanted = process.argv.length > 2 ? process.argv.slice(2) : [...platforms, ...SHELLS];
const left = [...wanted];
let failed = 0;
const worker = async () => {
  for (let platform = left.shift(); platform; platform = left.shift())
    await play(platform).catch(error => {
      failed++;
      console.log(`${platform}: ${error}`);
    });
};
await Promise.all(Array.from({ length: AT_ONCE }, worker));
await game.close();
console.log(`${wanted.length - failed} passed, ${failed} failed`);
process.exit(failed ? 1 : 0);
