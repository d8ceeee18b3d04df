/**
 * His sister pretends that nobody is at home. Farther along the street hangs a courier's jacket: put it on him, and he calls
 * the one word that opens every door. Then tap it.
 */
import { call, fadeOut, forever, moveTo, node, show, vec, wait } from '../../engine/index.ts';
import { on, pulses, reveal, swap } from './kit/motions.ts';
import { Strip } from './kit/strip.ts';

/** Where the courier stands, his word beside him, and where the door is then. */
const COURIER = vec(-60, 55);
const BESIDE = vec(105, 133);
const DOOR = vec(166, 61);
const SISTER = 107;

export class kwibo_vut_level915 extends Strip {
  clothNode = node();
  /** He, and as a courier. */
  boyNode1 = node();
  boyNode2 = node();
  /** The door, shut and open. */
  doorNode1 = node();
  doorNode2 = node();
  girlNode = node();
  wordNode = node();
  /** What is heard from behind the door. */
  laugh = node();
  private called = false;

  override onLoad(): void {
    super.onLoad();
    this.belongs(this.clothNode, this.boyNode1, () => this.dressUp());
  }

  /** From now on only the door answers. */
  private dressUp(): void {
    const { clothNode, boyNode1, boyNode2, doorNode1, doorNode2, girlNode, wordNode, laugh } = this;
    this.busy = true;
    this.called = true;
    this.click();
    this.node.run(
      swap([clothNode, boyNode1], boyNode2),
      on(boyNode2, moveTo(0.1, COURIER)),
      call(() => {
        doorNode2.x = DOOR.x;
        girlNode.x = SISTER;
      }),
      on(doorNode1, moveTo(0.1, DOOR)),
      call(this.click),
      call(() => {
        wordNode.position = boyNode2.position.plus(BESIDE);
      }),
      on(wordNode, show(), pulses(2, 0.2), fadeOut(0.2)),
      // She does not open by herself.
      call(() => {
        laugh.text = '快递？敲门！';
      }),
      on(laugh, forever(pulses(2, 0.15), wait(1))),
    );
  }

  onClickDoor(): void {
    const { doorNode1, doorNode2, girlNode } = this;
    if (this.called) this.solve(swap(doorNode1, doorNode2), reveal(girlNode), call(this.click), wait(0.5));
    else if (this.open) this.refuse({ target: doorNode1 }, 'thing');
  }
}
