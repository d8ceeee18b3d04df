/** Installs what a fresh machine lacks: the packages, with `--browser` a Chromium for the tests, and for CI the others too. */
import { execSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { findChromium, findOthers, OTHER_PACKAGES } from './chromium.mjs';

const run = command => execSync(command, { stdio: 'inherit' });
const stamp = 'node_modules/.installed';
const wanted = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');

if (!existsSync(stamp) || readFileSync(stamp, 'utf8') !== wanted) {
  run('npm ci --no-audit --no-fund --loglevel=error');
  mkdirSync('node_modules', { recursive: true });
  writeFileSync(stamp, wanted);
}

if (process.argv.includes('--browser')) {
  const wanted = findChromium() ? [] : ['chromium fonts-noto-cjk'];
  if (process.env.CI && findOthers().length < 2) wanted.push(OTHER_PACKAGES);
  const canInstall = process.platform === 'linux' && process.getuid?.() === 0 && existsSync('/usr/bin/apt-get');
  if (canInstall && wanted.length) {
    run('apt-get update -qq || true');
    for (const packages of wanted) run(`apt-get install -y -qq --no-install-recommends ${packages} >/dev/null || true`);
  }
  if (!findChromium()) {
    console.error('The tests need Chromium or Chrome. Install it, or name its program in the variable CHROMIUM.');
    process.exit(1);
  }
}
