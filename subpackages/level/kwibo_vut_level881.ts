/** Four princesses, and only the third behaves. Swipe over them and they turn round: she is made of cardboard. */
import { call, type Node, nodes, scaleTo, type TouchEvent, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { swap } from './kit/motions.ts';

/** A finger that goes farther than this turns her, in units; one that goes less has tapped her. */
const SWIPE = 80;

const isSwipe = ({ location, startLocation }: TouchEvent): boolean => location.distance(startLocation) > SWIPE;

export class kwibo_vut_level881 extends StateMachine {
  /** The four from the front, and in the same order from behind. */
  girlNode1 = nodes(4);
  girlNode2 = nodes(4);

  override onLoad(): void {
    super.onLoad();
    this.girlNode1.forEach((front, i) => {
      front.on('touch-move', event => {
        if (this.open && front.active && isSwipe(event)) this.turn(front, this.girlNode2[i]);
      });
    });
  }

  private turn(front: Node, back: Node): void {
    const { scaleX, scaleY } = back;
    this.click();
    back.scaleX = 0;
    this.node.run(swap(front, back));
    back.run(
      scaleTo(0.15, scaleX, undefined, scaleY),
      call(() => this.react({ target: back })),
    );
  }

  override onBtn(event: TouchEvent, code: string): void {
    if (!isSwipe(event)) super.onBtn(event, code);
  }

  onClickGirl3(event: TouchEvent): void {
    if (!this.open || isSwipe(event)) return;
    const [one, two, fake, four] = this.girlNode1;
    const [one2, two2, cardboard, four2] = this.girlNode2;
    this.solve(call(this.click), swap([one2, two2, fake, four2], [one, two, cardboard, four]), wait(0.1));
  }
}
