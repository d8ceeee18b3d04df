/** A window over the running game with pages for developers. Folded, it is a small button that can be dragged about. */
import { Component, type ComponentClass, director, instantiate, Node } from '../../../../engine/index.ts';
import UITools from './tools/debug_rek_UITools.ts';

type Pages = Record<string, ComponentClass>;

const MARGIN = 16;
const TABS = 96;

export class DebugPanel extends Component {
  private static one?: DebugPanel;
  private readonly pages: Node[] = [];

  /** Stays through all changes of scene; asked for again, it only unfolds. */
  static open(picture: string, pages: Pages): void {
    if (DebugPanel.one?.node.parent !== director.world) {
      const node = new Node('debugPanel');
      node.zOrder = 1000;
      DebugPanel.one = node.addComponent(DebugPanel);
      DebugPanel.one.build(picture, pages);
      director.keep(node);
    }
    DebugPanel.one?.unfold(true);
  }

  private build(picture: string, pages: Pages): void {
    const window = instantiate({
      name: 'window',
      box: 'panel',
      size: [710, 860],
      nodes: [
        { name: 'title', text: '调试', font: 34, align: { top: 22, left: 34 } },
        { name: 'grip', size: [560, 72], align: { top: 8, left: 8 } },
        { name: 'fold', box: 'white', text: '×', font: 44, size: [88, 66], align: { top: 14, right: 20 } },
        {
          name: 'tabs',
          size: [678, 72],
          align: { top: TABS, centerX: 0 },
          arrange: { kind: 'row', gap: 10, live: true },
        },
        { name: 'corner', pic: 'noto:down-right-arrow', size: 48, align: { bottom: 6, right: 6 } },
      ],
    });
    const tabs = window.need('tabs');
    for (const [title, view] of Object.entries(pages)) {
      const page = new Node(title);
      page.active = false;
      page.setSize(678, 640);
      UITools.addWidget(page, TABS + 90, 56, MARGIN, MARGIN);
      page.addComponent(view);
      this.pages.push(page);
      window.add(page);
      UITools.addTextBtn(tabs, `tab${title}`, title, 158, 66).onTap(() => this.turnTo(page));
    }
    const bug = instantiate({ name: 'bug', pic: picture, size: 88, at: [-310, -560] });
    UITools.addDragTap(bug, () => this.unfold(true));
    UITools.addDrag(window.need('grip'), { moves: window });
    UITools.addSizeDrag(window.need('corner'), { moves: window });
    window.need('fold').on('touch-end', () => this.unfold(false));
    this.node.add(bug);
    this.node.add(window);
    this.turnTo(this.pages[0]);
  }

  private unfold(open: boolean): void {
    this.node.need('window').active = open;
    this.node.need('bug').active = !open;
  }

  private turnTo(page: Node): void {
    for (const other of this.pages) other.active = other === page;
  }
}
