/** Five castles under glass, and one is made of pudding. Shake the phone: only that one wobbles. */
import { node, nodes } from '../../engine/index.ts';
import { Posed } from './kit/posed.ts';

export class kwibo_vut_level235 extends Posed {
  override oneCross = true;
  btnNode = nodes(6);
  room = node();

  override onLoad(): void {
    super.onLoad();
    const { btnNode, room } = this;
    this.onMovedByHand([...btnNode, room], thing =>
      this.node.run(this.say(thing === room ? btnNode[0] : thing, '隔着玻璃，\n你摇不到我！')),
    );
  }
}
