/** The reindeer has talked all night. Hold a finger on what it says, as on any message, and have it translated. */
import { call, node, wait } from '../../engine/index.ts';
import { Crosses } from './frame/Crosses.ts';
import { growsPressed, onHold } from './kit/gestures.ts';
import type { Answer } from './kit/marks.ts';
import { emerge, hops } from './kit/motions.ts';

export class kwibo_vut_level1268 extends Crosses {
  override hold = 1;
  override tips = [];
  kwibo_vut_scale = 'kwibo_vut_gift';
  /** What is said, the button that comes out over it, and what it means. */
  m2 = node();
  m1 = node();
  m4 = node();
  /** The sled. */
  m3 = node();

  override onLoad(): void {
    const { m1: translate, m2: words } = this;
    growsPressed(words);
    onHold(words, {
      seconds: 1,
      while: () => !this.solved && !translate.active,
      done: () => {
        this.clickMusic();
        translate.active = true;
      },
      released: () => this.react({ target: words }),
    });
  }

  /** Every present is wrong. The cross stands in the middle, whichever it was. */
  onBtn({ target }: Answer): void {
    if (this.solved) return;
    this.refused(target);
    this.answered.add(this.node);
    this.refuse({});
  }

  copyBtn(): void {
    if (this.solved) return;
    this.solved = true;
    this.play(this.kwibo_vut_scale);
    this.clickMusic();
    this.m2.active = false;
    this.m3.parent!.run(hops(6, 10, 0.1));
    this.node.run(
      emerge(this.m4, 0.3),
      wait(0.9),
      call(() => this.showRight()),
    );
  }
}
