/**
 * A face-changer after work. Tapping him brings one painted face after another, and never his own. Rub the paint off,
 * with a finger or with the towel round his neck.
 */
import {
  type Action,
  call,
  fadeOut,
  moveTo,
  node,
  nodes,
  repeat,
  type TouchEvent,
  together,
  wait,
} from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { hops, on, swap, sways } from './kit/motions.ts';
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
  /** The towel round his neck, what feels the finger there, and the towel in the hand. */
  towel = node();
  cloth = node();
  grasped = node();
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
    this.draggable(this.cloth, tapped => this.drop(tapped), { taken: () => this.carry(true) });
  }

  private carry(inHand: boolean): void {
    this.grasped.active = inHand;
    this.towel.active = !inHand;
  }

  private drop(tapped: boolean): void {
    const { cloth, touchNode } = this;
    if (!tapped && touchNode.sizeBox().contains(cloth.position)) {
      this.dry();
      return;
    }
    cloth.position = this.homes.get(cloth)!;
    this.carry(false);
    if (tapped) this.onClickMan();
    else this.react({ target: cloth });
  }

  /** The towel does the rubbing by itself. */
  private dry(): void {
    const { cloth, touchNode } = this;
    this.solve(
      on(cloth, moveTo(0.1, touchNode.position)),
      together(on(cloth, sways(4, 50, 0.1)), on(this.faceNode[this.shown], fadeOut(0.8))),
      on(cloth, moveTo(0.2, this.homes.get(cloth)!)),
      call(() => this.carry(false)),
      this.gladly(),
    );
  }

  private gladly(): Action {
    return repeat(2, on(this.manNode1, hops(1, 50, 0.1)), call(this.click));
  }

  private rub(event: TouchEvent): void {
    if (!shade(event, this.faceNode[this.shown], STEP, REACH)) return;
    this.solve(this.gladly());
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
