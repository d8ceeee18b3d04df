/** Breaks a text into few, even lines: where one would draw breath if that can be, and never inside a word. */
import { textWidth } from '../../../engine/index.ts';

const PAUSE = /[，。！？；：…]$/;
/** What opens no line, signs and words that lean on the one before, and what ends none. */
const CLOSING = /^(?:[，。！？；：、…”）》]|[了的吗呢吧啊呀嘛啦]$)/;
const OPENING = /[“（《]$/;
/** A number stands beside what it counts. */
const NUMBER = /^[\d一二两三四五六七八九十百千万半几每]+$/;
/** What a line costs, a break without a pause, a line with nothing in it, a break after a number and beside a mark. */
const COST = { line: 1, noPause: 0.4, empty: 1, number: 2, mark: 5 };

let segmenter: Intl.Segmenter | undefined;

function wordsOf(text: string): string[] {
  // Older browsers do not know words.
  if (!Intl.Segmenter) return [...text];
  segmenter ??= new Intl.Segmenter('zh', { granularity: 'word' });
  return Array.from(segmenter.segment(text), word => word.segment);
}

/** Takes a while, the first time that words are looked up. */
export const openDictionary = (): void => void wordsOf('早');

/** The width is counted in font sizes. Breaks that the text has already stay. */
export const inLines = (text: string, width: number): string =>
  text
    .split('\n')
    .map(line => layOut(line, width))
    .join('\n');

function layOut(text: string, width: number): string {
  const words = wordsOf(text);
  /** How the words up to each place are laid out best. */
  const best = [{ cost: 0, lines: [] as string[] }];
  for (let end = 1; end <= words.length; end++) {
    best[end] = { cost: Number.POSITIVE_INFINITY, lines: [] };
    for (let start = end - 1; start >= 0; start--) {
      const line = words.slice(start, end).join('');
      const filled = textWidth(line) / width;
      if (filled > 1 && start < end - 1) break;
      const noPause = end < words.length && !PAUSE.test(line) ? COST.noPause : 0;
      const mark = (start && CLOSING.test(words[start])) || OPENING.test(line) ? COST.mark : 0;
      const number = end < words.length && NUMBER.test(words[end - 1]) ? COST.number : 0;
      const cost = best[start].cost + COST.line + noPause + number + mark + COST.empty * (1 - filled) ** 2;
      if (cost < best[end].cost) best[end] = { cost, lines: [...best[start].lines, line] };
    }
  }
  return best[words.length].lines.join('\n');
}
