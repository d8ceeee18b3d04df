/**
 * Four neighbours say that they are away on holiday. Magnifying glasses, one after another, look through their curtains:
 * each finds one of them, in whatever order the player likes.
 */
import { nodes, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { anywhere, overStill } from './kit/ways.ts';

/** How far beside somebody the glass may be let go, across and up and down, in units. */
const REACH = 50;

export class kwibo_vut_level1092 extends StateMachine {
  /** The four in their rooms. */
  manNode = nodes(4);
  /** The glasses, in their turn; the second child of each shows what is behind the curtains. */
  maskNode = nodes(4);

  override onLoad(): void {
    super.onLoad();
    for (const [turn, glass] of this.maskNode.entries()) {
      const [rooms] = glass.children[1].children;
      rooms.position = glass.position.times(-1);
      for (const man of this.manNode) rooms.add(man.copy()).active = true;
      this.draggable(glass, () => this.look(turn), { way: overStill(rooms, anywhere) });
    }
  }

  private look(turn: number): void {
    const glass = this.maskNode[turn];
    const found = this.manNode.find(man => {
      const { x, y } = glass.position.minus(man.position);
      return !man.active && Math.abs(x) < REACH && Math.abs(y) < REACH;
    });
    if (!found) return;
    this.click();
    glass.active = false;
    found.active = true;
    this.react({ target: found });
    const next = this.maskNode[turn + 1];
    if (next) next.active = true;
    else this.solve(wait(0.2));
  }
}
