/** Plays the levels it is given and reports each with its faults; with "read" it first reads their templates. */
import type { Template } from '../../engine/index.ts';
import { pictureExists, picturesIn, unknownPicture } from '../assets/pictures.ts';
import { checkTemplate } from '../check/template.ts';
import { useFiles } from '../host.ts';
import { readLevel } from '../levels.ts';
import { prove, useLevels } from './proof.ts';

const [reads, ...levels] = process.argv.slice(2);

function read(design: string, template: Template): string[] {
  const missing = picturesIn(template).filter(([key]) => !pictureExists(key));
  return [
    ...checkTemplate(`level/kwibo_vut_level${design}.json`, template),
    ...missing.map(([key, node]) => `node "${node}": ${unknownPicture(key)}`),
  ];
}

function faultsOf(design: string): string[] {
  try {
    const template = readLevel(Number(design));
    const faults = reads ? read(design, template) : [];
    // What does not fit its component cannot be played.
    if (!faults.length) prove(Number(design), template);
    return faults;
  } catch (error) {
    return [(error as Error).message];
  }
}

await useFiles();
useLevels();
for (const level of levels) process.send!([Number(level), faultsOf(level)]);
process.disconnect();
