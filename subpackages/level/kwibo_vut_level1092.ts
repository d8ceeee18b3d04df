/**
 * Four neighbours say that they are away on holiday. Four magnifying glasses, one after another, look through their
 * curtains: each finds the one whose holiday it is named after, and at all other windows somebody who hides.
 */
import { node, nodes, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { anywhere, overStill } from './kit/ways.ts';

/** How far beside somebody the glass may be let go, across and up and down, in units. */
const REACH = 50;

export class kwibo_vut_level1092 extends StateMachine {
  /** The four in their rooms, and whoever else is in. */
  manNode = nodes(4);
  hiderNode = node();
  /** The glasses, in their turn; the second child of each shows what is behind the curtains. */
  maskNode = nodes(4);

  override onLoad(): void {
    super.onLoad();
    for (const [turn, glass] of this.maskNode.entries()) {
      const [rooms] = glass.children[1].children;
      rooms.position = glass.position.times(-1);
      for (const man of this.manNode) {
        const room = rooms.add((man === this.manNode[turn] ? man : this.hiderNode).copy());
        room.position = man.position;
        room.active = true;
      }
      this.draggable(glass, () => this.look(turn), { way: overStill(rooms, anywhere) });
    }
  }

  private look(turn: number): void {
    const man = this.manNode[turn];
    const glass = this.maskNode[turn];
    const { x, y } = glass.position.minus(man.position);
    if (Math.abs(x) >= REACH || Math.abs(y) >= REACH) return;
    this.click();
    glass.active = false;
    man.active = true;
    this.react({ target: man });
    const next = this.maskNode[turn + 1];
    if (next) next.active = true;
    else this.solve(wait(0.2));
  }
}
