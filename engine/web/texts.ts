/** Writes texts in the game's font, exactly as wide as the engine counts them. */
import { type Outline, textWidth } from '../index.ts';
import { newPen, taken } from './canvas.ts';
import type { Cut, Drawn } from './painter.ts';
import { AGAIN, patiently, reachHost } from './request.ts';
import { sheets } from './sheets.ts';

export const FONT = 'KuaiLe';
const family = `${FONT}, "PingFang SC", "Microsoft YaHei", "Noto Sans CJK SC", sans-serif`;
/** Middle of a Chinese character above the base line, in units of the font size. */
const MIDDLE = 0.36;
const LARGEST = 2048;

interface Writing {
  lines: string[];
  font: number;
  lineHeight: number;
  align: 'left' | 'center' | 'right';
  color: string;
  outline?: Outline;
  /** Colour of a soft edge beneath the letters. */
  edge?: string;
}

/** All texts are written on one sheet and copied from there: browsers keep much beside every sheet with letters. */
const pen = newPen(0, 0);

/** A written text; its box has a margin around the text for outlines and for letters that swing out. */
export class Text {
  cut?: Cut;
  width = 0;
  height = 0;
  margin = 0;
  /** Sizes and letters as they were last written. */
  private seen = '';

  write(writing: Writing, dots: number): void {
    const seen = `${dots} ${JSON.stringify(writing)}`;
    if (seen === this.seen) return;
    this.seen = seen;
    const { lines, font, lineHeight, align, color, outline, edge } = writing;
    const widths = lines.map(line => textWidth(line) * font);
    const widest = Math.max(...widths);
    this.margin = (outline?.width ?? 0) + font * 0.12 + 2;
    this.width = widest + 2 * this.margin;
    this.height = lines.length * lineHeight * font + 2 * this.margin;
    const scale = Math.min(dots, LARGEST / Math.max(this.width, this.height));
    const [across, along] = [Math.ceil(this.width * scale), Math.ceil(this.height * scale)];
    const { canvas } = pen;
    if (canvas.width < across) canvas.width = across;
    if (canvas.height < along) canvas.height = along;
    pen.setTransform(1, 0, 0, 1, 0, 0);
    pen.clearRect(0, 0, across, along);
    pen.scale(across / this.width, along / this.height);
    pen.font = `${font}px ${family}`;
    pen.fontKerning = 'none';
    pen.lineJoin = 'round';
    lines.forEach((line, i) => {
      const x = this.margin + (widest - widths[i]) * { left: 0, center: 0.5, right: 1 }[align];
      const y = this.margin + (i + 0.5) * lineHeight * font + MIDDLE * font;
      // Letters of another font that run wider are pressed together into the room that is counted.
      const room = Math.max(widths[i], 0.01) + 1;
      if (outline) {
        pen.strokeStyle = outline.color;
        pen.lineWidth = 2 * outline.width;
        pen.strokeText(line, x, y, room);
      }
      if (edge) {
        pen.fillStyle = edge;
        pen.fillText(line, x, y + Math.max(2, font * 0.05), room);
      }
      pen.fillStyle = color;
      pen.fillText(line, x, y, room);
    });
    this.keep(taken(pen, 0, 0, across, along));
  }

  /** Forgets what was written, because the right letters have arrived. */
  forget(): void {
    this.seen = '';
  }

  free(): void {
    if (this.cut) sheets.free(this.cut);
    this.cut = undefined;
  }

  private keep(letters: Drawn): void {
    const { cut } = this;
    if (cut?.width === letters.width && cut.height === letters.height) cut.sheet.put(letters, cut.x, cut.y);
    else {
      this.free();
      this.cut = sheets.add(letters);
    }
  }
}

/** Some browsers and networks let no letters through, though the host is there: then nobody waits for them. */
let areRefused = false;

/** Fetches the parts of the font that hold these letters; true when all were there already, or cannot be had. */
export function lettersReady(text: string): true | Promise<void> {
  const font = `20px ${FONT}`;
  try {
    if (!text.trim() || (isLost(text) ? areRefused : document.fonts.check(font, text))) return true;
  } catch {
    return true;
  }
  let tries = 0;
  const load = async () => {
    // Browsers ask anew for all parts, and without a network those that are here would be gone as well.
    if (lostFaces().length && !areRefused) await reachHost();
    if (lostFaces().length && !areRefused) renewFaces();
    tries++;
    await document.fonts.load(font, text);
    if (isLost(text)) throw new Error('the letters got lost again');
  };
  return patiently(load, areRefused ? [] : AGAIN).catch(() => {
    areRefused ||= tries > AGAIN.length;
  });
}

const lostFaces = () => [...document.fonts].filter(face => face.status === 'error');

/** Whether one of these letters is in a part of the font that did not arrive. WebKit takes such a part for ready. */
function isLost(text: string): boolean {
  const codes = Array.from(text, letter => letter.codePointAt(0)!);
  return lostFaces()
    .flatMap(face => face.unicodeRange.split(','))
    .some(range => {
      const [first, last = first] = range.split('-').map(code => Number.parseInt(code.replace('U+', ''), 16));
      return codes.some(code => code >= first && code <= last);
    });
}

/** Browsers never ask again for a part of a font that did not arrive, unless its style reads differently. */
function renewFaces(): void {
  for (const style of document.querySelectorAll('style'))
    if (style.textContent?.includes('@font-face')) style.append(' ');
}
