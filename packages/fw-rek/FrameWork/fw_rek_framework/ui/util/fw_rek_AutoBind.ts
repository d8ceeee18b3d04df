/** Binds the marked nodes of a template to the fields and touch handlers of a panel by their names. */
import {
  buttonOf,
  type Component,
  EditBox,
  Label,
  type Node,
  ProgressBar,
  Sprite,
} from '../../../../../../engine/index.ts';

/** What a name's ending asks for in place of the node. */
const PARTS = { _lbl: Label, _sp: Sprite, _pb: ProgressBar, _eb: EditBox };

/**
 * The node "$title_lbl" fills the field `$title_lbl` with its label, and the end of a touch on "$closeBtn" calls
 * `$$closeBtn_te`. Another mark than "$" binds the nodes that begin with it, to the same fields.
 */
export function quick(target: { node: Node }, mark = '$'): void {
  const members = target as unknown as Record<string, unknown>;
  for (const node of target.node.all()) {
    if (node === target.node || !node.name.startsWith(mark)) continue;
    const name = node.name.slice(mark.length);
    const kind = Object.entries(PARTS).find(([ending]) => name.endsWith(ending))?.[1];
    members[`$${name}`] = kind ? node.get<Label | Sprite | ProgressBar | EditBox>(kind) : node;
    const handler = `$$${name}_te`;
    if (typeof members[handler] === 'function')
      buttonOf(node).handlers.push({ component: target as Component, handler });
  }
}
