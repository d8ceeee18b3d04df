/** A coconut pays the barber by the hair. Turn its chair with a stroke sideways: there are 14 more hairs behind. */
import { type Node, node, type TouchEvent } from '../../engine/index.ts';
import { OpenCounter } from './kit/counter.ts';
import { directionOf } from './kit/gestures.ts';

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
  /** Many will want to look under it. */
  cape = node();
  /** Shows that the chair turns, once somebody has counted wrong who has not found out. */
  turn = node();
  private hasTurned = false;
  private isClicked = false;
  private moveX = 0;

  override onLoad(): void {
    super.onLoad();
    const { touchNode } = this;
    touchNode.on('touch-start', () => {
      if (this.open) this.isClicked = true;
    });
    touchNode.on('touch-move', event => {
      if (!this.isClicked) return;
      if (directionOf(event) === 'down') this.pull(event);
      this.moveX += event.delta.x;
      if (Math.abs(this.moveX) > TURN) this.turnRound();
    });
    touchNode.on('touch-end', event => {
      if (!this.open) return;
      if (!directionOf(event)) this.pull(event);
      this.isClicked = false;
      this.moveX = 0;
      this.play(this.btnAudio);
    });
  }

  private pull({ startLocation }: TouchEvent): void {
    const { cape } = this;
    if (cape.isActiveInTree && cape.worldBox().contains(startLocation)) this.react({ target: cape });
  }

  private turnRound(): void {
    const { boy1, boy2 } = this;
    this.hasTurned = true;
    this.turn.active = false;
    this.isClicked = false;
    this.moveX = 0;
    [boy1.active, boy2.active] = [boy2.active, boy1.active];
  }

  protected override refused(thing?: Node): void {
    super.refused(thing);
    this.turn.active = !this.hasTurned;
  }
}
