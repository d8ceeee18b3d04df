/** The same mermaid in a bathing cap, with one last hair on top. The second, green button of the fan blows it away. */
import { type Action, call, moveBy, node, rotateBy, rotateTo, together, vec, wait } from '../../engine/index.ts';
import { act } from './frame/StateMachine.ts';
import { HairCount } from './kit/hairCount.ts';
import { on } from './kit/motions.ts';

export class kwibo_vut_level759 extends HairCount {
  override number = '0';
  override gusts = 2;
  /** The fan at full strength. */
  fanNode3 = node();
  hairNode = node();
  /** It looks like a hair, but is kelp, and stays. */
  kelpNode = node();
  /** Where she speaks from. */
  voice = node();
  /** The hair is still on its way when the number is handed in. */
  private isPlayActioning = false;

  protected override steps() {
    const { hairNode: hair, kelpNode: kelp, fanNode2, fanNode3 } = this;
    const sway = on(hair, rotateTo(0.15, 80), wait(0.15), rotateTo(0.15, -15), rotateTo(0.1, 0));
    const flies = (is: boolean) =>
      call(() => {
        this.isPlayActioning = is;
      });
    const landed: Action = (who, run) => wait(this.isPlayActioning ? 0.3 : 0)(who, run);
    return [
      act(...this.wind(), sway, this.say(this.voice, '就这？')),
      act(
        flies(true),
        call(() => hair.stopAll()),
        ...this.stir(fanNode2, fanNode3),
        wait(0.2),
        on(hair, together(moveBy(0.2, vec(500, 20)), rotateBy(0.2, 300))),
        call(() => kelp.run(rotateTo(0.15, 60), rotateTo(0.15, 5), rotateTo(0.1, 16))),
        flies(false),
      ),
      act(landed),
    ];
  }

  onClickGreenBtn(): void {
    this.press(1);
  }
}
