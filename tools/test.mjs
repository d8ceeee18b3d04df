/** Everything that must hold before the game ships, one line a step; the output of a step shows when it fails. */
import { spawn } from 'node:child_process';

const bin = name => `node_modules/.bin/${name}`;
const STEPS = [
  ['types', `${bin('tsc')} -p . && ${bin('tsc')} -p tsconfig.game.json`],
  ['lint', `${bin('biome')} check . && ${bin('tsx')} tools/format.ts --check`],
  ['templates', `${bin('tsx')} tools/check/main.ts`],
  ['unit tests', `${bin('vitest')} run`],
  ['levels played', `${bin('tsx')} tools/play/main.ts`],
  ['build', `${bin('vite')} build --bypass-lock`],
  ['browser', `${bin('tsx')} test/browser/smoke.ts`, 'build'],
  ['painters and browsers', `${bin('tsx')} test/browser/painters.ts`, 'browser'],
  // One after another: two browsers without a graphics card take the whole machine.
  ['levels in the browser', `${bin('tsx')} test/browser/levels.ts`, 'painters and browsers'],
  ['host apps', `${bin('tsx')} test/browser/hosts.ts`, 'levels in the browser'],
];

// Set to "production" by some machines, it would hide what is only told while the game is developed.
delete process.env.NODE_ENV;

const done = new Map();

function step([name, command, after]) {
  const work = async () => {
    if (after && !(await done.get(after))) {
      console.log(`FAILED  ${name}  not tried, since "${after}" failed`);
      return false;
    }
    const start = performance.now();
    const { passed, output } = await new Promise(answer => {
      const child = spawn(command, { shell: true, stdio: ['ignore', 'pipe', 'pipe'] });
      let output = '';
      for (const stream of [child.stdout, child.stderr])
        stream.setEncoding('utf8').on('data', text => (output += text));
      child.on('close', code => answer({ passed: code === 0, output }));
    });
    const seconds = ((performance.now() - start) / 1000).toFixed(1);
    const last =
      output
        .trim()
        .split('\n')
        .findLast(line => /solved|Tests |templates read|Checked|Tried/.test(line)) ?? '';
    console.log(`${passed ? 'ok' : 'FAILED'}  ${name}  ${seconds} s  ${passed ? last.trim() : ''}`);
    if (!passed) console.log(output);
    return passed;
  };
  done.set(name, work());
}

for (const entry of STEPS) step(entry);
const results = await Promise.all(done.values());
const passed = results.filter(Boolean).length;
console.log(`${passed} passed, ${results.length - passed} failed`);
process.exit(passed === results.length ? 0 : 1);
