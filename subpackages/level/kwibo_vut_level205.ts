/**
 * A break. The makers of the game hold a meeting on a bench, line by line; a tap on the blackboard brings the next one.
 * There is a film for those who like to. When the meeting is over, one of them gets up, and the bench tips.
 */
import { fadeIn, node, nodes } from '../../engine/index.ts';
import { VideoPage } from './frame/Interlude.ts';
import { emerge } from './kit/motions.ts';

/** Seconds from one line to the next, and until one can go on without the film. */
const PACE = 1.4;
const PATIENCE = 13.6;

export class kwibo_vut_level205 extends VideoPage {
  protected readonly design = 205;
  board = node();
  /** What they have to say, line by line. */
  labelNode = nodes(7);
  /** What is still to come, and after how many seconds. */
  private programme: { at: number; begin: () => void }[] = [];
  private gone = 0;

  override onLoad(): void {
    super.onLoad();
    const [film] = this.btnNode;
    this.programme = this.labelNode.map((line, i) => ({ at: i * PACE, begin: () => line.run(fadeIn(0.8)) }));
    const last = this.programme.at(-1)!.at;
    this.programme.push(
      { at: last, begin: () => this.node.run(emerge(film, 0.8)) && this.beckon(film) },
      { at: PATIENCE, begin: () => this.letPass(0) },
    );
  }

  override update(dt: number): void {
    super.update(dt);
    this.goOn(dt);
  }

  private goOn(seconds: number): void {
    this.gone += seconds;
    while (this.programme.length && this.programme[0].at <= this.gone) this.programme.shift()!.begin();
  }

  /** A tap on the blackboard. */
  hurry(): void {
    if (this.programme.length) this.goOn(this.programme[0].at - this.gone);
    else this.react({ target: this.board });
  }

  protected afterLookVideo(): void {
    this.programme = [];
    this.thank();
  }
}
