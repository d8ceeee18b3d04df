/** Installs what a fresh machine lacks: the packages, with `--browser` a Chromium as well, and for CI the other browsers. */
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { findChromium, findOthers, OTHER_PACKAGES } from './chromium.mjs';

/** A command that fails has said why, and nothing follows it. */
function run(command) {
  const { status } = spawnSync(command, { shell: true, stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
}

/** Packages by their folder, as npm notes them. */
const packagesIn = file => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : {});

function isInstalled() {
  const installed = packagesIn('node_modules/.package-lock.json');
  /** Optional ones are for other machines; the one without a folder is the game. */
  const isThere = ([folder, { version, optional }]) =>
    !folder || installed[folder]?.version === version || (optional && !installed[folder]);
  /** A folder that was copied from another machine, or is shared with one, may hold programs for that one. */
  const runsHere = ({ os = [process.platform], cpu = [process.arch] }) =>
    os.includes(process.platform) && cpu.includes(process.arch);
  return Object.values(installed).every(runsHere) && Object.entries(packagesIn('package-lock.json')).every(isThere);
}

if (!isInstalled()) run('npm ci --include=dev --no-audit --no-fund --loglevel=error');

if (process.argv.includes('--browser')) {
  const missing = findChromium() ? [] : ['chromium fonts-noto-cjk'];
  if (process.env.CI && findOthers().length < 2) missing.push(OTHER_PACKAGES);
  const canInstall = process.platform === 'linux' && process.getuid?.() === 0 && existsSync('/usr/bin/apt-get');
  if (canInstall && missing.length) {
    run('apt-get update -qq || true');
    for (const packages of missing)
      run(`apt-get install -y -qq --no-install-recommends ${packages} >/dev/null || true`);
  }
  if (!findChromium()) {
    console.error('This needs Chromium or Chrome. Install it, or name its program in the variable CHROMIUM.');
    process.exit(1);
  }
}
