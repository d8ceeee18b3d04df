/** A strip at the top of the screen that waits for a pattern of touches which nobody makes by chance. */
import { Node } from '../../../engine/index.ts';

/** 2 is a tap on the strip, 1 a touch that leaves it; the touch after the last one calls `found`. */
export function watchPattern(holder: Node, pattern: string, found: () => void): void {
  const strip = new Node('testNode');
  strip.setSize(150, 250);
  strip.align = { top: 0, centerX: 0 };
  strip.passesTouches = true;
  let matched = 0;
  const touched = (kind: string) => () => {
    if (matched === pattern.length) {
      matched = 0;
      found();
    } else matched = kind === pattern[matched] ? matched + 1 : 0;
  };
  strip.on('touch-end', touched('2'));
  strip.on('touch-cancel', touched('1'));
  holder.add(strip);
}
