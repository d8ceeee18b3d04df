/** Lists whose rows are all copied from one hidden pattern. */
import type { Node } from '../../../engine/index.ts';

export function fillRows<Info, Row>(
  holder: Node,
  pattern: Node,
  infos: readonly Info[],
  make: (row: Node, info: Info, index: number) => Row,
): Row[] {
  const rows = infos.map((info, index) => {
    const row = pattern.copy();
    row.active = true;
    return make(holder.add(row), info, index);
  });
  return rows;
}
