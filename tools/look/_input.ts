import { phone, startGame } from './browser.ts';

const game = await startGame('sources');
const spec = {
  nodes: [
    { use: 'paper' },
    {
      name: 'field',
      box: 'field',
      text: '',
      at: [0, 400],
      size: [500, 100],
      with: { EditBox: { placeholder: '输入答案', maxLength: 4 } },
    },
    { name: 'a', box: 'green', text: '左上', at: [-250, 550], size: [200, 100], tap: true },
    { name: 'b', box: 'orange', text: '右下', at: [250, -550], size: [200, 100], tap: true },
  ],
};
const put = `(async () => { const e = await import('/engine/index.ts'); window.e = e; window.log = [];
  const root = e.instantiate(${JSON.stringify(spec)}, 'x'); root.setSize(750, 1334); root.position = e.director.world.ownBox.center; e.director.world.add(root); window.root = root;
  const box = root.find('field').get(e.EditBox); box.onChanged = t => log.push('changed ' + t); box.onEnded = () => log.push('ended ' + box.text); box.onReturn = () => log.push('return');
  for (const n of ['a', 'b']) for (const k of ['touch-start','touch-move','touch-end','touch-cancel']) root.find(n).on(k, ev => log.push(n + ' ' + k.slice(6) + ' ' + Math.round(ev.location.x) + ',' + Math.round(ev.location.y)));
})()`;
try {
  const { page, faults } = await game.open('tools/look/index.html', phone(375, 667));
  await page.waitForFunction('window.look');
  await page.evaluate(put);
  await page.waitForTimeout(500);
  const cdp = await page.context().newCDPSession(page);
  await page.touchscreen.tap(187, 133);
  await page.waitForTimeout(100);
  await cdp.send('Input.imeSetComposition', { text: 'pin', selectionStart: 3, selectionEnd: 3 });
  await cdp.send('Input.imeSetComposition', { text: "ping'guo", selectionStart: 8, selectionEnd: 8 });
  await page.waitForTimeout(100);
  await page.screenshot({ path: '/tmp/web/i1.png' });
  await cdp.send('Input.insertText', { text: '苹果' });
  await cdp.send('Input.insertText', { text: '真好吃' });
  await page.waitForTimeout(100);
  await page.screenshot({ path: '/tmp/web/i2.png' });
  console.log(await page.evaluate('log.splice(0).join("\\n")'));
  await page.touchscreen.tap(62, 58);
  console.log(await page.evaluate('log.splice(0).join("\\n")'));
  // hold 3 s with a little jitter
  const touch = (type: string, points: [number, number][]) =>
    cdp.send('Input.dispatchTouchEvent', {
      type: type as any,
      touchPoints: points.map(([x, y], id) => ({ x, y, id })),
    });
  await touch('touchStart', [[62, 58]]);
  for (let i = 0; i < 12; i++) {
    await page.waitForTimeout(250);
    await touch('touchMove', [[62 + (i % 2), 58]]);
  }
  await touch('touchMove', [[72, 58]]);
  await touch('touchMove', [[-50, 58]]);
  await page.waitForTimeout(50);
  await touch('touchEnd', []);
  console.log('hold:', await page.evaluate('log.splice(0).join("\\n")'));
  await page.setViewportSize({ width: 667, height: 375 });
  await page.waitForTimeout(500);
  await page.screenshot({ path: '/tmp/web/i3.png' });
  // phone turned counter-clockwise: its top is at the left; the green button top left of the phone is at the window's lower left
  await touch('touchStart', [[58, 375 - 62]]);
  await touch('touchEnd', []);
  console.log('turned:', await page.evaluate('log.splice(0).join("\\n")'));
  console.log(await page.evaluate('JSON.stringify([screen.orientation.angle, screen.orientation.type, e.view.ratio])'));
  console.log(faults);
} finally {
  await game.close();
}
