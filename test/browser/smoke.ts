/** Plays the built game in a real browser with a finger, from the home scene through the first level to the second. */
import { readFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { phone, startGame } from '../../tools/look/browser.ts';

const PATIENCE = { timeout: 20_000 };
/** A button that has just come up may still be on its way. Milliseconds. */
const ARRIVAL = 700;

const template = JSON.parse(readFileSync('resources/kwibo_vut/prefab/level/kwibo_vut_level1.json', 'utf8'));

/** Runs inside the page: what stands there under a name, and where a finger would have to touch it. */
const inPage = `
  window.seen = name => [...game.director.world.all()].find(n => n.name === name && n.isActiveInTree && n.opacity > 200);
  window.placeOf = name => {
    const { x, y } = seen(name).worldBox().center;
    const { width, height } = document.querySelector('canvas').getBoundingClientRect();
    return [(x / game.view.width) * width, (1 - y / game.view.height) * height];
  };
`;

async function tap(page: Page, name: string): Promise<void> {
  await page.waitForFunction(`!!seen('${name}')`, undefined, PATIENCE);
  await page.waitForTimeout(ARRIVAL);
  const [x, y] = await page.evaluate<[number, number]>(`placeOf('${name}')`);
  await page.touchscreen.tap(x, y);
}

/** How many colours a small copy of the screen has; an empty one has a few. */
const colours = (page: Page) =>
  page.evaluate<number>(`new Promise(done => requestAnimationFrame(() => {
    game.loop.changes++;
    game.stage.draw(0);
    const sheet = document.createElement('canvas').getContext('2d');
    sheet.drawImage(document.querySelector('canvas'), 0, 0, 300, 150);
    const { data } = sheet.getImageData(0, 0, 300, 150);
    done(new Set(Array.from({ length: 300 * 150 }, (_, i) => data.slice(i * 4, i * 4 + 3).join())).size);
  }))`);

const game = await startGame('build');
const complaints: string[] = [];
try {
  const { page, faults } = await game.open('?dev', phone(390, 844));
  await page.waitForFunction('window.game?.director.scene', undefined, PATIENCE);
  await page.evaluate(inPage);
  await tap(page, 'm_imgEgg1');
  await tap(page, 'startBtn');
  await page.waitForFunction(`!!seen('kwibo_vut_level1')`, undefined, PATIENCE);
  if ((await colours(page)) < 50) complaints.push('the first level is a nearly empty screen');
  for (const line of template.play.right) await tap(page, /^tap (\w+)$/.exec(line)![1]);
  await tap(page, 'nextBtnNode');
  await page.waitForFunction(`!!seen('kwibo_vut_level2')`, undefined, PATIENCE);
  complaints.push(...faults);
} catch (error) {
  complaints.push(String(error));
} finally {
  await game.close();
}
for (const complaint of complaints) console.log(complaint);
console.log(complaints.length ? '0 passed, 1 failed' : '1 passed, 0 failed');
process.exit(complaints.length ? 1 : 0);
