/** Something about this mermaid smells of cat. Catch a fish and dry it in the sun: then she can no longer hide who she is. */
import { call, node } from '../../engine/index.ts';
import { act, drop, StateMachine } from './frame/StateMachine.ts';
import { watchHeld } from './kit/gestures.ts';
import { swap } from './kit/motions.ts';

export class kwibo_vut_level752 extends StateMachine {
  poolNode = node();
  sunNode = node();
  fishhookNode = node();
  fishNode = node();
  driedFishNode = node();
  /** The mermaid; then the cat, and the costume over it. */
  girlNode = node();
  girlNode1 = node();
  girlNode2 = node();
  endNode = node();

  protected override steps() {
    const { poolNode: pool, sunNode: sun, fishhookNode: hook, fishNode: fish, driedFishNode: dried } = this;
    const { girlNode: mermaid, girlNode1: cat, girlNode2: costume, endNode: end } = this;
    const dry = call(() => {
      dried.position = fish.position;
    });
    return [
      drop(hook, pool, call(this.click), swap(hook, fish)),
      drop(fish, sun, call(this.click), dry, swap([fish, mermaid], [dried, cat, costume])),
      act(),
      drop(dried, cat, swap(dried, end)),
    ];
  }

  override onLoad(): void {
    super.onLoad();
    const { girlNode1: cat, girlNode2: costume } = this;
    const isHeld = watchHeld(cat);
    costume.on('touch-move', ({ delta }) => {
      if (isHeld()) costume.position = costume.position.plus(delta);
    });
    costume.on('touch-end', () => this.take(2));
  }
}
