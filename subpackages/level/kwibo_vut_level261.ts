/** Which of two books is thinner? Under so much dust nobody can tell: wipe both, and "All that I know" is a single leaf. */
import { type Node, node, Sprite } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';

/** Way that a finger must rub over a book, in units; less than the second has only tapped. */
const CLEAN = 200;
const TAP = 10;
/** Width and height of what can still be touched where the dust was. */
const LEFT = 150;

export class kwibo_vut_level261 extends ClickEvent {
  override hold = 2;
  override crossOn: ClickEvent['crossOn'] = 'screen';
  /** The heaps of dust, each with the title of its book, and where they can be wiped. */
  book1 = node();
  book2 = node();
  touchNode1 = node();
  touchNode2 = node();
  private readonly clean = new Set<Node>();

  override onLoad(): void {
    super.onLoad();
    this.wipeable(this.book1, this.touchNode1, this.book2);
    this.wipeable(this.book2, this.touchNode2, this.book1);
  }

  private get bothClean(): boolean {
    return this.clean.size === 2;
  }

  private wipeable(book: Node, area: Node, other: Node): void {
    let wiped = 0;
    /** The same of this touch alone. */
    let stroke = 0;
    area.on('touch-start', () => {
      stroke = 0;
    });
    area.on('touch-move', ({ delta: { x, y } }) => {
      if (!this.open) return;
      const way = Math.abs(x) + Math.abs(y);
      stroke += way;
      wiped += way;
      this.refused(area);
      if (wiped <= CLEAN || this.clean.has(book)) return;
      this.clean.add(book);
      this.click();
      book.get(Sprite)!.enabled = false;
      area.setSize(LEFT, LEFT);
    });
    area.on('touch-end', () => {
      if (!this.open) return;
      const tapped = stroke < TAP;
      // Once everybody can see it, a tap on the thick one is no answer.
      if (this.bothClean && !(tapped && book === this.book1)) this.solve();
      else if (this.bothClean || wiped < TAP) this.refuse({ target: book });
      else if (tapped && this.clean.has(book)) this.node.run(this.say(other, '还有我！'));
    });
  }

  onBook(): void {
    if (!this.open) return;
    if (this.bothClean) this.solve();
    else this.refuse({ target: this.book2 });
  }
}
