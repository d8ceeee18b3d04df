/** A piece of a picture puzzle. Its node stands where it belongs, its picture where the piece lies at first. */
import { Component, type Node, node, type Vec } from '../../engine/index.ts';
import { FloatEffect } from './FloatEffect.ts';

export class PicturePuzzleItem extends Component {
  /** Its number: its place among the pieces. */
  index = 0;
  /** The numbers of the pieces beside it in the finished picture. Each of two neighbours lists the other. */
  linkTags: number[] = [];
  sprite = node();
  /** The neighbours to which it is joined, by number. */
  readonly linkNodeList = new Map<number, Node>();

  getIsLink(number: number): boolean {
    return this.linkNodeList.has(number);
  }

  stopFloat(): void {
    this.sprite.get(FloatEffect)?.stop();
  }

  /** Moves all that hangs together with this piece, except those that have gone already. */
  addLinkNodePos(way: Vec, gone: Set<number>): void {
    for (const [number, neighbour] of this.linkNodeList) {
      if (gone.has(number)) continue;
      gone.add(number);
      neighbour.position = neighbour.position.plus(way);
      neighbour.get(PicturePuzzleItem)!.addLinkNodePos(way, gone);
    }
  }
}
