/** Which of two books is thinner? Under so much dust nobody can tell: wipe both, and "All that I know" is a single leaf. */
import { fadeOut, hide, moveBy, type Node, node, nodes, Sprite, show, together, vec } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { on } from './kit/motions.ts';

/** Way that a finger must rub over a book, in units; less than the second has only tapped. */
const CLEAN = 200;
const TAP = 10;
/** How much of the dust is off just before the rest goes, of 255. */
const FADES = 120;

export class kwibo_vut_level261 extends ClickEvent {
  override hold = 2;
  override crossOn: ClickEvent['crossOn'] = 'screen';
  /** The heaps of dust, each with the title of its book. */
  books = nodes('book', 2);
  /** Where they can be wiped. */
  areas = nodes('touchNode', 2);
  private readonly clean = new Set<Node>();

  override onLoad(): void {
    super.onLoad();
    this.books.forEach((book, i) => this.wipeable(book, this.areas[i]));
  }
}
