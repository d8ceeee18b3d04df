/** A coconut pays the barber by the hair. Turn its chair with a stroke sideways: there are 14 more hairs behind. */
import { type Node, node } from '../../engine/index.ts';
import { OpenCounter } from './kit/counter.ts';

/** Way of the finger that turns the chair, in units. */
const TURN = 200;

export class kwibo_vut_level280 extends OpenCounter {
  override number = '29';
  override hold = 1.5;
  /** Where the finger turns the chair. */
  touchNode = node();
  /** From the front and from behind. */
  boy1 = node();
  boy2 = node();
  /** Shows that the chair turns, once somebody has counted wrong. */
  turn = node();
  private isClicked = false;
  private moveX = 0;

  override onLoad(): void {
    super.onLoad();
    const { touchNode } = this;
    touchNode.on('touch-start', () => {
      if (this.open) this.isClicked = true;
    });
    touchNode.on('touch-move', ({ delta }) => {
      if (!this.isClicked) return;
      this.moveX += delta.x;
      if (Math.abs(this.moveX) > TURN) this.turnRound();
    });
    touchNode.on('touch-end', () => {
      if (!this.open) return;
      this.isClicked = false;
      this.moveX = 0;
      this.play(this.btnAudio);
    });
  }

  private turnRound(): void {
    const { boy1, boy2 } = this;
    this.isClicked = false;
    this.moveX = 0;
    [boy1.active, boy2.active] = [boy2.active, boy1.active];
  }

  protected override refused(thing?: Node): void {
    super.refused(thing);
    this.turn.active = true;
  }
}
