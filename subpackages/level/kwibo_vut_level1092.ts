/**
 * Four neighbours say that they are away on holiday. Each magnifying glass shows what somebody makes do with instead, and
 * his window gives him away; the others hide their faces from it.
 */
import { nodes, pic, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { anywhere, overStill } from './kit/ways.ts';

/** How far beside somebody the glass may be let go, across and up and down, in units. */
const REACH = 50;
/** What each glass looks for. */
const WANTED = ['水桶', '冰块', '电视', '梯子'];

export class kwibo_vut_level1092 extends StateMachine {
  /** The four in their rooms. */
  manNode = nodes(4);
  curtain = nodes(4);
  /** The glasses, in their turn; the second child of each shows what is behind the curtains. */
  maskNode = nodes(4);

  override onLoad(): void {
    super.onLoad();
    for (const [turn, glass] of this.maskNode.entries()) {
      const [rooms] = glass.children[1].children;
      rooms.position = glass.position.times(-1);
      for (const [i, man] of this.manNode.entries()) {
        const seen = rooms.add(man.copy());
        seen.active = true;
        if (i !== turn) seen.find(`face${i + 1}`)!.pic = pic('cushion-round');
      }
      this.draggable(glass, () => this.look(turn), { way: overStill(rooms, anywhere) });
    }
  }

  private look(turn: number): void {
    const glass = this.maskNode[turn];
    const man = this.manNode[turn];
    const { x, y } = glass.position.minus(man.position);
    if (Math.max(Math.abs(x), Math.abs(y)) >= REACH) {
      const curtain = this.curtain.find(c => c.sizeBox().contains(glass.position));
      if (curtain === this.curtain[turn]) this.node.run(this.say(curtain, '歪了，照正一点！'));
      else if (curtain) {
        this.giveClue();
        this.node.run(this.say(curtain, `找${WANTED[turn]}？不是我！`));
      } else this.react({ target: glass });
      return;
    }
    this.click();
    glass.active = false;
    man.active = true;
    this.react({ target: man });
    const next = this.maskNode[turn + 1];
    if (next) next.active = true;
    else this.solve(wait(0.2));
  }
}
