/** A tired hero, and much that is oily. What he needs is called out beyond the edge: pull the scene, and tap who cheers. */
import { call, forever, moveBy, node, vec, view, wait } from '../../engine/index.ts';
import { act, StateMachine } from './frame/StateMachine.ts';
import { conceal, hops, on, reveal, swap } from './kit/motions.ts';
import { pannable } from './kit/pan.ts';

export class kwibo_vut_level830 extends StateMachine {
  jumpAudio = 'kwibo_vut_whoosh';
  touchNode = node();
  content = node();
  /** The hero before and after. */
  tiredNode = node();
  freshNode = node();
  heroineNode = node();
  heartNode = node();
  /** Hearts that rise from where she is. */
  love = node();

  protected override steps() {
    const { tiredNode: tired, freshNode: fresh, heroineNode: heroine, heartNode: heart } = this;
    return [
      act(
        call(this.click),
        this.sound(this.jumpAudio),
        reveal(heart),
        on(heart, moveBy(1, vec(tired.x - heroine.x))),
        conceal(heart),
        wait(0.3),
        swap(tired, fresh),
        call(this.click),
        call(() => fresh.run(hops(2, 50, 0.2))),
        wait(0.7),
      ),
    ];
  }

  override onLoad(): void {
    super.onLoad();
    this.love.run(forever(moveBy(0.6, vec(0, 16)), moveBy(0.6, vec(0, -16))));
    pannable(this.touchNode, this.content, { left: -view.width / 3, right: 0, while: () => this.open });
  }

  onClickHeroine(): void {
    this.take(0);
  }
}
