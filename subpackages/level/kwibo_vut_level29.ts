/** Six tiles. Mark all even numbers, then OK: zero is even, and half a pair is one. */
import { type Node, nodes } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';

const EVEN = [1, 2, 5];

export class kwibo_vut_level29 extends SingleLock {
  /** Each has a cover "gray" that shows that it is marked. */
  btnNode = nodes(6);

  onBtn(_event: unknown, code: string): void {
    if (!this.open) return;
    this.play(this.btnAudio);
    const cover = this.btnNode[+code - 1].child('gray')!;
    cover.active = !cover.active;
  }

  /** Tiles that are marked and should not be, or the other way round. */
  private get mistaken(): Node[] {
    return this.btnNode.filter((tile, i) => tile.child('gray')!.active !== EVEN.includes(i + 1));
  }

  protected override isRight(): boolean {
    return !this.mistaken.length;
  }

  /** The last one speaks up: half a pair before nought, nought before the plain numbers. */
  protected override refused(): void {
    super.refused(this.mistaken.at(-1));
  }
}
