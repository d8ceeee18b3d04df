/** What templates refer to: the pieces and looks that they share, and components that are loaded when they are named. */
import type { NodeSpec } from './engine/index.ts';
import type { Content } from './engine/web/index.ts';
import looks from './resources/kwibo_vut/prefab/looks.json' with { type: 'json' };

const pieces = import.meta.glob<NodeSpec>('./resources/kwibo_vut/prefab/piece/*.json', {
  eager: true,
  import: 'default',
});

export const content: Content = {
  looks,
  pieces: Object.fromEntries(
    Object.entries(pieces).map(([file, piece]) => [file.replace(/^.*\/|\.json$/g, ''), piece]),
  ),
  modules: import.meta.glob([
    './subpackages/level/frames.ts',
    './subpackages/level/kwibo_vut_*.ts',
    './subpackages/level/kit/kwibo_vut_*.ts',
  ]),
};
