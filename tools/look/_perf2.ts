import { phone, startGame } from './browser.ts';

const game = await startGame('sources');
try {
  const { page, faults } = await game.open('tools/look/index.html', phone(390, 844, 2));
  await page.waitForFunction('window.game');
  const out = await page.evaluate(`(async () => {
    const e = await import('/engine/index.ts');
    const { loop, director, stage } = game;
    const holder = new e.Node('h'); director.world.add(holder); holder.position = director.world.ownBox.center;
    const pics = ['noto:red-apple','noto:school','noto:bell','noto:key','noto:locked','noto:light-bulb'];
    const nodes = [];
    for (let i = 0; i < 300; i++) nodes.push(holder.add(e.instantiate(i % 10 === 0 ? { box: 'white', text: 'a' + i, size: [100, 60] } : { pic: pics[i % 6], size: 60, shadow: i % 2 === 0 }, 'x')));
    nodes.forEach((n, i) => { n.position = e.vec((i % 20) * 35 - 350, Math.floor(i / 20) * 60 - 450); });
    await new Promise(r => setTimeout(r, 1000));
    const measure = async (label, work) => {
      const times = [[], []];
      const step = loop.step.bind(loop), draw = stage.draw.bind(stage);
      loop.step = dt => { work(); const t = performance.now(); step(dt); times[0].push(performance.now() - t); };
      stage.draw = dt => { const t = performance.now(); draw(dt); times[1].push(performance.now() - t); };
      await new Promise(r => setTimeout(r, 2500));
      loop.step = step; stage.draw = draw;
      const mid = list => list.sort((a, b) => a - b)[list.length >> 1].toFixed(3) + '/' + list[Math.floor(list.length * .95)].toFixed(3);
      return label + ': step ' + mid(times[0]) + ' draw ' + mid(times[1]) + ' frames ' + times[0].length;
    };
    return [
      await measure('idle', () => {}),
      await measure('one moves', () => { nodes[5].x += 1; }),
      await measure('all move', () => { for (const n of nodes) n.x += Math.random() - .5; }),
      await measure('30 move', () => { for (const n of nodes.slice(0, 30)) n.x += Math.random() - .5; }),
      await measure('text', () => { nodes[0].children[0].text = Math.random().toFixed(3); }),
    ].join('\\n');
  })()`);
  console.log(out, faults);
} finally {
  await game.close();
}
