/**
 * A break. The makers of the game hold a meeting below a blackboard that is badly nailed, line by line. There is a film
 * for those who like to. When the meeting is over, the board comes down on all three.
 */
import { call, fadeIn, node, nodes, wait } from '../../engine/index.ts';
import { VideoPage } from './frame/Interlude.ts';
import { emerge } from './kit/motions.ts';

/** Seconds from one line to the next, and until one can go on without the film. */
const PACE = 1.4;
const PATIENCE = 13.6;

export class kwibo_vut_level205 extends VideoPage {
  protected readonly design = 205;
  /** What they have to say, line by line. */
  labelNode = nodes(7);
  /** Lies over the board when the meeting is over. */
  overNode = node();

  override onLoad(): void {
    super.onLoad();
    const [film] = this.btnNode;
    this.labelNode.forEach((line, i) => void line.run(wait(i * PACE), fadeIn(0.8)));
    this.node.run(
      wait((this.labelNode.length - 1) * PACE),
      call(() => this.beckon(film)),
      emerge(film, 0.8),
    );
    this.node.run(
      wait(PATIENCE),
      call(() => this.adjourn()),
    );
    this.letPass(PATIENCE);
  }

  protected afterLookVideo(): void {
    this.thank();
    this.adjourn();
  }

  private adjourn(): void {
    this.overNode.active = !this.solved;
  }
}
