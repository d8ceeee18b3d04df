/** The smallest number from 1, 2 and 3 needs a decimal point, and a ladybird has one to spare: 1.23. */
import { type Node, nodes } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { isAround } from './kit/places.ts';

export class kwibo_vut_level19 extends SingleLock {
  /** The three digits and the point. */
  numNode = nodes(4);
  /** Three places for digits, and the one for the point. */
  frameNode = nodes(4);
  /** Where the digits are at home. */
  posNode = nodes(3);
  /** The digit in each place; 0 when it is empty. */
  private btnIndexList = [0, 0, 0];

  /** A digit that is dragged, not tapped, goes its way as well. */
  override onLoad(): void {
    this.numNode.slice(0, 3).forEach((digit, i) => {
      digit.on('touch-cancel', () => this.onBtn(undefined, i + 1));
    });
  }

  override onBtn(_event: unknown, code: string | number): void {
    if (!this.open) return;
    this.play(this.btnAudio);
    const digit = Number(code);
    const piece = this.numNode[digit - 1];
    const place = this.btnIndexList.indexOf(digit);
    if (place >= 0) {
      this.btnIndexList[place] = 0;
      piece.position = this.posNode[digit - 1].position;
    } else {
      const free = this.btnIndexList.indexOf(0);
      this.btnIndexList[free] = digit;
      piece.position = this.frameNode[free].position;
    }
  }

  private get inOrder(): boolean {
    return this.btnIndexList.join('') === '123';
  }

  /** With the digits in order only the point is amiss, and the ladybird tells whether it lies just beside its place. */
  protected override refused(thing?: Node): void {
    super.refused(this.inOrder ? this.numNode[3] : thing);
  }

  protected override isRight(): boolean {
    return this.inOrder && isAround(this.numNode[3], this.frameNode[3], -15, -30);
  }

  protected override solve(): void {
    this.numNode[3].get(kwibo_vut_TouchDragger)?.stopMove();
    super.solve();
  }
}
