/**
 * A figure of pieces that a few moves turn into another: each piece that is put down in a free place is a move. When
 * they are used up in vain, everybody goes back.
 */
import { call, moveTo, type Node, nodes, vec, wait } from '../../../engine/index.ts';
import { ClickEvent } from '../frame/ClickEvent.ts';
import { on } from './motions.ts';

/** Seconds in which a piece slides into its place, and from a cross to the next try. */
const GLIDE = 0.3;
const AGAIN = 0.7;

export class FewMoves extends ClickEvent {
  moves = 3;
  /** Letting go of a piece clicks. */
  clicks = false;
  /** Places that are free at first. */
  targetNode = nodes(3);
  /** Where each piece stands at first. */
  protected readonly slots = new Map<Node, Node>();
  private left = 0;

  /** The pieces are the first things in the slots of the figure. */
  protected setUp(figure: Node): void {
    this.left = this.moves;
    for (const slot of figure.children) {
      const piece = slot.children[0];
      this.slots.set(piece, slot);
      const taken = () => piece.parent!.toFront();
      this.draggable(piece, tapped => this.letGo(piece, tapped, figure), { taken });
    }
  }

  /** Places beside the first ones that take a piece. */
  protected places(): Node[] {
    return this.targetNode;
  }

  /** Whether the figure is right; undefined while that is open. */
  protected judge(): boolean | undefined {
    return undefined;
  }

  /** A piece has found a place. */
  protected settle(_piece: Node, _place: Node): void {}

  protected goBack(piece: Node): void {
    piece.moveInto(this.slots.get(piece)!);
    piece.position = vec();
  }

  private letGo(piece: Node, tapped: boolean, figure: Node): void {
    if (this.clicks) this.click();
    if (tapped) {
      this.react({ target: piece });
      return;
    }
    const isFree = ({ children: [first] }: Node) => !first || first === piece;
    const place = this.places().find(p => isFree(p) && p.placeOf(piece).distance(vec()) < this.reach);
    if (!place) {
      this.goBack(piece);
      return;
    }
    piece.moveInto(place, true);
    this.left--;
    const isRight = this.judge() ?? (this.left ? undefined : false);
    this.settle(piece, place);
    const slide = on(piece, moveTo(GLIDE, vec()));
    if (isRight) this.solve(slide);
    else if (isRight === undefined) piece.run(slide);
    else {
      this.busy = true;
      this.node.run(
        slide,
        call(() => this.refuse({ target: figure })),
        wait(AGAIN),
        call(() => this.startAgain()),
      );
    }
  }

  private startAgain(): void {
    for (const piece of this.slots.keys()) this.goBack(piece);
    this.left = this.moves;
    this.busy = false;
  }
}
