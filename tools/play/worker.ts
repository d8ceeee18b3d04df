/** Plays the levels it is given and reports each with its faults; with "read" it first reads their templates. */
import type { Template } from '../../engine/index.ts';
import { pictureExists, picturesIn, unknownPicture } from '../assets/pictures.ts';
import { checkDrawing } from '../check/drawings.ts';
import { checkTemplate } from '../check/template.ts';
import { useFiles } from '../host.ts';
import { codeOf, readLevel } from '../levels.ts';
import { prove, useLevels } from './proof.ts';

const [reads, ...named] = process.argv.slice(2);
const levels = named.map(Number);

function read(design: number, template: Template): string[] {
  const shown = picturesIn(template);
  const missing = shown.filter(([key]) => !pictureExists(key));
  const drawings = new Set(shown.map(([key]) => key).filter(key => pictureExists(key) && !key.startsWith('noto:')));
  return [
    ...checkTemplate(`level/kwibo_vut_level${design}.json`, template),
    ...missing.map(([key, node]) => `node "${node}": ${unknownPicture(key)}`),
    ...[...drawings].flatMap(checkDrawing),
  ];
}

function faultsOf(design: number): string[] {
  try {
    const template = readLevel(design);
    const faults = reads ? read(design, template) : [];
    // What does not fit its component cannot be played.
    if (!faults.length) prove(design, template);
    return faults;
  } catch (error) {
    return [(error as Error).message];
  }
}

await useFiles(levels.map(codeOf));
useLevels();
// What the game tells on its console would stand among the faults.
console.error = () => {};
for (const level of levels) process.send!([level, faultsOf(level)]);
process.disconnect!();
