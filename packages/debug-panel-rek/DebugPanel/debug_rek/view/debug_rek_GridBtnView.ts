/** A page that is a grid of buttons; the pages of a game say which. */
import { DebugView } from './debug_rek_DebugView.ts';

export class GridBtnView extends DebugView {
  /** Name → caption. */
  protected readonly buttons: Record<string, string> = {};

  override onLoad(): void {
    this.addButtons(this.buttons, 3);
  }
}
