/** The console on the screen, the newest line last. */
import { type Node, type ScrollView, settle } from '../../../../../engine/index.ts';
import { type LogEntry, logColletor } from '../tools/debug_rek_LogColletor.ts';
import { DebugView } from './debug_rek_DebugView.ts';

const COLORS = { log: '#5b3a1a', warn: '#b07400', error: '#c8402a' };

export class LogView extends DebugView {
  logsSV!: ScrollView;
  logsRoot!: Node;

  override onLoad(): void {
    const buttons = this.addButtons({ roll2Top: '最前', roll2Btm: '最后', refresh: '刷新' }, 3);
    this.logsRoot = this.addColumn(0, 0, buttons.height);
    this.logsSV = this.scrollOf(this.logsRoot);
  }

  override onEnable(): void {
    this.on_refresh_tap();
  }

  on_refresh_tap(): void {
    this.clearLogs();
    this.showLogss(this.lists);
    this.on_roll2Btm_tap();
  }

  /** What the page tells, list after list. */
  protected get lists(): LogEntry[][] {
    return [logColletor.entries];
  }

  on_roll2Top_tap(): void {
    this.logsSV.scrollToTop();
  }

  on_roll2Btm_tap(): void {
    settle(this.logsRoot);
    const gap = this.logsSV.node.ownBox.bottom - this.logsRoot.parentBox().bottom;
    if (gap > 0) this.logsRoot.y += gap;
  }

  clearLogs(): void {
    this.logsRoot.destroyChildren();
  }

  showLogs(list: LogEntry[]): void {
    this.addLines(
      this.logsRoot,
      list.map(({ kind, text }) => ({ text, color: COLORS[kind] })),
    );
  }

  showLogss(lists?: LogEntry[][]): void {
    for (const list of lists ?? []) this.showLogs(list);
  }
}
