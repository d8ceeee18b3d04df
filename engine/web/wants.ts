/** Finds out from a template what must be there before it can be shown. */
import type { NodeSpec } from '../index.ts';

/** Shown size of pictures that stand without one, in units. */
const USUAL_SIZE = 200;

export type Pieces = Record<string, NodeSpec>;

/** What a template names, in itself and in the pieces that it uses. */
interface Wants {
  components: Set<string>;
  /** Longer side at which each picture is shown, in units. */
  pictures: Map<string, number>;
  /** Pictures that repeat themselves, at their own size. */
  tiles: Set<string>;
  letters: Set<string>;
}

export function wantsOf(value: unknown, pieces: Pieces, all: Wants = empty(), size = 0): Wants {
  // Names of nodes and components are not written anywhere, and plain letters come with the Chinese ones.
  if (typeof value === 'string') for (const letter of value) if (letter > '~') all.letters.add(letter);
  if (Array.isArray(value)) for (const each of value) wantsOf(each, pieces, all, size);
  else if (value && typeof value === 'object') {
    const spec = value as Record<string, unknown>;
    const own = Math.max(0, ...[spec.size ?? size].flat().map(Number)) || USUAL_SIZE;
    // What is hidden at first may look its part a little later.
    const wants = spec.hidden ? { ...empty(), components: all.components } : all;
    if (typeof spec.component === 'string') wants.components.add(spec.component);
    // All classes that a template can stand on lie in one module.
    if (typeof spec.frame === 'string') wants.components.add('frames');
    for (const name of Object.keys(spec.with ?? {})) wants.components.add(name);
    if (typeof spec.use === 'string') wantsOf(pieces[spec.use], pieces, wants, own);
    for (const [key, inner] of Object.entries(spec)) {
      if (key !== 'pic' && key !== 'icon' && key !== 'pics') wantsOf(inner, pieces, wants, own);
      else if (spec.tiles) wants.tiles.add(String(inner));
      else for (const pic of [inner].flat()) if (pic && typeof pic === 'string') need(wants, pic, own);
    }
  }
  return all;
}

const empty = (): Wants => ({ components: new Set(), pictures: new Map(), tiles: new Set(), letters: new Set() });

function need({ pictures: all }: Wants, pic: string, size: number): void {
  all.set(pic, Math.max(size, all.get(pic) ?? 0));
}
