/** What the button of a theme mode says: locked, new, or done. */
import { Label, type Node } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';

/** From this mode on they are locked at first. */
const FIRST_LOCKED = 4;

export const isModeOpen = (mode: number): boolean => mode < FIRST_LOCKED || fw.lsd[`hasOpenNewGame${mode as 4}`].value;

export function tagMode(button: Node, mode: number): void {
  const isOpen = isModeOpen(mode);
  const isDone = kwibo_vut_Common.checkIfNewGameAllCompleted(mode);
  const wasEntered = fw.lsd[mode === 1 ? 'hasGotoNewGame' : (`hasGotoNewGame${mode as 2}` as const)].value;
  const tag = button.child('bar')!;
  tag.getAll(Label)[0].text = isDone ? '已通关' : '新玩法';
  // What has been played is no longer new, and of what is locked the padlock says enough.
  tag.active = isDone || (isOpen && !wasEntered);
  button.child('lock')!.active = !isOpen;
}
