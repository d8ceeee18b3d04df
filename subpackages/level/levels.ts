/** Which levels exist: every template in the level folder, by its number. A level joins the game by being built. */

const files = import.meta.env
  ? Object.keys(import.meta.glob('../../resources/kwibo_vut/prefab/level/*.json'))
  : process
      .getBuiltinModule('node:fs')
      .readdirSync(new URL('../../resources/kwibo_vut/prefab/level/', import.meta.url));

export const levels: readonly number[] = files
  .flatMap(file => file.match(/kwibo_vut_level(\d+)\.json$/)?.[1] ?? [])
  .map(Number)
  .sort((a, b) => a - b);
