/**
 * A robber with a straw wants her milk tea, and the boy hears nothing but his music. Tap him three times, as his shirt asks:
 * he hands over his phone, and the phone calls the police.
 */
import { call, moveBy, type Node, node, repeat, scaleTo, together, vec, wait } from '../../engine/index.ts';
import { act, StateMachine } from './frame/StateMachine.ts';
import { conceal, on, swap } from './kit/motions.ts';

/** Taps until he turns round. */
const TAPS = 3;

export class kwibo_vut_level962 extends StateMachine {
  /** The robber and the girl, before and after the call. */
  manNode1 = node();
  manNode2 = node();
  grilNode1 = node();
  grilNode2 = node();
  boyNode = node();
  phoneNode = node();
  /** The phone while it is in his pocket. */
  pocketNode = node();
  policeNode = node();
  /** What the robber says, and the officer. */
  wordNode1 = node();
  wordNode2 = node();
  private count = 0;

  protected override steps() {
    const { manNode1, manNode2, grilNode1, grilNode2, phoneNode, pocketNode, policeNode, wordNode1, wordNode2 } = this;
    const flee = (each = () => {}) => repeat(3, moveBy(0.1, vec(-25, 50)), moveBy(0.1, vec(-25, -50)), call(each));
    return [
      act(swap(pocketNode, phoneNode), on(phoneNode, together(scaleTo(0.2, 1), moveBy(0.2, vec(100, -10))))),
      act(
        call(this.click),
        swap([grilNode1, manNode1], [grilNode2, manNode2, policeNode, wordNode2]),
        together(on(wordNode1, flee(this.click)), on(manNode2, flee())),
        conceal(wordNode1),
        wait(0.5),
      ),
    ];
  }

  onClickBoy(): void {
    if (!this.open) return;
    if (this.state) {
      this.react({ target: this.phoneNode });
      return;
    }
    this.click();
    if (++this.count < TAPS) this.react({ target: this.boyNode });
    else {
      this.take(0);
      this.react({ target: this.phoneNode });
    }
  }

  /** Who pulls at him, or at the phone in his pocket, hears what he wants instead. */
  override pulledAt(thing: Node): void {
    super.pulledAt(thing === this.boyNode && !this.state ? this.pocketNode : thing);
  }

  onPhone(): void {
    this.take(1);
  }

  onAttackBtn(): void {
    if (this.state) this.react({ target: this.videoItem });
    else this.onPlayVideo();
  }
}
