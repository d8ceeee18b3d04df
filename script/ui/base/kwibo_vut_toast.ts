/** The two parts of a toast: one puts the text in, the other lets it stand for a while and fade. */
import { Component, fadeOut, hide, Label, type Run, wait } from '../../../engine/index.ts';
import { inLines } from './inLines.ts';

/** Seconds that a text stands before it fades. */
const STAY = 1.5;
const PADDING = { x: 44, y: 24 };

export class kwibo_vut_SetContent extends Component {
  /** Idle: templates may hand it over; the toast shows what `setContent` says. */
  content = '';

  setContent(text: string): void {
    const [label] = this.node.getAll(Label);
    label.text = inLines(text, label.wrap / label.font);
    this.node.setSize(label.node.width + 2 * PADDING.x, label.node.height + 2 * PADDING.y);
  }
}

export class kwibo_vut_FadeOut extends Component {
  /** Seconds. */
  fadeDuration = 0.5;
  private fading?: Run;

  /** Fully visible again, from the start. */
  init(): void {
    this.fading?.stop();
    this.node.opacity = 255;
    this.fading = this.node.run(wait(STAY), fadeOut(this.fadeDuration), hide());
  }

  override onEnable(): void {
    this.init();
  }
}
