/** Three stones, and one insists that there is no treasure under it. Push that one aside and tap the chest. */
import { nodes } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { framed } from './kit/ways.ts';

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
  }
}
