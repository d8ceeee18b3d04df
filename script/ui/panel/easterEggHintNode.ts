/** Tells where an easter egg hides, for a video. */
import { label, node, type TouchEvent } from '../../../engine/index.ts';
import { pulse } from '../../anime/wib_rek_AnimeLib.ts';
import { inLines } from '../base/inLines.ts';
import { GamePanel } from '../base/panel.ts';
import { brokenOff, press, watchFor } from '../base/students.ts';

/** Letters that fit beside each other. */
const LINE = 11;

export class easterEggHintNode extends GamePanel {
  m_getHintNode = node();
  m_btnVideo = node();
  m_showHintNode = node();
  m_lbOperation = label();

  override onLoad(): void {
    pulse(this.m_btnVideo, 1.2, 0.5);
  }

  override onEnable(): void {
    super.onEnable();
    this.reveal(false);
  }

  initData(hint: string): void {
    this.m_lbOperation.text = inLines(hint, LINE);
  }

  private reveal(shows: boolean): void {
    this.m_getHintNode.active = !shows;
    this.m_showHintNode.active = shows;
  }

  btnClick_video(event: TouchEvent): void {
    press(event);
    const earned = () => {
      // The panel may have been closed before the film came.
      this.node.active = true;
      this.reveal(true);
    };
    watchFor(earned, brokenOff);
  }

  btnClick_close(): void {
    this.putAway();
  }
}
