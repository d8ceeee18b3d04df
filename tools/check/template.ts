/** The rules for one template: it must fit its component, and its texts must fit their places. */
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { instantiate, Label, type Node, type Template, textWidth } from '../../engine/index.ts';
import { namesIn } from '../assets/bunches.ts';
import { effects } from '../assets/effects.ts';
import { projectRoot, readJson } from '../assets/files.ts';
import { missingGlyphs } from '../assets/glyphs.ts';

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

let faults: string[] = [];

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
  checkCode(`subpackages/${file.replace('.json', '.ts')}`);
}

/** Copied code that still bears the name of another level would take that one out of the built game, too. */
function checkCode(file: string): void {
  const name = file.split('/').pop()!.replace('.ts', '');
  if (existsSync(join(projectRoot, file)) && !namesIn(readFileSync(join(projectRoot, file), 'utf8')).includes(name))
    faults.push(`${file} exports no class "${name}"; call it like its file`);
}

const actKeys = new Set(Object.keys(schema.$defs.act.properties));
/** What an act can name. */
const actWords: [key: 'do' | 'side' | 'sound', words: string[]][] = [
  ['do', schema.$defs.act.properties.do.enum],
  ['side', schema.$defs.act.properties.side.enum],
  ['sound', Object.keys(effects)],
];
/** What "acts" can answer besides the refusal of things. */
const MOMENTS = ['right', 'wrong', 'tried', 'posed'];

/** Acts of things that are not there, and for things that are not there. */
function checkActs(file: string, { acts = {} }: Template, root: Node): void {
  for (const [moment, list] of Object.entries(acts)) {
    const things = MOMENTS.includes(moment) || moment.startsWith('= ') ? [] : moment.split(' on ');
    for (const name of [...things, ...Object.keys(list)])
      if (!root.find(name)) faults.push(`${file}: "acts" names "${name}", but there is no such node`);
    for (const [name, acts] of Object.entries(list))
      for (const act of [acts].flat()) {
        for (const key of Object.keys(act)) if (!actKeys.has(key)) faults.push(`${file}: an act has no "${key}"`);
        for (const [key, words] of actWords)
          if (act[key] && !words.includes(act[key]))
            faults.push(`${file}: an act has "${key}": "${act[key]}"; there are ${words.join(', ')}`);
        if (act.pic && !root.find(name)?.pic)
          faults.push(`${file}: "acts" changes the picture of "${name}", which begins without one`);
      }
  }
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

/** One line for each fault; `file` is the template's place below the folder of templates. */
export function checkTemplate(file: string, template: Template): string[] {
  faults = [];
  checkKeys(file, template, templateKeys);
  if (file.startsWith('level/')) checkLevel(file, template);
  // A piece is bound in the templates that use it.
  if (file.startsWith('piece/')) return faults;
  const root = instantiate(template, file.replace('.json', ''), fault => faults.push(fault));
  checkTexts(file, root);
  checkActs(file, template, root);
  return faults;
}
