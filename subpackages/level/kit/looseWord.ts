/**
 * A word that can be taken out of the question. The question marks it, "把[小汽车]放进红圈里", and the text node of the
 * template that says the same comes to stand in its gap: dragged, tapped or covered like any other node.
 */
import { fault, Label, type Node, textWidth, vec } from '../../../engine/index.ts';

/** Least width and height of the word's touch area, in units. */
const THUMB = 90;

export function placeWord(line: Node, root: Node): void {
  const question = line.get(Label)!;
  const [marked, word] = /\[(.+?)\]/.exec(question.text) ?? [];
  if (!marked) return;
  const label = root.getAll(Label).find(l => l.text === word);
  if (!label) {
    fault(new Error(`the question marks "${word}", but no text node says it`), 'template');
    return;
  }
  const { font, lineHeight } = question;
  const gap = ' '.repeat(Math.round(textWidth(word) / textWidth(' ')));
  question.text = question.text.replace(marked, gap);

  const { lines } = question;
  const row = lines.findIndex(text => text.includes(gap));
  const [before] = lines[row].split(gap);
  const x = textWidth(before) + (textWidth(gap) - textWidth(lines[row])) / 2;
  const y = (lines.length - 1) / 2 - row;
  const piece = label.node;
  piece.position = piece.parent!.pointFromWorld(line.pointToWorld(vec(x * font, y * lineHeight * font)));
  label.font = font;
  label.fit = true;
  piece.setSize(Math.max(piece.width, THUMB), THUMB);
}
