/** What the button of a theme mode says: new, or done, and whether it is locked. */
import { Label, type Node } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';

/** From this mode on they are locked at first. */
const FIRST_LOCKED = 4;

export const isModeOpen = (mode: number): boolean => mode < FIRST_LOCKED || fw.lsd[`hasOpenNewGame${mode as 4}`].value;

export function tagMode(button: Node, mode: number): void {
  const isDone = kwibo_vut_Common.checkIfNewGameAllCompleted(mode);
  button.child('bar')!.getAll(Label)[0].text = isDone ? '已通关' : '新玩法';
  button.child('lock')!.active = !isModeOpen(mode);
}
