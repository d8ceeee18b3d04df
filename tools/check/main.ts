/**
 * Reads every template with its component and names the file and node at fault: fields that nothing fills, handlers
 * that do not exist, pictures that are missing, misspelt keys, texts that are too long for their place.
 */
import { join } from 'node:path';
import { onFault, type Template } from '../../engine/index.ts';
import { filesBelow, projectRoot, readJson } from '../assets/files.ts';
import { missingPictures } from '../assets/pictures.ts';
import { useFiles } from '../host.ts';
import { checkDrawings } from './drawings.ts';
import { checkTemplate } from './template.ts';

const folder = 'resources/kwibo_vut/prefab';
const faults: string[] = [];

/** Ends with one line for each fault. */
function report(): never {
  for (const fault of faults) console.log(fault);
  console.log(`${files.length} templates read, ${faults.length} faults`);
  process.exit(faults.length ? 1 : 0);
}

const files = filesBelow(projectRoot, folder, '.json').filter(f => !f.endsWith('looks.json'));
const templates = files.flatMap((file): [file: string, template: Template][] => {
  try {
    return [[file.replace(`${folder}/`, ''), readJson(join(projectRoot, file))]];
  } catch (error) {
    faults.push((error as Error).message);
    return [];
  }
});
// As long as one cannot be read, nothing sure can be said of the others.
if (faults.length) report();

onFault((error, where) => faults.push(`${where}: ${error}`));
await useFiles();
for (const [file, template] of templates) faults.push(...checkTemplate(file, template));
faults.push(...missingPictures(projectRoot), ...checkDrawings());
report();
