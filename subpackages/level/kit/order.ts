/**
 * Things to be tapped in the right order. Each gets a badge with the number of its turn; a wrong order is shown for a
 * moment, then refused, and the player begins again.
 */
import { call, instantiate, madeNodes, Node, type TouchEvent, vec, wait } from '../../../engine/index.ts';
import { SingleLock } from '../frame/FlagLock.ts';
import { answerButtons } from './marks.ts';

/** Seconds for which a wrong order can be seen. */
const SHOWN = 1;
/** How far a badge sits inside its thing's corner, in units. */
const INSIDE = 22;
/** Badges lie over the things and under the marks. */
const ABOVE = 800;

export class InOrder extends SingleLock {
  /** The answer codes in the order in which they must be tapped. */
  order: number[] = [];
  /** Judged at the last tap; otherwise with OK. */
  judgesItself = true;
  /** A badge for each turn, as many as there are things. */
  numNode = madeNodes(({ root }) =>
    [...answerButtons(root)].map((_, i) =>
      root.add(instantiate({ use: 'badge', name: `num${i + 1}`, text: `${i + 1}`, hidden: true, z: ABOVE })),
    ),
  );
  /** Where the badge of each thing goes, by its code: on its upper left corner. */
  posNode = madeNodes(({ root }) => {
    const places: Node[] = [];
    for (const [code, thing] of answerButtons(root)) {
      const place = root.add(new Node(`pos${code}`));
      place.position = root.placeOf(thing).plus(vec(INSIDE - thing.width / 2, thing.height / 2 - INSIDE));
      places[code - 1] = place;
    }
    return places;
  });
  private tapped: number[] = [];

  onBtn(event: TouchEvent | undefined, code: string | number): void {
    if (!this.open) return;
    this.play(this.btnAudio);
    this.react({ target: event?.target });
    if (this.tapped.length === this.numNode.length || this.tapped.includes(+code)) return;
    this.tapped.push(+code);
    const badge = this.numNode[this.tapped.length - 1];
    badge.position = this.posNode[+code - 1].position;
    badge.active = true;
    if (!this.judgesItself || this.tapped.length < this.order.length) return;
    if (this.isRight()) this.solve();
    else this.showOrder();
  }

  protected override isRight(): boolean {
    return this.tapped.join() === this.order.join();
  }

  /** Some templates write it so. */
  onOKBtn(): void {
    this.onOkBtn();
  }

  private showOrder(): void {
    this.busy = true;
    this.node.run(
      wait(SHOWN),
      call(() => this.refuse()),
    );
  }

  protected override refuse(): void {
    this.tapped = [];
    for (const badge of this.numNode) badge.active = false;
    super.refuse();
  }
}
