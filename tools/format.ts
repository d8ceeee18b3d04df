/**
 * Formats and lints: `npm run format`, or `npm run format -- FILE…` for some files alone. Templates get a line for each
 * node that fits on one, however they were written. With `--check` it only names the templates that are not formatted.
 */
import { spawnSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join, relative } from 'node:path';
import { filesBelow, projectRoot, readJson } from './assets/files.ts';

const TEMPLATES = 'resources/kwibo_vut/prefab';
const biome = join(projectRoot, 'node_modules/.bin/biome');

/** The formatter keeps an object open whose first key stands on a new line, so they are all closed first. */
const closed = (json: string) => json.replace(/\{\s*\n\s*/g, '{ ');

/** Works on copies, so that nobody meets a file half done. */
function formatted(files: string[]): [file: string, before: string, after: string][] {
  const texts = files.map((file): [string, string] => [file, readFileSync(join(projectRoot, file), 'utf8')]);
  const folder = mkdtempSync(join(tmpdir(), 'format-'));
  const { formatter, json } = readJson(join(projectRoot, 'biome.json'));
  writeFileSync(join(folder, 'biome.json'), JSON.stringify({ formatter, json }));
  for (const [file, text] of texts) {
    mkdirSync(join(folder, dirname(file)), { recursive: true });
    writeFileSync(join(folder, file), closed(text));
  }
  const { status, stderr } = spawnSync(biome, ['format', '--write', '.'], { cwd: folder, encoding: 'utf8' });
  if (status) console.error(stderr);
  const result = texts.map(([file, text]): [string, string, string] => [
    file,
    text,
    status ? text : readFileSync(join(folder, file), 'utf8'),
  ]);
  rmSync(folder, { recursive: true });
  return result;
}

const named = process.argv.slice(2).filter(word => word !== '--check');
const checks = process.argv.includes('--check');
const files = named.map(file => relative(projectRoot, file).replaceAll('\\', '/'));
const templates = files.length
  ? files.filter(file => file.startsWith(TEMPLATES) && file.endsWith('.json'))
  : filesBelow(projectRoot, TEMPLATES, '.json');

const unlike = templates.length ? formatted(templates).filter(([, before, after]) => before !== after) : [];
if (checks) {
  for (const [file] of unlike) console.log(`${file} is not formatted; run "npm run format -- ${file}"`);
  process.exit(unlike.length ? 1 : 0);
}
for (const [file, , after] of unlike) writeFileSync(join(projectRoot, file), after);
process.exit(
  spawnSync(biome, ['check', '--write', ...(files.length ? files : ['.'])], { stdio: 'inherit' }).status ?? 1,
);
