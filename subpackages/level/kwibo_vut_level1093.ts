/**
 * A face-changer after work. Tapping him brings one painted face after another, and never his own: that is beneath them.
 * Rub the paint off, and his greatest fan sees that he was never a tiger.
 */
import { call, node, nodes, repeat, type TouchEvent, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { hops, on, swap } from './kit/motions.ts';
import { shade } from './kit/rub.ts';

/** How far from its start the finger must be, in units, and the opacity that each move then takes off, of 255. */
const REACH = 30;
const STEP = -5;

export class kwibo_vut_level1093 extends StateMachine {
  /** Where the paint can be rubbed. */
  touchNode = node();
  /** As he is, and behind his sleeves. */
  manNode1 = node();
  manNode2 = node();
  faceNode = nodes(6);
  private shown = 0;

  override onLoad(): void {
    super.onLoad();
    const { touchNode } = this;
    let rubbed = false;
    touchNode.on('touch-start', () => {
      rubbed = false;
    });
    touchNode.on('touch-move', event => {
      rubbed ||= event.location.distance(event.startLocation) > REACH;
      if (this.open) this.rub(event);
    });
    // Who taps his face has tapped him.
    touchNode.on('touch-end', () => (rubbed ? this.react({ target: touchNode }) : this.onClickMan()));
  }

  private rub(event: TouchEvent): void {
    if (!shade(event, this.faceNode[this.shown], STEP, REACH)) return;
    this.solve(repeat(2, on(this.manNode1, hops(1, 50, 0.1)), call(this.click)));
  }

  onClickMan(): void {
    if (!this.open) return;
    const { manNode1: man, manNode2: hidden, faceNode: faces } = this;
    this.click();
    this.busy = true;
    this.node.run(
      swap(man, hidden),
      wait(0.5),
      swap(hidden, man),
      call(() => {
        this.busy = false;
        this.click();
        this.shown = (this.shown + 1) % faces.length;
        for (const [i, face] of faces.entries()) {
          face.active = i === this.shown;
          face.opacity = 255;
        }
        this.react({ target: faces[this.shown] });
      }),
    );
  }
}
