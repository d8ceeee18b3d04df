/** Plays the first levels of the built game in Chromium with a finger, and the last one of every theme mode. */
import { readFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { levelMaps } from '../../script/common/levelMaps.ts';
import { newest, themeModes, themes } from '../../script/common/themeModes.ts';
import { CLEAR_MAPS } from '../../script/startup/wib_rek_StartUp_DataIniter.ts';
import { phone, startGame } from '../../tools/look/browser.ts';
import { cleared } from '../support/record.ts';
import { Hand, inPage, stands, tap, wait } from './finger.ts';

/** Pages that are open at the same time. */
const AT_ONCE = 4;
/** What may lie over a level, solved or not, and what leads on from it. */
const PANELS: Record<string, string> = {
  kwibo_vut_promote: 'okBtn',
  newGameOpenNode: 'm_btnClose',
  kwibo_vut_growthLineRoomLevelShow: 'm_btnClose',
  kwibo_vut_growthLineStudentGetShow: 'm_btnClose',
  treasurePanel: 'm_btnClose',
};

/** What Safari 15.4 lacks, the oldest browser that plays. */
const LATER = {
  'Array.prototype': ['toReversed', 'toSorted', 'toSpliced', 'with'],
  'String.prototype': ['isWellFormed', 'toWellFormed'],
  'Set.prototype': ['union', 'intersection', 'difference', 'isSubsetOf', 'isSupersetOf', 'isDisjointFrom'],
  'CanvasRenderingContext2D.prototype': ['roundRect', 'reset', 'createConicGradient'],
  Object: ['groupBy'],
  Map: ['groupBy'],
  Promise: ['withResolvers', 'try'],
  AbortSignal: ['any', 'timeout'],
  'Navigator.prototype': ['userActivation'],
  window: ['requestIdleCallback', 'scheduler'],
};

const mapOf = (mode: number) => (mode ? levelMaps[`levelMap_newGame${mode}`] : levelMaps.levelMap2);

async function closePanels(page: Page): Promise<void> {
  for (let taps = 0; taps < 9; taps++) {
    const name = await page.evaluate<string | undefined>(`seen(...${JSON.stringify(Object.keys(PANELS))})?.name`);
    if (!name) return;
    await tap(page, PANELS[name]);
    await wait(page, 0.1);
  }
  throw new Error('the panels do not close');
}

async function solve(page: Page, hand: Hand, design: number): Promise<void> {
  const name = `kwibo_vut_level${design}`;
  await stands(page, name);
  // A chest may have come with the level.
  await wait(page, 0.5);
  await closePanels(page);
  // Some answers count the seconds from the moment at which the level stands.
  await tap(page, 'restartBtn');
  await stands(page, name);
  const { play } = JSON.parse(readFileSync(`resources/kwibo_vut/prefab/level/${name}.json`, 'utf8'));
  for (const line of play.right) await hand.do(line);
  await stands(page, 'successUI', ...Object.keys(PANELS)).catch(() => {
    throw new Error(`${name} is not solved`);
  });
  await closePanels(page);
  await stands(page, 'successUI');
}

/** Some levels in a row, by a player who has cleared all before them. */
async function play(page: Page, mode: number, from: number, to: number): Promise<void> {
  const record: Record<string, unknown> = { firstTimeToPlay: false, [CLEAR_MAPS[mode]]: cleared(from - 1) };
  for (const { opened } of Object.values(themeModes)) record[opened] = true;
  const stored = Object.entries(record).map(([name, value]) => [`pertolo:lsd_${name}`, JSON.stringify(value)]);
  for (const [of, names] of Object.entries(LATER))
    await page.addInitScript(names.map(name => `delete ${of}.${name};`).join(''));
  await page.addInitScript(`for (const [name, text] of ${JSON.stringify(stored)}) localStorage.setItem(name, text);`);
  await page.goto(`${game.address}?dev`);
  await page.waitForFunction('window.game?.director.scene');
  await page.evaluate(inPage);
  const hand = await Hand.on(page);
  const way = { 0: ['startBtn'], [newest]: ['newGameBtn1'] }[mode] ?? ['newGameBtn2', `$newGame${mode}Btn`];
  for (const button of way) await tap(page, button);

  const levels = mapOf(mode);
  for (let level = from; level <= to; level++) {
    await solve(page, hand, levels[level - 1]);
    await tap(page, level < levels.length ? 'nextBtnNode' : 'backBtnNode');
  }
  await stands(page, to < levels.length ? `kwibo_vut_level${levels[to]}` : 'startBtn');
}

const game = await startGame('build');
const ends = themes.map(mode => [mode, mapOf(mode).length, mapOf(mode).length]);
const wanted = process.argv.slice(2).map(Number);
/** Mode, first and last level, the longest first. `npx tsx test/browser/levels.ts 5` plays one mode alone. */
const plays = [[0, 1, 10], [0, 11, 20], ...ends].filter(([mode]) => !wanted.length || wanted.includes(mode));
const count = plays.length;
let failed = 0;
const player = async () => {
  for (let next = plays.shift(); next; next = plays.shift()) {
    const [mode, from, to] = next;
    const { page, faults } = await game.open(undefined, phone(300, 534, 1));
    try {
      await play(page, mode, from, to);
      if (faults.length) throw new Error(faults.join('\n'));
    } catch (error) {
      failed++;
      console.log(`mode ${mode}, levels ${from} to ${to}: ${error}`);
    }
    await page.context().close();
  }
};
await Promise.all(Array.from({ length: AT_ONCE }, player));
await game.close();
console.log(`${count - failed} passed, ${failed} failed`);
process.exit(failed ? 1 : 0);
