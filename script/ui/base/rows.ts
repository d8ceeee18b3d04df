/** Lists whose rows are all copied from one hidden pattern. */
import { type Node, settle } from '../../../engine/index.ts';

export function fillRows<Info, Row>(
  holder: Node,
  pattern: Node,
  infos: readonly Info[],
  make: (row: Node, info: Info) => Row,
): Row[] {
  return infos.map(info => {
    const row = pattern.copy();
    row.active = true;
    return make(holder.add(row), info);
  });
}

/** Units from one row to the next. */
export const pitchOf = ({ children, arrange }: Node): number => children[0].height + (arrange?.gap ?? 0);

/** The card is as high as whole rows, so that the list on it cuts none of them when it opens. */
export function endAfterRow(holder: Node): void {
  const view = holder.parent!;
  const card = view.parent!;
  settle(card);
  const cut = (view.height - (holder.arrange?.pad ?? 0)) % pitchOf(holder);
  card.align = { ...card.align, bottom: card.align!.bottom! + cut };
  settle(card);
}
