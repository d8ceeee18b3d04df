/** Plays the first levels of the built game in Chromium with a finger, and the last one of every theme mode. */
import { readFileSync } from 'node:fs';
import { levelMaps } from '../../script/common/levelMaps.ts';
import { CLEAR_MAPS } from '../../script/startup/wib_rek_StartUp_DataIniter.ts';
import { phone, startGame } from '../../tools/look/browser.ts';
import { Hand, inPage, PATIENCE, stands, tap } from './finger.ts';

const FIRST = 20;
/** Pages that are open at the same time. */
const AT_ONCE = 4;
/** Not every game of luck is won at once. */
const TRIES = 2;
/** What may come after a level, and what leads on from it. */
const WAY_ON: Record<string, string> = {
  kwibo_vut_promote: 'okBtn',
  newGameOpenNode: 'm_btnClose',
  kwibo_vut_growthLineRoomLevelShow: 'm_btnClose',
  kwibo_vut_growthLineStudentGetShow: 'm_btnClose',
  treasurePanel: 'm_btnClose',
};

const mapOf = (mode: number) => (mode ? levelMaps[`levelMap_newGame${mode as 1}`] : levelMaps.levelMap2);
const marks = (levels: number) =>
  JSON.stringify(Object.fromEntries(Array.from({ length: levels }, (_, i) => [i + 1, 1])));

const game = await startGame('build');

/** Plays some levels in a row, by a player who has cleared all before them. */
async function play(mode: number, from: number, to: number): Promise<void> {
  const { page, faults } = await game.open(undefined, phone(300, 534, 1));
  const record: Record<string, string> = { firstTimeToPlay: 'false', [CLEAR_MAPS[mode]]: marks(from - 1) };
  for (const locked of [4, 5, 6, 7]) record[`hasOpenNewGame${locked}`] = 'true';
  await page.addInitScript(`for (const [name, value] of Object.entries(${JSON.stringify(record)}))
    localStorage.getItem('pertolo:lsd_' + name) ?? localStorage.setItem('pertolo:lsd_' + name, value);`);
  await page.goto(`${game.address}?dev`);
  await page.waitForFunction('window.game?.director.scene', undefined, PATIENCE);
  await page.evaluate(inPage);
  const hand = await Hand.on(page);
  const way = mode === 0 ? ['startBtn'] : mode === 7 ? ['newGameBtn1'] : ['newGameBtn2', `$newGame${mode}Btn`];
  for (const button of way) await tap(page, button);

  for (const design of mapOf(mode).slice(from - 1, to)) {
    await solve(design);
    const isLast = design === mapOf(mode).at(-1);
    if (design !== mapOf(mode)[to - 1] || isLast) await tap(page, isLast ? 'backBtnNode' : 'nextBtnNode');
    if (isLast) await stands(page, 'startBtn');
  }
  await page.context().close();
  if (faults.length) throw new Error(faults.join('\n'));

  async function solve(design: number): Promise<void> {
    const { right } = JSON.parse(
      readFileSync(`resources/kwibo_vut/prefab/level/kwibo_vut_level${design}.json`, 'utf8'),
    ).play;
    const over = `seen(...${JSON.stringify(['successUI', ...Object.keys(WAY_ON)])})?.name`;
    for (let tries = 1; ; tries++) {
      await stands(page, `kwibo_vut_level${design}`);
      try {
        for (const line of right) await hand.do(line);
        await page.waitForFunction(over, undefined, PATIENCE);
        break;
      } catch (error) {
        if (tries === TRIES) throw new Error(`level ${design}: ${error}`);
        await hand.do('lift');
        await tap(page, 'restartBtn');
      }
    }
    for (let name = await page.evaluate<string>(over); name !== 'successUI'; name = await page.evaluate<string>(over)) {
      await tap(page, WAY_ON[name]);
      await page.waitForFunction(over, undefined, PATIENCE);
    }
  }
}

const last = (mode: number): [number, number, number] => [mode, mapOf(mode).length, mapOf(mode).length];
// The longest first.
const plays = [[0, 1, FIRST / 2], [0, FIRST / 2 + 1, FIRST], ...[5, 1, 2, 3, 4, 6, 7].map(last)];
const only = process.argv.slice(2).map(Number);
if (only.length) plays.splice(0, plays.length, ...plays.filter(([mode]) => only.includes(mode)));
const total = plays.length;
let failed = 0;
const worker = async () => {
  for (let next = plays.shift(); next; next = plays.shift()) {
    const [mode, from, to] = next;
    const start = performance.now();
    await play(mode, from, to).catch(async error => {
      failed++;
      for (const c of game.browser.contexts())
        for (const pg of c.pages()) await pg.screenshot({ path: `/tmp/shot${mode}.png` });
      console.log(`mode ${mode}, levels ${from} to ${to}: ${error}`);
    });
    console.log(mode, from, to, ((performance.now() - start) / 1000).toFixed(1));
  }
};
await Promise.all(Array.from({ length: AT_ONCE }, worker));
await game.close();
console.log(`${total - failed} passed, ${failed} failed`);
process.exit(failed ? 1 : 0);
