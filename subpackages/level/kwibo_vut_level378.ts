/**
 * Three stones. As soon as one of them is suspected, or after a while, another puts up a sign: no silver under here! Push
 * that one aside and tap the chest.
 */
import { nodes } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { framed } from './kit/ways.ts';

/** Seconds after which the stone cannot bear it any more. */
const NERVOUS = 15;

export class kwibo_vut_level378 extends TouchSetup {
  override finished = true;
  /** The stones; only the last gives way. */
  bagArray = nodes(3);

  override onLoad(): void {
    super.onLoad();
    const liar = this.bagArray.at(-1)!;
    for (const stone of this.bagArray)
      this.setUpTouch(stone, 1, {
        way: stone === liar ? framed(stone) : undefined,
        slack: 0,
        lifted: tapped => {
          if (tapped || stone !== liar) this.onBtn({ target: stone }, 1);
          else this.play(this.btnAudio);
        },
      });
    this.scheduleOnce(() => this.solved || this.giveClue(), NERVOUS);
  }
}
