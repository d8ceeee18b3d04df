/** The debug panel as this game fills it. */
import { DebugPanel } from '../../packages/debug-panel-rek/DebugPanel/debug_rek/debug_rek_DebugPanel.ts';
import { LogView } from '../../packages/debug-panel-rek/DebugPanel/debug_rek/view/debug_rek_LogView.ts';
import { SceneView } from '../../packages/debug-panel-rek/DebugPanel/debug_rek/view/debug_rek_SceneView.ts';
import { DebugToolsView } from './wib_rek_debugToolsView.ts';
import { DebugUbdaView } from './wib_rek_debugUbdaView.ts';

export const openDebugPanel = (): void =>
  DebugPanel.open('noto:lady-beetle', { 工具: DebugToolsView, 日志: LogView, 存档: DebugUbdaView, 场景: SceneView });
