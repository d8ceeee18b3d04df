/** Switches the debug panel on. Players never load it. */
import { device } from '../../engine/index.ts';
import { logColletor } from '../../packages/debug-panel-rek/DebugPanel/debug_rek/tools/debug_rek_LogColletor.ts';

/** Called at the start of every run as well, switched off: a phone has no console that would remember the lines. */
export function startDebug(isOn: boolean, _flag: boolean, picture: string): void {
  if (isOn || device.isPhone) logColletor.start();
  if (isOn) import('../debug/pages.ts').then(({ openDebugPanel }) => openDebugPanel(picture));
}
