/** What is stored of the player, and how the backend has configured the game, on the debug panel. */
import type { LogEntry } from '../../packages/debug-panel-rek/DebugPanel/debug_rek/tools/debug_rek_LogColletor.ts';
import { LogView } from '../../packages/debug-panel-rek/DebugPanel/debug_rek/view/debug_rek_LogView.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';

export class DebugUbdaView extends LogView {
  protected override get entries(): LogEntry[] {
    const record = Object.entries(fw.lsd).flatMap(([name, field]) =>
      typeof field === 'object' && 'value' in field ? [[name, field.value]] : [],
    );
    const line = (kind: LogEntry['kind'], [name, value]: unknown[]): LogEntry => ({
      kind,
      text: `${name}: ${JSON.stringify(value)}`,
    });
    return [
      ...Object.entries(kwibo_vut_Common.lauchConfig).map(entry => line('warn', entry)),
      ...record.map(entry => line('log', entry)),
    ];
  }
}
