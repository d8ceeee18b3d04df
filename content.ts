/** What templates refer to: the pieces and looks that they share, and components that are loaded when they are named. */
import type { NodeSpec } from './engine/index.ts';
import type { Content } from './engine/web/index.ts';
import looks from './resources/kwibo_vut/prefab/looks.json' with { type: 'json' };

/** In the built game each template brings the pieces that it uses. */
const pieces = import.meta.env.PACKED
  ? {}
  : import.meta.glob<NodeSpec>('./resources/kwibo_vut/prefab/piece/*.json', { eager: true, import: 'default' });

export const content: Content = {
  looks,
  pieces: Object.fromEntries(
    Object.entries(pieces).map(([file, piece]) => [file.replace(/^.*\/|\.json$/g, ''), piece]),
  ),
  modules: async () => (await import('./subpackages/level/modules.ts')).modules,
};
