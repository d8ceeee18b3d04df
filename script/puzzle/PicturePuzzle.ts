/**
 * A picture in pieces. Dropped near enough to its place beside a neighbour, a piece snaps on, and the two are moved as one
 * from then on. When all hang together, the picture glides to where the template has laid it out.
 */
import {
  Component,
  call,
  ease,
  moveBy,
  type Node,
  node,
  type TouchEvent,
  type Vec,
  vec,
  wait,
} from '../../engine/index.ts';
import { PicturePuzzleItem } from './PicturePuzzleItem.ts';

/** Seconds in which the finished picture glides home. */
const GLIDE = 1;

export class PicturePuzzle extends Component {
  /** Holds the pieces. */
  puzzleCardParent = node();
  /** Width and height of the window in which a piece snaps on, around its place beside a neighbour. */
  protected readonly linkRange = 65;
  protected isFinish = false;
  private puzzleList: Node[] = [];
  /** Where the pieces belong. */
  private homes: Vec[] = [];

  override onLoad(): void {
    this.puzzleList = [...this.puzzleCardParent.children];
    this.homes = this.puzzleList.map(piece => piece.position);
    for (const piece of this.puzzleList) {
      const [picture] = piece.children;
      piece.setSize(picture.width, picture.height);
      piece.position = this.puzzleCardParent.placeOf(picture);
      picture.position = vec();
      piece.on('touch-move', event => this.onTouchMove(event));
      piece.on('touch-end', event => this.onTouchEnd(event));
      piece.on('touch-cancel', event => this.onTouchEnd(event));
    }
  }

  private itemOf(piece: Node): PicturePuzzleItem {
    return piece.get(PicturePuzzleItem)!;
  }

  protected onTouchMove({ currentTarget: piece, delta }: TouchEvent): void {
    this.move(piece, delta);
  }

  protected onTouchEnd({ currentTarget: piece }: TouchEvent): void {
    this.checkPuzzle(piece, new Set());
  }

  /** Moves a piece with its group; `still` stays where it is, and so does what hangs on it alone. */
  private move(piece: Node, way: Vec, still?: number): void {
    const item = this.itemOf(piece);
    piece.position = piece.position.plus(way);
    item.addLinkNodePos(way, new Set(still === undefined ? [item.index] : [item.index, still]));
  }

  /** Joins a piece that was let go, and all that hang on it, to every neighbour that is near enough. */
  protected checkPuzzle(piece: Node, seen: Set<number>): void {
    const item = this.itemOf(piece);
    const dropped = piece.position;
    seen.add(item.index);
    for (const number of item.linkTags) {
      const neighbour = this.puzzleList[number];
      if (item.getIsLink(number)) {
        if (!seen.has(number)) this.checkPuzzle(neighbour, seen);
        continue;
      }
      const place = neighbour.position.plus(this.homes[item.index].minus(this.homes[number]));
      const off = dropped.minus(place);
      if (Math.max(Math.abs(off.x), Math.abs(off.y)) >= this.linkRange / 2) continue;
      seen.add(number);
      this.join(piece, neighbour, place);
    }
  }

  /** The piece and its group come to the neighbour, which stays where it lies. */
  protected join(piece: Node, neighbour: Node, place: Vec): void {
    const [item, other] = [this.itemOf(piece), this.itemOf(neighbour)];
    item.linkNodeList.set(other.index, neighbour);
    other.linkNodeList.set(item.index, piece);
    item.stopFloat();
    other.stopFloat();
    this.move(piece, place.minus(piece.position), other.index);
    this.checkIsFinish();
  }

  protected checkIsFinish(): void {
    if (this.isFinish) return;
    const linked = new Set<number>();
    const walk = (item: PicturePuzzleItem) => {
      for (const number of item.linkTags) {
        if (linked.has(number) || !item.getIsLink(number)) continue;
        linked.add(item.index).add(number);
        walk(this.itemOf(this.puzzleList[number]));
      }
    };
    walk(this.itemOf(this.puzzleList[0]));
    if (linked.size < this.puzzleList.length) return;
    this.isFinish = true;
    this.showFinishAction(() => this.onPuzzleFinishCallBack());
  }

  /** The whole picture glides home. */
  protected showFinishAction(then: () => void): void {
    const way = this.homes[0].minus(this.puzzleList[0].position);
    for (const piece of this.puzzleList) piece.run(moveBy(GLIDE, way, ease.smooth));
    this.node.run(wait(GLIDE), call(then));
  }

  /** The picture is whole and in its place. */
  protected onPuzzleFinishCallBack(): void {}
}
