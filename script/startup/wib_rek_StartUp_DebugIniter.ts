/** Switches the debug panel on. Players never load it. */
import { device } from '../../engine/index.ts';
import { logColletor } from '../../packages/debug-panel-rek/DebugPanel/debug_rek/tools/debug_rek_LogColletor.ts';

/** Every run starts with it switched off; a phone, which has no console, remembers the lines all the same. */
export function startDebug(isOn: boolean): void {
  if (isOn || device.isPhone) logColletor.start();
  if (isOn) import('../debug/pages.ts').then(({ openDebugPanel }) => openDebugPanel());
}
