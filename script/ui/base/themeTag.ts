/** What the button of a theme mode says: its name, whether it is new or done, and whether it is locked. */
import { Label, type Node } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { themeModes } from '../../common/themeModes.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';

export const isModeOpen = (mode: number): boolean =>
  themeModes[mode].neverLocked ?? fw.lsd[themeModes[mode].opened].value;

export function nameMode(button: Node, mode: number): void {
  button.need('icon').pic = themeModes[mode].pic;
  button.need('label').text = themeModes[mode].title;
}

export function tagMode(button: Node, mode: number): void {
  const isDone = kwibo_vut_Common.checkIfNewGameAllCompleted(mode);
  nameMode(button, mode);
  button.need('bar').getAll(Label)[0].text = isDone ? '已通关' : '新玩法';
  button.need('lock').active = !isModeOpen(mode);
}
