import { readFileSync } from 'node:fs';
import { phone, startGame } from './browser.ts';

const game = await startGame('sources');
try {
  const { page, faults } = await game.open('tools/look/index.html', phone(375, 667));
  await page.waitForFunction('window.game');
  await page.evaluate(
    async json => {
      const e = await import('/engine/index.ts' as string);
      e.registerComponents({ EditBox: e.EditBox, ScrollView: e.ScrollView });
      const node = e.instantiate(json, 'demo');
      node.setSize(750, 1334);
      node.position = e.director.world.ownBox.center;
      e.director.world.add(node);
      const p = new e.Node('paint');
      p.setSize(300, 100);
      p.position = e.vec(-200, 40);
      p.addComponent(e.Paint, (x: any) => {
        x.draw({
          points: [e.vec(-140, 0), e.vec(-60, 40), e.vec(0, -30), e.vec(120, 20)],
          width: 24,
          color: '#43c59e',
        });
        x.draw({ points: [e.vec(-100, -40), e.vec(100, 40)], width: 10, color: '#ffffff', erase: true });
      });
      node.add(p);
    },
    JSON.parse(readFileSync('/tmp/web/demo.json', 'utf8')),
  );
  await page.waitForTimeout(1200);
  await page.screenshot({ path: '/tmp/web/demo.png' });
  console.log(faults.join('\n'));
} finally {
  await game.close();
}
