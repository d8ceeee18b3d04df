/** Six numbers. Mark all even ones, then OK: zero is even, and "Double Eleven" is not. */
import { nodes } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';

const EVEN = [1, 2, 5];

export class kwibo_vut_level29 extends SingleLock {
  /** Each has a cover "gray" that shows that it is marked. */
  btnNode = nodes(6);

  private get covers() {
    return this.btnNode.map(tile => tile.child('gray')!);
  }

  onBtn(_event: unknown, code: string): void {
    if (!this.open) return;
    this.play(this.btnAudio);
    const cover = this.covers[+code - 1];
    cover.active = !cover.active;
  }

  protected override isRight(): boolean {
    return this.covers.every((cover, i) => cover.active === EVEN.includes(i + 1));
  }
}
