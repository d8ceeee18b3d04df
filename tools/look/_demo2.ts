import { readFileSync } from 'node:fs';
import { phone, startGame } from './browser.ts';

const game = await startGame('sources');
const place = (json: any) => `(async json => {
    const e = await import('/engine/index.ts');
    e.registerComponents({ EditBox: e.EditBox, ScrollView: e.ScrollView });
    const node = e.instantiate(json, 'demo');
    node.position = e.director.world.ownBox.center; if (json.full) node.setSize(e.director.world.width, e.director.world.height); else node.setSize(750,1334);
    e.director.world.add(node); window.e = e;
  })(${JSON.stringify(json)})`;
const demo = JSON.parse(readFileSync('/tmp/web/demo.json', 'utf8'));
try {
  const a = await game.open('tools/look/index.html', { viewport: { width: 1280, height: 800 } });
  await a.page.waitForFunction('window.game');
  await a.page.evaluate(place(demo));
  await a.page.waitForTimeout(600);
  const k = 800 / 1334,
    x0 = (1280 - 750 * k) / 2;
  const at = (x: number, y: number) => [x0 + (375 + x) * k, (667 - y) * k] as [number, number];
  await a.page.mouse.move(...at(-120, -170));
  await a.page.mouse.down();
  await a.page.waitForTimeout(300);
  await a.page.screenshot({ path: '/tmp/web/d1.png' });
  await a.page.mouse.up();
  await a.page.mouse.click(...at(-20, -460));
  await a.page.keyboard.type('hello 1');
  await a.page.keyboard.down('Shift');
  await a.page.mouse.click(...at(-260, 250));
  await a.page.keyboard.up('Shift');
  await a.page.click('#help summary');
  await a.page.keyboard.down('2');
  await a.page.waitForTimeout(300);
  await a.page.screenshot({ path: '/tmp/web/d2.png' });
  console.log(a.faults.join('\n'));
  const b = await game.open('tools/look/index.html', phone(768, 1024));
  await b.page.waitForFunction('window.game');
  await b.page.evaluate(place({ ...demo, full: true }));
  await b.page.waitForTimeout(600);
  await b.page.screenshot({ path: '/tmp/web/d3.png' });
  console.log(b.faults.join('\n'));
} finally {
  await game.close();
}
