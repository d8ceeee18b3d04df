/** Lays a real text field over an edit box while the player types in it. */
import { EditBox, Label, loop } from '../index.ts';
import { frame } from './frame.ts';
import { FONT } from './texts.ts';

const field = document.createElement('input');
let box: EditBox | undefined;
let composing = false;

export function allowTyping(): void {
  field.id = 'typing';
  field.autocomplete = 'off';
  field.enterKeyHint = 'done';
  field.spellcheck = false;
  field.addEventListener('compositionstart', () => {
    composing = true;
  });
  field.addEventListener('compositionend', () => {
    composing = false;
    tell();
  });
  field.addEventListener('input', () => tell());
  field.addEventListener('keydown', event => {
    // Enter that only picks a Chinese word is not the end of the answer. Safari tells of it once the word is there: then
    // only its code is another one.
    if (event.key === 'Enter' && event.keyCode !== 229 && !event.isComposing && !composing) leave();
  });
  field.addEventListener('blur', () => leave());
  EditBox.focus = enter;
  EditBox.blur = left => left === box && leave();
  // Where the keyboard is refused when the finger comes off, it is granted a moment later in the same tap.
  addEventListener('touchend', () => box && document.activeElement !== field && field.focus());
}

/** Called for every frame: the field follows its box, and takes over what the game itself writes into it. */
export function followTyping(): void {
  if (!box) return;
  if (!composing && field.value !== box.text) field.value = box.text;
  place();
}

/** A tap beside the field ends the typing before the game hears of the tap. */
export function leaveTyping(): void {
  if (box) leave();
}

function enter(next: EditBox): void {
  if (box === next) return;
  if (box) leave();
  box = next;
  box.isFocused = true;
  redraw(box);
  field.value = box.text;
  field.placeholder = box.placeholder;
  field.inputMode = box.kind === 'number' ? 'decimal' : 'text';
  frame.element.append(field);
  place();
  field.focus({ preventScroll: true });
  // An answer that was wrong is typed over.
  field.select();
}

function leave(): void {
  const left = box;
  if (!left) return;
  composing = false;
  tell();
  box = undefined;
  left.isFocused = false;
  redraw(left);
  field.remove();
  // Some phones leave the page where the keyboard had pushed it.
  scrollTo(0, 0);
}

/** Half-typed sounds of a Chinese word are not yet text. */
function tell(): void {
  if (!box || composing) return;
  box.typed(field.value);
  if (field.value !== box.text) field.value = box.text;
}

function redraw(of: EditBox): void {
  of.node.getAll(Label)[0]?.measure();
  loop.changes++;
}

let placed = '';

function place(): void {
  const label = box!.node.getAll(Label)[0];
  const { left, top, width, height } = box!.node.worldBox();
  const { scale } = frame;
  const grown = box!.node.toWorld.a || 1;
  const font = (label?.drawnFont ?? 46) * grown * scale;
  const color = label?.node.color ?? '#5b3a1a';
  const style = {
    left: `${left * scale}px`,
    top: `${frame.height - top * scale}px`,
    width: `${width * scale}px`,
    height: `${height * scale}px`,
    font: `${font}px ${FONT}, sans-serif`,
    color,
    textAlign: label?.align ?? 'center',
  };
  const next = JSON.stringify(style);
  if (next !== placed) Object.assign(field.style, style);
  placed = next;
}
