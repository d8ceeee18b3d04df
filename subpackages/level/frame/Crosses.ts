/** Levels in which every wrong answer gets a cross of its own, and play goes on at once. */
import type { Node, TouchEvent } from '../../../engine/index.ts';
import { type Answer, stamp, wrongMark } from '../kit/marks.ts';
import { Level } from './Level.ts';

export class Crosses extends Level {
  wrongNode = wrongMark();
  /** Where a cross stands: on the thing itself, on the screen where the thing is, or under the finger. */
  crossOn: 'thing' | 'screen' | 'finger' = 'screen';

  /** Pieces in play, each with the touch that holds it. */
  protected readonly held = new Map<Node, number>();
  /** Things that have answered already, before their crosses come. */
  protected readonly answered = new Set<Node>();

  /** Whether another finger holds a piece. One that was hidden in the hand has heard nothing of the finger's leaving. */
  protected isHeldByAnother(piece: Node, { touch, touches }: TouchEvent): boolean {
    return touches.some(other => other !== touch && other.id === this.held.get(piece));
  }

  protected refuse({ target = this.node, location }: Answer, crossOn = this.crossOn): void {
    const { node, wrongNode } = this;
    const finger = crossOn === 'finger' && location;
    const cross =
      crossOn === 'thing'
        ? stamp(wrongNode, target)
        : stamp(wrongNode, node, finger ? node.pointFromWorld(finger) : node.placeOf(target));
    if (!this.answered.delete(target) && !this.solved) this.refused(target);
    this.showWrong(cross, () => {
      cross.destroy();
      this.tryAgain();
    });
  }

  /** Puts back what a wrong answer has changed. */
  protected tryAgain(): void {}
}
