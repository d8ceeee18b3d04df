/** Plays pictures one after another on the node's own, like a short film. */
import { type Action, Component, call, forever, sequence, wait } from '../../../engine/index.ts';

export class kwibo_vut_frameanim extends Component {
  sprite_frames: string[] = [];
  /** Seconds for all of them together. */
  duration = 1;
  /** Begins again after the last picture. */
  loop = false;
  /** Plays as soon as the node is first shown. */
  play_onload = false;

  private get film(): Action {
    const pace = this.duration / this.sprite_frames.length;
    return sequence(
      ...this.sprite_frames.flatMap(frame => [
        call(node => {
          node.pic = frame;
        }),
        wait(pace),
      ]),
    );
  }

  override onLoad(): void {
    if (this.play_onload) this.node.run(this.loop ? forever(this.film) : this.film);
  }

  /** Plays the film once and then calls back. */
  play_once(done: () => void): void {
    this.node.run(this.film, call(done));
  }
}
