/**
 * Fire and ice only amuse the little monster, and the great ball of fire warms it. What it fears is folded from paper: swipe
 * the jab notice to the right.
 */
import { call, fadeOut, moveBy, node, rotateBy, together, vec, wait } from '../../engine/index.ts';
import { act, StateMachine } from './frame/StateMachine.ts';
import { directionOf } from './kit/gestures.ts';
import { on, swap, whirlAway } from './kit/motions.ts';

export class kwibo_vut_level833 extends StateMachine {
  bulletAudio = 'kwibo_vut_whoosh';
  monsterNode = node();
  dartsNode = node();
  lightNode = node();

  protected override steps() {
    const { monsterNode: monster, dartsNode: dart, lightNode: flash } = this;
    return [
      act(
        this.sound(this.bulletAudio),
        on(dart, together(moveBy(0.5, vec(300)), rotateBy(0.5, 570))),
        call(this.click),
        swap(dart, flash),
        call(() => flash.run(fadeOut(0.3))),
        wait(0.1),
        call(() => monster.run(whirlAway)),
        wait(0.9),
      ),
    ];
  }

  override onLoad(): void {
    super.onLoad();
    this.dartsNode.on('touch-move', event => directionOf(event) === 'right' && this.take(0));
  }
}
