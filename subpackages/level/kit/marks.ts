/** The tick for a right answer and the cross for a wrong one, and the question above them: every level has them. */
import {
  type Action,
  Button,
  type Component,
  call,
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
  type Vec,
  vec,
  wait,
} from '../../../engine/index.ts';
import { inLines } from '../../../script/ui/base/inLines.ts';
import { placeWord } from './looseWord.ts';

const RIGHT_SIZE = 220;
/** The tick on a small option is smaller, so that it does not lie on the next one, but never below this. */
const RIGHT_LEAST = 120;
const WRONG_SIZE = 150;
/** How much of the tick reaches over the edge of the answer, and how far right and down it stands at the most. */
const OVERHANG = 0.25;
const EDGE = 270;
const LOWEST = -410;
/** Marks lie over everything that a level moves about. */
const ON_TOP = 900;
/** A ring does not cross out what is said inside it. */
const UNDER_WORDS = 870;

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

/** In the lower right corner of the answer, a little over its edge, but not off the screen or under the buttons. */
function besides(root: Node, answer: Node, size: number): Vec {
  const { x, y } = root.placeOf(answer);
  const aside = (length: number) => Math.max(0, length / 2 - size * (0.5 - OVERHANG));
  return vec(Math.min(x + aside(answer.width), EDGE), Math.max(y - aside(answer.height), LOWEST));
}

/** The right mark: on the node that the level names, else on the button with the right code, else in the middle. */
export const rightMark = <T extends Component>(on?: (level: T) => Node | undefined): Node =>
  madeNode(({ root, template, component }: Making) => {
    const own = component as unknown as { right?: number; rightAt?: Vec };
    const named = on?.(component as T);
    const answer = named ?? answerButtons(root).get(own.right ?? Number.NaN);
    if (template.rightAt || !answer) {
      const at = vec(...(template.rightAt ?? [0, 0]));
      // Some frames put the tick in its place only when it comes.
      if (template.rightAt && own.rightAt) own.rightAt = at;
      return mark(root, 'right', pic('right'), RIGHT_SIZE, at);
    }
    const size = named
      ? RIGHT_SIZE
      : Math.min(RIGHT_SIZE, Math.max(RIGHT_LEAST, 0.65 * Math.min(answer.width, answer.height)));
    return mark(root, 'right', pic('right'), size, besides(root, answer, size));
  });

/** How much larger than the answer the ring round it is. */
const ROOM = 1.35;

/** The red ring round the right option, in levels that ask for it. */
export const ringMark = (): Node | undefined =>
  madeNode(({ root, component }: Making) => {
    const { rings, right = Number.NaN } = component as unknown as { rings?: boolean; right?: number };
    const answer = rings ? answerButtons(root).get(right) : undefined;
    return answer && ring(root, answer);
  });

export function ring(root: Node, thing: Node): Node {
  const circle = mark(root, 'redCircle', pic('circle-red'), 0, root.placeOf(thing));
  circle.zOrder = UNDER_WORDS;
  const { width, height } = thing.worldBox();
  circle.setSize(ROOM * Math.max(width, height * 0.8), ROOM * Math.max(height, width * 0.8));
  return circle;
}

/** One wrong mark for a level in which everything is judged at once: on the node that it names, else in the middle. */
export const wrongMark = <T extends Component>(on?: (level: T) => Node): Node =>
  madeNode(({ root, template, component }: Making) => {
    const at = template.wrongAt ? vec(...template.wrongAt) : on ? root.placeOf(on(component as T)) : vec();
    return mark(root, 'wrong', pic('wrong'), WRONG_SIZE, at);
  });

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
      const question = template.question ?? '';
      // A line with a word to take out stays as it was written, so that the word finds its gap.
      label.text = question.includes('[') ? question : inLines(question, label.wrap / label.font);
    });
    placeWord(line, root);
    return line;
  });

/** The mark fades in and springs to its size. */
export const appear = (scale = 1) => sequence(fadeIn(0.1), scaleTo(0.3, scale, ease.out));

/** The cross shrinks and is gone. */
export const vanish = () => sequence(scaleTo(0.1, 0.3), fadeOut(0.1));

/** Puts a mark up, small and clear, ready to appear. */
export function ready(mark: Node): Node {
  mark.active = true;
  mark.scale = 0.3;
  mark.opacity = 0;
  return mark;
}

/** What an answer is about: a touch, a click, or just the thing. */
export interface Answer {
  target?: Node;
  /** World place of the finger. */
  location?: Vec;
}

/** A copy of a mark at a point of some node, so that several can show at once. */
export function stamp(model: Node, on: Node, at = vec()): Node {
  const mark = on.add(model.copy());
  mark.position = at;
  return mark;
}

/** Shows one thing after another, each fading in for so many seconds. */
export const oneByOne = (things: Node[], seconds: number): Action[] =>
  things.flatMap(thing => [
    call(() => {
      thing.active = true;
      thing.opacity = 0;
      thing.run(fadeIn(seconds));
    }),
    wait(seconds),
  ]);
