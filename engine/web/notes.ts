/** Short friendly notes over the game, from the machine rather than from the game itself. */
import { frame } from './frame.ts';

let note: HTMLElement | undefined;

/** Shows a line for so many seconds, or until the next one; an empty line takes it away. */
export function showNote(text: string, seconds?: number): void {
  note?.remove();
  note = undefined;
  if (!text) return;
  const line = document.createElement('div');
  line.className = 'note';
  line.role = 'status';
  line.textContent = text;
  frame.element.append(line);
  note = line;
  if (seconds) setTimeout(() => line.remove(), seconds * 1000);
}
