/** Which levels exist, and what each of them says: all of it comes from the templates in the level folder. */
import { resources, type Template } from '../../engine/index.ts';

/** A level joins the game by being built. A build finds the line with `glob` and puts the numbers there (`tools/assets/bunches.ts`). */
const files = import.meta.env
  ? Object.keys(import.meta.glob('../../resources/kwibo_vut/prefab/level/*.json'))
  : process
      .getBuiltinModule('node:fs')
      .readdirSync(new URL(/* @vite-ignore */ '../../resources/kwibo_vut/prefab/level/', import.meta.url));

/** Design numbers, ascending. */
export const levels: readonly number[] = files
  .flatMap(file => file.match(/kwibo_vut_level(\d+)\.json$/)?.[1] ?? [])
  .map(Number)
  .sort((a, b) => a - b);

export const levelPath = (design: number): string => `kwibo_vut/prefab/level/kwibo_vut_level${design}`;

/** What a level says about itself. It is known as soon as the level has been loaded or preloaded. */
export function levelText(design: number): Pick<Template, 'question' | 'hint' | 'answer' | 'praise'> {
  return resources.peek<Template>(levelPath(design)) ?? {};
}
