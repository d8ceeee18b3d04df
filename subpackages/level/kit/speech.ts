/** Speech bubbles: whoever says something gets one beside the head, and it goes with them. */
import {
  type Act,
  type Action,
  Component,
  call,
  ease,
  hide,
  instantiate,
  Label,
  type Node,
  remove,
  scaleTo,
  textWidth,
  vec,
  wait,
} from '../../../engine/index.ts';

type Side = Act['side'];

/** Size at which a bubble begins, and the seconds in which it pops up. */
const POP = { size: 0.1, seconds: 0.1 };
/** Seconds that a word stands at least. */
export const SPOKEN = 1;
/** Seconds in which a line can be read, when nobody says how long it stands. */
export const readIn = (text: string): number => Math.max(SPOKEN, 0.4 + 0.14 * text.length);
/** Room for words in the bubble, in units, and how far it may reach on the screen. */
const MARGIN = { x: 34, y: 30 };
const EDGE = { side: 355, top: 400 };
/** Two bubbles that overlap with more than their edges cannot both be read; half a bubble's share that counts. */
const COVERED = 0.4;
/** Bubbles lie over everything but the marks. */
const ABOVE = 880;

/** How high a bubble may reach: not into the question. */
function ceiling(root: Node): number {
  const question = root.child('title');
  return question?.active ? Math.min(EDGE.top, question.y - question.height / 2 - 4) : EDGE.top;
}

/** Keeps a bubble at its speaker, inside the screen and below the question. */
class Follows extends Component {
  speaker!: Node;
  root!: Node;
  side?: Side;
  /** It is part of the ending. */
  stays = false;
  /** It has stood for its time, and stays only until somebody speaks. */
  isOver = false;

  override update(): void {
    const { node, speaker, root } = this;
    if (speaker.isGone || !speaker.isActiveInTree) {
      node.destroy();
      return;
    }
    const box = speaker.worldBox();
    const isBelow = this.side === 'below';
    const { x, y } = root.pointFromWorld(vec((box.left + box.right) / 2, isBelow ? box.bottom : box.top));
    const half = vec(node.width / 2, node.height / 2);
    const wide = (box.right - box.left) / 2;
    const limit = EDGE.side - half.x;
    const highest = ceiling(root) - half.y;
    const above = isBelow ? y - half.y - 12 : y + half.y + 12;
    const inwards = x > 0 ? 'left' : 'right';
    const side = (isBelow ? inwards : (this.side ?? inwards)) === 'left' ? -1 : 1;
    // Where there is no room over the head, it stands beside it.
    const beside = side * (wide + half.x);
    const over = side * Math.min(half.x * 0.6, Math.max(wide, 40));
    const aside = above > highest && Math.abs(x + beside) <= limit ? beside : over;
    node.position = vec(Math.min(limit, Math.max(-limit, x + aside)), Math.min(highest, above));
    const tail = node.child('tail')!;
    const reach = half.x - 56;
    tail.x = Math.min(reach, Math.max(-reach, x - node.x + side * 24));
    tail.scaleX = side;
    tail.y = (isBelow ? 1 : -1) * (half.y + 12);
    tail.scaleY = isBelow ? -1 : 1;
  }
}

/** Whether a node is a bubble that somebody says just now; one that the template has drawn is not. */
export const isSpeech = (node: Node): boolean => !!node.get(Follows);

function bubbleOf(speaker: Node, root: Node, text: string, side?: Side): Node {
  const bubble = instantiate({ use: 'says' });
  const words = bubble.child('words')!;
  const { font, lineHeight } = words.get(Label)!;
  const lines = text.split('\n');
  const width = Math.max(...lines.map(textWidth)) * font + 2 * MARGIN.x;
  const height = lines.length * font * lineHeight + MARGIN.y;
  words.text = text;
  for (const part of [bubble, bubble.child('board')!]) part.setSize(width, height);
  bubble.zOrder = ABOVE;
  root.add(bubble);
  const follows = bubble.addComponent(Follows, f => Object.assign(f, { speaker, root, side }));
  follows.update();
  return bubble;
}

/**
 * Makes a bubble pop up at the speaker, and go after so many seconds, or stay if it is the last word. Who is not there
 * says nothing.
 */
export function speak(
  speaker: Node,
  root: Node,
  text: string,
  seconds = readIn(text),
  side?: Side,
  stays = false,
): void {
  if (!speaker.isActiveInTree) return;
  const others = () => root.children.filter(child => child !== bubble && isSpeech(child));
  const bubble = bubbleOf(speaker, root, text, side);
  const isCovered = (other: Node) => other.sizeBox(COVERED).overlaps(bubble.sizeBox(COVERED));
  // The ending does not talk into what was said before.
  const isDone = (said: Follows) =>
    said.speaker === speaker || said.isOver || (stays && !said.stays) || isCovered(said.node);
  bubble.get(Follows)!.stays = stays;
  for (const other of others()) if (isDone(other.get(Follows)!)) other.destroy();
  const ends = call(() => {
    if (others().some(other => other.sizeBox().overlaps(bubble.sizeBox()))) bubble.destroy();
    else bubble.get(Follows)!.isOver = true;
  });
  bubble.scale = POP.size;
  bubble.run(
    scaleTo(POP.seconds * 2, 1, ease.backOut),
    wait(seconds),
    ...(stays ? [ends] : [scaleTo(POP.seconds, POP.size), remove()]),
  );
}

/** A bubble that the template has drawn, and that has made room for somebody's words, comes back after these. */
export const afterWords = (bubble: Node, root: Node): Action => {
  const isCovered = () => root.children.some(other => isSpeech(other) && other.worldBox().overlaps(bubble.worldBox()));
  return () => dt => (bubble.pic === 'bubble' && !bubble.active && isCovered() ? -1 : dt);
};

/** A bubble that the template has drawn pops up, and goes if it is told when. What it says stands in its first child. */
export const popUp = (bubble: Node, text?: string, seconds?: number, from = POP): Action =>
  call(() => {
    if (text) bubble.children[0].text = text;
    // A bubble to the left of its speaker is a mirrored one.
    const side = Math.sign(bubble.scaleX);
    const pop = (size: number) => scaleTo(from.seconds, size * side, undefined, size);
    bubble.active = true;
    bubble.scaleX = from.size * side;
    bubble.scaleY = from.size;
    bubble.run(pop(1), ...(seconds ? [wait(seconds), pop(from.size), hide()] : []));
  });
