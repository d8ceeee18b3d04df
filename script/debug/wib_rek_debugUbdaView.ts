/** How the backend has configured the game, and what is stored of the player, on the debug panel. */
import type { LogEntry } from '../../packages/debug-panel-rek/DebugPanel/debug_rek/tools/debug_rek_LogColletor.ts';
import { LogView } from '../../packages/debug-panel-rek/DebugPanel/debug_rek/view/debug_rek_LogView.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';

const tell = (kind: LogEntry['kind'], values: [name: string, value: unknown][]): LogEntry[] =>
  values.map(([name, value]) => ({ kind, text: `${name}: ${JSON.stringify(value)}` }));

export class DebugUbdaView extends LogView {
  protected override get lists(): LogEntry[][] {
    const { resetAll, ...record } = fw.lsd;
    return [
      tell('warn', Object.entries(kwibo_vut_Common.lauchConfig)),
      tell(
        'log',
        Object.entries(record).map(([name, field]) => [name, field.value]),
      ),
    ];
  }
}
