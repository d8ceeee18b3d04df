/**
 * Reads every template with its component and names the file and node at fault: fields that nothing fills, handlers
 * that do not exist, pictures that are missing, misspelt keys, texts that are too long for their place.
 */
import { join } from 'node:path';
import { instantiate, Label, type Node, onFault, type Template, textWidth } from '../../engine/index.ts';
import { filesBelow, projectRoot, readJson } from '../assets/files.ts';
import { missingGlyphs } from '../assets/glyphs.ts';
import { missingPictures } from '../assets/pictures.ts';
import { useFiles } from '../host.ts';

const folder = 'resources/kwibo_vut/prefab';
const schema = readJson(join(projectRoot, 'tools/check/template.schema.json'));
const nodeKeys = new Set(Object.keys(schema.$defs.node.properties));
const templateKeys = new Set([...nodeKeys, ...Object.keys(schema.properties)]);

/** What a level must say about itself, with the longest and shortest it may be, in characters. */
const TEXTS: [keyof Template & string, number, number][] = [
  ['question', 2, 60],
  ['hint', 1, 20],
  ['answer', 1, 54],
  ['praise', 3, 33],
];
/** The question's line is this many font sizes wide, and has at most three lines. */
const QUESTION_WIDTH = 660 / 50;

const faults: string[] = [];

function checkKeys(file: string, spec: Template, known: Set<string>): void {
  for (const key of Object.keys(spec))
    if (!known.has(key)) faults.push(`${file}: node "${spec.name ?? ''}" has an unknown key "${key}"`);
  for (const child of [...(spec.nodes ?? []), ...Object.values(spec.set ?? {})]) checkKeys(file, child, nodeKeys);
}

function checkLevel(file: string, template: Template): void {
  for (const [key, least, most] of TEXTS) {
    const length = [...String(template[key] ?? '')].length;
    if (length < least || length > most)
      faults.push(`${file}: "${key}" has ${length} characters, ${least} to ${most} are wanted`);
  }
  const lines = (template.question ?? '').split('\n').reduce((n, l) => n + Math.ceil(textWidth(l) / QUESTION_WIDTH), 0);
  if (lines > 3) faults.push(`${file}: the question takes ${lines} lines, three at the most`);
}

/** Texts that stick out of the frame, and letters that the font does not have. */
function checkTexts(file: string, root: Node): void {
  for (const label of root.getAll(Label)) {
    const missing = missingGlyphs(label.text).filter(c => !/\p{Extended_Pictographic}/u.test(c));
    if (missing.length) faults.push(`${file}: the font has no "${missing.join('')}" (text "${label.text}")`);
    if (!label.fit && label.node.width > 750)
      faults.push(
        `${file}: "${label.text}" is ${Math.round(label.node.width)} units wide; give it "wrap" or a smaller "font"`,
      );
  }
}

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
for (const [file, template] of templates) {
  checkKeys(file, template, templateKeys);
  if (file.startsWith('level/')) checkLevel(file, template);
  // A piece is bound in the templates that use it.
  if (file.startsWith('piece/')) continue;
  checkTexts(
    file,
    instantiate(template, file.replace('.json', ''), fault => faults.push(fault)),
  );
}
faults.push(...missingPictures(projectRoot));
report();
