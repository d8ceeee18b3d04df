/**
 * A mermaid dizzy from rum chocolate, and a word with a gap: 解?药. Rub the right half off 醋, add 水, and it is 酒. That fits
 * into the gap, and makes the pill the medicine that she needs.
 */
import { call, type Node, node, type TouchEvent } from '../../engine/index.ts';
import { act, drop, StateMachine } from './frame/StateMachine.ts';
import { conceal, swap } from './kit/motions.ts';
import { shade } from './kit/rub.ts';

/** How far from its start the finger must be before it wipes, in units, and what a move takes off, of 255. */
const REACH = 50;
const STEP = 15;

export class kwibo_vut_level755 extends StateMachine {
  /** Dizzy, and sober. */
  mermaidNode1 = node();
  mermaidNode2 = node();
  capsuleNode = node();
  medicineBottleNode = node();
  /** 水, and the two halves of 醋: 酉 and 昔. */
  shuiNode = node();
  youNode = node();
  xiNode = node();
  xiTouchNode = node();
  /** 酒. */
  jiuNode = node();
  /** The word with its gap, and complete. */
  jieyaoNode = node();
  jiejiuyaoNode = node();

  protected override steps() {
    const { mermaidNode1, mermaidNode2, capsuleNode, medicineBottleNode, jiuNode, jieyaoNode, jiejiuyaoNode } = this;
    const click = call(this.click);
    return [
      act(conceal(this.xiTouchNode, this.xiNode), this.say(mermaidNode1, '我没醉！')),
      drop(
        this.shuiNode,
        this.youNode,
        click,
        swap([this.shuiNode, this.youNode], jiuNode),
        this.say(mermaidNode1, '酒？在哪儿？'),
      ),
      drop(jiuNode, jieyaoNode, click, swap([jiuNode, jieyaoNode, capsuleNode], [jiejiuyaoNode, medicineBottleNode])),
      drop(medicineBottleNode, mermaidNode1, swap([medicineBottleNode, mermaidNode1], mermaidNode2)),
    ];
  }

  override onLoad(): void {
    super.onLoad();
    this.youNode.on('touch-cancel', event => this.pull(event));
    this.xiTouchNode.on('touch-move', event => {
      if (this.state === 0 && shade(event, this.xiNode, -STEP, REACH)) this.take(0);
    });
  }

  /** 酉 stays where it is. Taken to the water or to the gap, it says what it waits for. */
  private pull(event: TouchEvent): void {
    const isAt = (thing: Node) => thing.worldBox().contains(event.location);
    if (!this.open || ![this.shuiNode, this.jieyaoNode].some(isAt)) return;
    event.take();
    this.node.run(this.say(this.youNode, this.state ? '水不来，\n我不走！' : '隔壁不走，\n我走不了！'));
  }
}
