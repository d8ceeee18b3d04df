/**
 * Six things that one can beat, and a mosquito beside a boy's head. It hurts most, for it sits down on his face: whoever
 * beats it slaps himself.
 */
import { node } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';

export class kwibo_vut_level37 extends FlagLock {
  override right = 7;
  override rings = true;
  /** The boy's face, and there the mosquito is circled, wherever it was when it was tapped. */
  faceNode = node();

  protected override solve(): void {
    // Whoever goes for it at once sees it land as well.
    this.giveClue();
    this.redCircleNode!.position = this.node.placeOf(this.faceNode);
    super.solve();
  }
}
