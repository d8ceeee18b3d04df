/** The tick for a right answer and the cross for a wrong one, and the question above them: every level has them. */
import {
  Button,
  type Component,
  ease,
  fadeIn,
  fadeOut,
  Label,
  type Making,
  madeNode,
  madeNodes,
  Node,
  pic,
  Sprite,
  scaleTo,
  sequence,
  vec,
} from '../../../engine/index.ts';

const RIGHT_SIZE = 220;
const WRONG_SIZE = 150;
/** Marks lie over everything that a level moves about. */
const ON_TOP = 900;

function mark(root: Node, name: string, picture: string, size: number, at = vec()): Node {
  const node = root.add(new Node(name));
  node.setSize(size, size);
  node.position = at;
  node.zOrder = ON_TOP;
  node.opacity = 0;
  node.active = false;
  node.addComponent(Sprite, s => {
    s.pic = picture;
  });
  return node;
}

/** Buttons by the answer code that they hand to onBtn. */
export function answerButtons(root: Node): Map<number, Node> {
  const found = new Map<number, Node>();
  for (const button of root.getAll(Button))
    for (const { handler, data } of button.handlers) if (handler === 'onBtn' && data) found.set(+data, button.node);
  return found;
}

/** The right mark: on the button with the right code, else in the middle. */
export const rightMark = (): Node =>
  madeNode(({ root, template, component }: Making) => {
    const answer = answerButtons(root).get((component as unknown as { right?: number }).right ?? Number.NaN);
    const at = template.rightAt ? vec(...template.rightAt) : answer ? root.placeOf(answer) : vec();
    return mark(root, 'right', pic('right'), RIGHT_SIZE, at);
  });

/** One wrong mark for a level in which everything is judged at once. */
export const wrongMark = (): Node =>
  madeNode(({ root, template }: Making) =>
    mark(root, 'wrong', pic('wrong'), WRONG_SIZE, template.wrongAt ? vec(...template.wrongAt) : vec()),
  );

/**
 * A wrong mark on each option with a wrong code, in the order of the codes. Options that are no buttons, such as
 * pieces to drag, are named by the level.
 */
export const wrongMarks = <T extends Component>(options?: (level: T) => Node[]): Node[] =>
  madeNodes(({ root, component }: Making) => {
    const right = (component as unknown as { right?: number }).right;
    const wrong = options
      ? options(component as T).map((node, i): [number, Node] => [i + 1, node])
      : [...answerButtons(root)].filter(([code]) => code !== right);
    const marks: Node[] = [];
    for (const [code, option] of wrong)
      marks[code - 1] = mark(root, `wrong${code}`, pic('wrong'), WRONG_SIZE, root.placeOf(option));
    return marks;
  });

/** The question, in the same place in every level. */
export const questionLine = (): Node =>
  madeNode(({ root, template }: Making) => {
    const line = root.add(new Node('title'), 0);
    line.position = vec(...(template.questionAt ?? [0, 440]));
    line.color = '#5b3a1a';
    line.addComponent(Label, label => {
      label.font = 50;
      label.wrap = 660;
      label.text = template.question ?? '';
    });
    return line;
  });

/** The mark fades in and springs to its size. */
export const appear = () => sequence(fadeIn(0.1), scaleTo(0.3, 1, ease.out));

/** The cross shrinks and is gone. */
export const vanish = () => sequence(scaleTo(0.1, 0.3), fadeOut(0.1));

/** Puts a mark up, small and clear, ready to appear. */
export function ready(mark: Node): Node {
  mark.active = true;
  mark.scale = 0.3;
  mark.opacity = 0;
  return mark;
}
