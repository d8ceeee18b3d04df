/**
 * Plays levels the way a player would and says what is wrong with them: `npm run play`, `npm run play -- 17 20-25`.
 * Levels that are named are also read by the rules for templates, and their code by the type check.
 */
import { type ChildProcess, exec, fork } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { join, relative } from 'node:path';
import { projectRoot } from '../assets/files.ts';
import { allLevels, codeOf, namedLevels } from '../levels.ts';

/** Processes that play side by side, each with at least so many levels. */
const PROCESSES = 4;
const LEAST = 60;

const named = process.argv.slice(2);

/** Faults of each level. */
const told = new Map<number, string[]>();
const tell = (design: number, faults: string[]) => told.set(design, [...(told.get(design) ?? []), ...faults]);

/** Plays some of the levels in a process of their own. */
function play(levels: number[]): Promise<void> {
  return new Promise(done => {
    const player: ChildProcess = fork(
      join(import.meta.dirname, 'worker.ts'),
      [named.length ? 'read' : '', ...levels.map(String)],
      {
        execArgv: process.execArgv,
        stdio: ['ignore', 'ignore', 'inherit', 'ipc'],
      },
    );
    const left = new Set(levels);
    player.on('message', ([design, faults]: [number, string[]]) => {
      left.delete(design);
      tell(design, faults);
    });
    player.on('exit', () => {
      for (const design of left) tell(design, ['the player broke down before it was through']);
      done();
    });
  });
}

/** The level's own code, and what it stands on. */
function filesOf(file: string, found = new Set<string>()): Set<string> {
  if (found.has(file) || !existsSync(file)) return found;
  found.add(file);
  for (const [, path] of readFileSync(file, 'utf8').matchAll(/from '(\.\.?\/[^']+)'/g)) {
    const next = join(file, '..', path);
    if (next.includes('subpackages')) filesOf(next, found);
  }
  return found;
}

/** Faults of types, without those in files that others may be working on. */
function checkTypes(levels: number[]): Promise<void> {
  return new Promise(done => {
    const command = 'node_modules/.bin/tsc -p tsconfig.game.json --pretty false';
    exec(command, { cwd: projectRoot, maxBuffer: 1e8 }, (_error, output) => {
      const lines = output.split('\n');
      for (const design of levels) {
        const files = filesOf(join(projectRoot, `subpackages/level/kwibo_vut_level${codeOf(design)}.ts`));
        const own = [...files].map(file => `${relative(projectRoot, file)}(`);
        tell(
          design,
          lines.filter(line => own.some(file => line.startsWith(file))),
        );
      }
      done();
    });
  });
}

const begin = performance.now();
const levels = named.length ? namedLevels(named) : allLevels();
const count = Math.min(PROCESSES, Math.ceil(levels.length / LEAST));
const shares = Array.from({ length: count }, (_, i) => levels.filter((_, n) => n % count === i));
await Promise.all([...shares.map(play), ...(named.length ? [checkTypes(levels)] : [])]);

const failed = levels.filter(design => told.get(design)?.length);
for (const design of failed) for (const fault of told.get(design)!) console.log(`level ${design}: ${fault}`);
console.log(`played in ${((performance.now() - begin) / 1000).toFixed(1)} s`);
console.log(`${levels.length - failed.length} solved, ${failed.length} failed`);
process.exit(failed.length || !levels.length ? 1 : 0);
