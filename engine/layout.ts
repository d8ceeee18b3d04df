/** Places nodes by the edges of what holds them, and arranges rows, columns and grids. */
import { loop } from './loop.ts';
import type { Node } from './node.ts';

/** Distances from the parent's edges or middle, in units; two opposite edges stretch the node. */
export interface Align {
  top?: number;
  bottom?: number;
  left?: number;
  right?: number;
  /** Offset from the parent's middle, across and up. */
  centerX?: number;
  centerY?: number;
}

export interface Arrange {
  kind: 'row' | 'column' | 'grid';
  gap?: number;
  /** Gap between the rows of a grid; as `gap` when left out. */
  gapY?: number;
  pad?: number;
  /** Cells in a row of a grid. */
  columns?: number;
  /** The node takes the size of what it holds. */
  wraps?: boolean;
  /** Arranges again in every frame in which cells came, went, were hidden or changed their size; else only once. */
  live?: boolean;
}

export function alignNode(node: Node): void {
  const { align, parent } = node;
  if (!align || !parent) return;
  const { left, right, top, bottom } = parent.ownBox;
  if (align.left !== undefined && align.right !== undefined)
    node.width = (right - left - align.left - align.right) / (node.scaleX || 1);
  if (align.top !== undefined && align.bottom !== undefined)
    node.height = (top - bottom - align.top - align.bottom) / (node.scaleY || 1);
  const w = node.width * Math.abs(node.scaleX);
  const h = node.height * Math.abs(node.scaleY);
  if (align.left !== undefined) node.x = left + align.left + w * node.anchorX;
  else if (align.right !== undefined) node.x = right - align.right - w * (1 - node.anchorX);
  else if (align.centerX !== undefined) node.x = (left + right) / 2 + align.centerX;
  if (align.bottom !== undefined) node.y = bottom + align.bottom + h * node.anchorY;
  else if (align.top !== undefined) node.y = top - align.top - h * (1 - node.anchorY);
  else if (align.centerY !== undefined) node.y = (top + bottom) / 2 + align.centerY;
}

function arrangeNode(node: Node, arrange: Arrange): void {
  const { kind, gap = 0, gapY = gap, pad = 0 } = arrange;
  const cells = node.children.filter(c => c.active);
  const columns = kind === 'row' ? cells.length : kind === 'column' ? 1 : (arrange.columns ?? 1);
  const rows: Node[][] = [];
  for (let i = 0; i < cells.length; i += Math.max(1, columns)) rows.push(cells.slice(i, i + columns));
  // What beats or grows just now keeps the room that it has at rest.
  const wide = (c: Node) => c.width * (c.isMoving ? 1 : Math.abs(c.scaleX));
  const high = (c: Node) => c.height * (c.isMoving ? 1 : Math.abs(c.scaleY));
  const heights = rows.map(row => Math.max(...row.map(high)));
  const widths = rows.map(row => row.reduce((sum, c) => sum + wide(c), 0) + gap * (row.length - 1));
  const total = heights.reduce((sum, h) => sum + h, 0) + gapY * Math.max(0, rows.length - 1);
  if (arrange.wraps) node.setSize(Math.max(0, ...widths) + 2 * pad, total + 2 * pad);
  const { left, right, top, bottom } = node.ownBox;
  let y = kind === 'row' ? (top + bottom) / 2 + total / 2 : top - pad;
  rows.forEach((row, r) => {
    let x = kind === 'column' ? left : kind === 'grid' ? left + pad : (left + right) / 2 - widths[r] / 2;
    for (const cell of row) {
      const w = wide(cell);
      cell.x = kind === 'column' ? (left + right) / 2 + w * (cell.anchorX - 0.5) : x + w * cell.anchorX;
      cell.y = y - heights[r] / 2 + high(cell) * (cell.anchorY - 0.5);
      x += w + gap;
    }
    y -= heights[r] + gapY;
  });
}

/** Holders whose cells are no longer as they were arranged. */
const untidy = new Set<Node>();

export function cellsChanged(holder?: Node): void {
  if (holder?.arrange?.live) untidy.add(holder);
}

loop.hook('after-timers', () => {
  // Those that grow while their cells are arranged may make others untidy, which then have their turn.
  for (const holder of untidy) if (holder.isActiveInTree) settle(holder);
  untidy.clear();
});

/**
 * Brings a whole branch into place, from the outside in; holders that take the size of their cells come after them.
 * Rows that stay in order by themselves need it only where their places are asked for within the same frame.
 */
export function settle(root: Node): void {
  alignNode(root);
  for (const child of root.children) if (child.active) settle(child);
  if (root.arrange) {
    arrangeNode(root, root.arrange);
    alignNode(root);
    if (!root.arrange.live) root.arrange = undefined;
  }
  untidy.delete(root);
}
