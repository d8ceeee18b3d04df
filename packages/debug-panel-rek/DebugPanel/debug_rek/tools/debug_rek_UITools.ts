/** Builds the debug panel's parts in code, so that it needs no template and works wherever the game has got to. */
import { buttonOf, instantiate, type Node, settle, type TouchEvent, vec } from '../../../../../engine/index.ts';

/** Movement below which a touch still counts as a tap, in units. */
const JITTER = 12;

/** A box with a text that can be tapped. */
export class TextBtn {
  constructor(readonly node: Node) {
    buttonOf(node);
  }

  onTap(work: () => void): this {
    this.node.on('touch-end', work);
    return this;
  }
}

interface DragOption {
  /** What moves, when it is not the node under the finger. */
  moves?: Node;
  moved?: () => void;
}

export class DragHelper {
  constructor(node: Node, option: DragOption = {}) {
    buttonOf(node);
    node.on('touch-move', event => {
      this.drag(option.moves ?? node, event);
      option.moved?.();
    });
  }

  protected drag(node: Node, { delta }: TouchEvent): void {
    node.position = node.position.plus(delta);
  }
}

/** Can be dragged out of the way, and tapped where it is. */
export class DragTapHelper extends DragHelper {
  constructor(node: Node, tapped: () => void) {
    super(node);
    node.on('touch-end', ({ location, startLocation }) => {
      if (location.distance(startLocation) < JITTER) tapped();
    });
  }
}

/** A corner by which something is made larger and smaller. */
export class DragSizeHelper extends DragHelper {
  protected override drag(node: Node, { delta }: TouchEvent): void {
    const [width, height] = [Math.max(400, node.width + delta.x), Math.max(300, node.height - delta.y)];
    // The opposite corner stays.
    node.position = node.position.plus(vec((width - node.width) / 2, (node.height - height) / 2));
    node.setSize(width, height);
    settle(node);
  }
}

const WedgetDir = ['top', 'bottom', 'left', 'right'] as const;

/** Distances from the edges of what holds the node, in the order of `WedgetDir`. */
function addWidget(node: Node, ...margins: number[]): void {
  node.align = Object.fromEntries(WedgetDir.map((side, i) => [side, margins[i]]));
}

const createSpLblNode = (name: string, text: string, w: number, h: number, font = 30, box = 'white', x = 0): Node =>
  instantiate({ name, text, box, font, size: [w, h], at: [x, 0] });

const addSpLbl = (parent: Node, name: string, text: string, width: number, height: number): Node =>
  parent.add(createSpLblNode(name, text, width, height));

export default {
  WedgetDir,
  addWidget,
  createSpLblNode,
  addSpLbl,
  addDragTap: (node: Node, tapped: () => void) => new DragTapHelper(node, tapped),
  addDrag: (node: Node, option?: DragOption) => new DragHelper(node, option),
  addSizeDrag: (node: Node, option?: DragOption) => new DragSizeHelper(node, option),
  addWidgetAll: (node: Node, margin: number) => addWidget(node, margin, margin, margin, margin),
  createTextBtn: (...look: Parameters<typeof createSpLblNode>) => new TextBtn(createSpLblNode(...look)),
  addTextBtn: (...look: Parameters<typeof addSpLbl>) => new TextBtn(addSpLbl(...look)),
};
