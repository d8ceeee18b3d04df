/** Three potatoes sulk. Upside down one of them smiles: it is right only while the phone is held that way. */
import { type Node, node, nodes } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import type { Answer } from './kit/marks.ts';

const ANSWER = 3;

export class kwibo_vut_level48 extends FlagLock {
  potato = nodes(3);
  room = node();

  override onLoad(): void {
    this.watchPose('HANDSTAND');
    this.onMovedByHand(this.potato, potato => this.turn(potato));
    this.onMovedByHand([this.room], () => this.turn(this.potato[0]));
  }

  override onBtn(answer: Answer | undefined, code: string | number): void {
    if (!this.solved && +code === ANSWER && this.pose!.held) this.usePose(() => this.solve());
    else super.onBtn(answer, code);
  }

  /** A finger cannot turn a potato over; the one that smiles already may be pulled, too. */
  private turn(potato: Node): void {
    if (!this.pose!.held) this.node.run(this.say(potato, '一根手指，\n转不动我们！', undefined, 'below'));
    else if (potato.name === `potato${ANSWER}`) this.onBtn(undefined, ANSWER);
    else this.react({ target: potato });
  }
}
