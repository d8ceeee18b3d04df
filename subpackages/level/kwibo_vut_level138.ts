/** Scissors love to be clean. The nappy has been washed, but a waterfall, cloth only by its name, makes them rusty. */
import { node } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { answerButtons, wrongMark } from './kit/marks.ts';

export class kwibo_vut_level138 extends FlagLock {
  /** The scissors. */
  img = node();
  wrong1Node = wrongMark<kwibo_vut_level138>(level => level.img);

  /** Whoever takes the scissors to a cloth has chosen it, too. */
  override onLoad(): void {
    this.img.on('touch-cancel', ({ location }) => {
      for (const [code, cloth] of answerButtons(this.node))
        if (cloth.worldBox().contains(location)) this.onBtn({ target: cloth }, code);
    });
  }

  /** Each tap on the scissors gets a cross of its own. */
  playFalseAction(): void {
    if (!this.solved) this.crossOut(this.wrong1Node, this.img, this.wrong1Node.position);
  }
}
