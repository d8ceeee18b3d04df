/** A page of the debug panel. Whatever is tapped on it calls the page's operation `on_` + its name + `_tap`. */
import { Component, instantiate, type Node, ScrollView, settle } from '../../../../../engine/index.ts';
import UITools from '../tools/debug_rek_UITools.ts';

const BUTTON = { height: 72, font: 28 };
const LINE = { font: 24, pad: 8 };

export class DebugView extends Component {
  protected tap(name: string, thing: Node): void {
    const operation = (this as unknown as Record<string, unknown>)[`on_${name}_tap`];
    if (typeof operation === 'function') operation.call(this, thing);
  }

  /** Buttons in rows, from names to captions. */
  protected addButtons(captions: Record<string, string>, columns: number): Node {
    const width = (this.node.width - 12 * (columns - 1)) / columns;
    const rows = Math.ceil(Object.keys(captions).length / columns);
    const size = [this.node.width, rows * (BUTTON.height + 16)] as [number, number];
    const grid = this.node.add(
      instantiate({ size, align: { top: 0 }, arrange: { kind: 'grid', columns, gap: 12, live: true } }),
    );
    for (const [name, caption] of Object.entries(captions)) {
      const button = UITools.createTextBtn(name, caption, width, BUTTON.height, BUTTON.font);
      grid.add(button.onTap(() => this.tap(name, button.node)).node);
    }
    return grid;
  }

  /** A column that scrolls, beneath the buttons; gives the node that holds its lines. */
  protected addColumn(left: number, right: number, top: number): Node {
    const column = this.node.add(
      instantiate({
        align: { left, right, top, bottom: 0 },
        box: { fill: '#fffdf6', radius: 16 },
        with: { ScrollView: {} },
        nodes: [
          { name: 'lines', anchor: [0.5, 1], align: { top: 0 }, arrange: { kind: 'column', wraps: true, live: true } },
        ],
      }),
    );
    settle(column);
    return column.need('lines');
  }

  protected addLines(holder: Node, lines: { text: string; color?: string; name?: string; tag?: unknown }[]): void {
    const wrap = holder.parent!.width - 2 * LINE.pad;
    for (const { text, color, name = 'line', tag } of lines) {
      const line = instantiate({ name, text, color, font: LINE.font, wrap, textAlign: 'left' });
      // Lines begin at the same edge, however long they are.
      const row = instantiate({ name, size: [wrap, line.height + LINE.pad] });
      line.x = (line.width - wrap) / 2;
      row.add(line);
      if (tag !== undefined) row.on('touch-end', () => this.tap(name, Object.assign(row, { tag })));
      holder.add(row);
    }
  }

  protected scrollOf(holder: Node): ScrollView {
    return holder.parent!.get(ScrollView)!;
  }
}
