/**
 * All dishes are on the table, he says; but something else smells good, and he stands right before it. Pull him aside and
 * open the parcel behind him with two fingers.
 */
import { fadeOut, moveBy, type Node, node, sequence, together, vec } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { onLift } from './kit/gestures.ts';
import { emerge, on, pulses, swap } from './kit/motions.ts';
import { onPinch } from './kit/pinch.ts';

/** How far he can be moved before he goes, across or up and down, in units. */
const PATIENCE = 50;
/** Size of the open parcel, and to which the dish swells. */
const OPEN = 1.3;
const SWOLLEN = 1.6;

export class kwibo_vut_level1096 extends StateMachine {
  manNode = node();
  /** The same man, once he has stepped aside. */
  hostNode = node();
  /** The parcel; its first two children are its halves. */
  leafNode = node();
  chickenNode = node();

  override onLoad(): void {
    super.onLoad();
    const { manNode: man, leafNode: leaf } = this;
    // Who taps him gets his cross from the template.
    this.draggable(man, () => {}, {
      moved: () => {
        const { x, y } = man.position.minus(this.homes.get(man)!);
        if (!man.active || Math.max(Math.abs(x), Math.abs(y)) <= PATIENCE) return;
        this.stepAside();
      },
    });
    let isSqueezed = false;
    leaf.on('touch-start', () => {
      isSqueezed = false;
    });
    onPinch(leaf, ratio => {
      if (ratio > 1) this.unwrap();
      isSqueezed ||= ratio < 1;
    });
    onLift(leaf, () => {
      if (!this.open) return;
      if (isSqueezed) this.refused(undefined, '= 捏');
      else this.react({ target: leaf });
    });
    this.shortcut(() => this.unwrap());
  }

  private stepAside(): void {
    this.manNode.active = false;
    this.hostNode.active = true;
    this.click();
  }

  private unwrap(): void {
    if (!this.open) return;
    const { leafNode: leaf, chickenNode: chicken } = this;
    const [left, right] = leaf.children;
    const part = (half: Node, way: number) => on(half, moveBy(0.4, vec(way)), fadeOut(0.2));
    this.click();
    leaf.scale = OPEN;
    chicken.scale = OPEN;
    this.solve(
      // Long arms reach the parcel while he still stands before it.
      swap(this.manNode, this.hostNode),
      together(
        part(left, -50),
        part(right, 50),
        sequence(emerge(chicken, 0.4), on(chicken, pulses(2, 0.2, SWOLLEN / OPEN))),
      ),
    );
  }
}
