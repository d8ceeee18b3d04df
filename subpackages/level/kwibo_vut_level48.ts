/** Three potatoes sulk. Upside down one of them smiles: it is right only while the phone is held that way. */
import { node, nodes } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import type { Answer } from './kit/marks.ts';

const ANSWER = 3;

export class kwibo_vut_level48 extends FlagLock {
  potato = nodes(3);
  room = node();

  override onLoad(): void {
    const { potato, room } = this;
    const pose = this.watchPose('HANDSTAND');
    this.onMovedByHand(
      [...potato, room],
      thing =>
        this.node.run(this.say(thing === room ? potato[0] : thing, '一根手指，\n转不动我们！', undefined, 'below')),
      () => !pose.held,
    );
  }

  override onBtn(answer: Answer | undefined, code: string | number): void {
    if (!this.solved && +code === ANSWER && this.pose!.held) this.usePose(() => this.solve());
    else super.onBtn(answer, code);
  }
}
