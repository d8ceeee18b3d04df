/** What the running game is made of: its nodes, the components of the chosen node, and what the chosen one holds. */
import { type Component, director, type Node } from '../../../../../engine/index.ts';
import { DebugView } from './debug_rek_DebugView.ts';

type Item<T> = { tag: T };

export class SceneView extends DebugView {
  nodesRoot!: Node;
  cpmsRoot!: Node;
  pptsRoot!: Node;

  override onLoad(): void {
    const { height } = this.addButtons({ showActive: '只看显示的', showAll: '全部节点' }, 2);
    const third = this.node.width / 3;
    this.nodesRoot = this.addColumn(0, 2 * third + 4, height);
    this.cpmsRoot = this.addColumn(third + 4, third + 4, height);
    this.pptsRoot = this.addColumn(2 * third + 4, 0, height);
  }

  override start(): void {
    this.on_showActive_tap();
  }

  on_showActive_tap(): void {
    this.clearNodeItems();
    this.printScene(false);
  }

  on_showAll_tap(): void {
    this.clearNodeItems();
    this.printScene(true);
  }

  on_nodeItem_tap({ tag }: Item<Node>): void {
    this.clearCpmItems();
    this.printCpm(tag);
  }

  on_cpmItem_tap({ tag }: Item<Component>): void {
    this.clearPptItems();
    this.printPpt(tag);
  }

  clearNodeItems = () => this.nodesRoot.destroyChildren();
  clearCpmItems = () => this.cpmsRoot.destroyChildren();
  clearPptItems = () => this.pptsRoot.destroyChildren();

  /** Indented by depth; without the panel itself. */
  private printScene(all: boolean): void {
    const lines: { name: string; text: string; tag: Node }[] = [];
    const visit = (node: Node, depth: number) => {
      if (!node.active && !all) return;
      lines.push({ name: 'nodeItem', text: `${'· '.repeat(depth)}${node.name || '—'}`, tag: node });
      for (const child of node.children) visit(child, depth + 1);
    };
    if (director.scene) visit(director.scene, 0);
    this.addLines(this.nodesRoot, lines);
  }

  private printCpm(node: Node): void {
    const { x, y, width, height, opacity } = node;
    const where = `${[x, y].map(Math.round)}\n${Math.round(width)} × ${Math.round(height)}\n${Math.round(opacity)}`;
    const parts = node.components.map(part => ({ name: 'cpmItem', text: part.constructor.name, tag: part }));
    this.addLines(this.cpmsRoot, [{ text: where, color: '#a0722c' }, ...parts]);
  }

  private printPpt(component: Component): void {
    const short = (value: unknown) =>
      value && typeof value === 'object' ? `[${value.constructor?.name}]` : String(value).slice(0, 60);
    const held = Object.entries(component).filter(([name, value]) => name !== 'node' && typeof value !== 'function');
    this.addLines(
      this.pptsRoot,
      held.map(([name, value]) => ({ text: `${name}: ${short(value)}` })),
    );
  }
}
