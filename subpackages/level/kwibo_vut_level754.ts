/** Only who has furry ears may come to the ball. Behind the curtain stands a fox whose head comes off. */
import { call, moveBy, node, repeat, vec } from '../../engine/index.ts';
import { act, drop, StateMachine } from './frame/StateMachine.ts';
import { on, swap } from './kit/motions.ts';

export class kwibo_vut_level754 extends StateMachine {
  /** Without and with ears. */
  mermaidNode1 = node();
  mermaidNode2 = node();
  /** Idle: no step asks for the fox. */
  foxNode = node();
  /** Drawn, and open. */
  curtainNode1 = node();
  curtainNode2 = node();
  slothNode = node();
  /** Idle: the template itself names these two among what tempts. */
  bullNode = node();
  cakeNode = node();
  foxEarNode = node();

  protected override steps() {
    const { mermaidNode1, mermaidNode2, curtainNode1, curtainNode2, foxEarNode, slothNode } = this;
    const click = call(this.click);
    const hop = on(mermaidNode2, moveBy(0.15, vec(0, 60)), moveBy(0.1, vec(0, -60)));
    return [
      act(click, swap(curtainNode1, [curtainNode2, foxEarNode]), this.say(slothNode, '欢……', 2)),
      drop(foxEarNode, mermaidNode1, swap([foxEarNode, mermaidNode1], mermaidNode2), repeat(2, hop, click)),
    ];
  }

  onClickCurtain(): void {
    this.take(0);
  }
}
