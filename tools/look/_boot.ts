import { phone, startGame } from './browser.ts';

const game = await startGame('sources');
try {
  const { page, faults } = await game.open('', phone(390, 844));
  await page.waitForTimeout(3000);
  await page.screenshot({ path: '/tmp/web/boot.png' });
  console.log(faults.map(f => f.slice(0, 300)).join('\n'));
  console.log(await page.evaluate('window.game && game.director.sceneName'));
} finally {
  await game.close();
}
