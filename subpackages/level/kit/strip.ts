/**
 * Scenes, shelves and wardrobes that are longer than the screen. A finger beside the loose pieces pushes them all
 * sideways, each within a band of its own; dropped in vain, a piece goes home to where the strip has put it by then.
 */
import { node, vec } from '../../../engine/index.ts';
import { StateMachine } from '../frame/StateMachine.ts';
import { bounded } from './ways.ts';

export class Strip extends StateMachine {
  override way = bounded;
  /** Hears the finger that pushes. What it holds can be tapped all the same; loose pieces lie beside it, not in it. */
  touchNode = node();
  /** What goes along, by name, and the places between which it stays, as its x. */
  bands: Record<string, [left: number, right: number]> = {};

  override onLoad(): void {
    super.onLoad();
    const { touchNode, homes } = this;
    const pieces = Object.entries(this.bands).map(([name, band]) => ({ piece: this.node.find(name)!, band }));
    for (const { piece } of pieces) homes.set(piece, piece.position);
    touchNode.takesOver = true;
    touchNode.on('touch-move', ({ delta }) => {
      if (!this.open) return;
      for (const { piece, band } of pieces) {
        const home = homes.get(piece)!;
        const x = Math.min(band[1], Math.max(band[0], home.x + delta.x));
        // A piece that is on its way home, or hops just now, goes on with that.
        piece.x += x - home.x;
        homes.set(piece, vec(x, home.y));
      }
    });
  }
}
