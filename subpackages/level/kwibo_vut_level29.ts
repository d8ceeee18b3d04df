/**
 * Six guests want to go to a ball for even numbers. Mark those, then OK: zero is even. The couple called 11 is odd, and
 * has put on its hats before anybody asked it: send it away.
 */
import { type Node, nodes } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';

const EVEN = [1, 2, 5];

export class kwibo_vut_level29 extends SingleLock {
  /** Each has a "gray" that shows that it is marked: its hat for the ball. */
  btnNode = nodes(6);

  onBtn(_event: unknown, code: string): void {
    if (!this.open) return;
    this.play(this.btnAudio);
    this.hush();
    const guest = this.btnNode[+code - 1];
    const cover = guest.child('gray')!;
    cover.active = !cover.active;
    // The couple protests as well when it is sent away.
    if (cover.active || !EVEN.includes(+code)) this.react({ target: guest });
  }

  /** However quick the fingers are, only the last guest is heard. */
  private hush(): void {
    for (const said of this.node.children.filter(part => part.name === 'says')) said.destroy();
  }

  /** Guests that are marked and should not be, or the other way round. */
  private get mistaken(): Node[] {
    return this.btnNode.filter((guest, i) => guest.child('gray')!.active !== EVEN.includes(i + 1));
  }

  protected override isRight(): boolean {
    return !this.mistaken.length;
  }

  /** The last one speaks up: the couple before nought, nought before the plain numbers. */
  protected override refused(): void {
    this.hush();
    super.refused(undefined, `= ${this.btnNode.indexOf(this.mistaken.at(-1)!) + 1}`);
  }
}
