/** Three potatoes sulk. Upside down one of them smiles: it is right only while the phone is held that way. */
import type { Node, TouchEvent } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';

const ANSWER = 3;

export class kwibo_vut_level48 extends FlagLock {
  override onLoad(): void {
    this.watchPose('HANDSTAND');
  }

  override onBtn(event: TouchEvent | undefined, code: string | number): void {
    if (!this.solved && +code === ANSWER && this.pose!.held) this.usePose(() => this.solve());
    else super.onBtn(event, code);
  }

  /** A finger cannot turn a potato over; the one that smiles already may be pulled, too. */
  override pulledAt(thing: Node): void {
    if (this.pose!.held && thing.name === `potato${ANSWER}`) this.onBtn(undefined, ANSWER);
    else if (!this.solved) this.node.run(this.say(thing, '光转我一个，\n不笑！', undefined, 'below'));
  }
}
