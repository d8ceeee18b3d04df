/**
 * The reindeer has lost its red nose, and apples and tomatoes do not shine. A red lamp does; and at a red light, all traffic
 * stops.
 */
import { call, ease, moveTo, node, vec, wait } from '../../engine/index.ts';
import { Dialogue } from './frame/Dialogue.ts';
import { drop } from './frame/StateMachine.ts';
import { hops, on, swap } from './kit/motions.ts';

export class kwibo_vut_level1260 extends Dialogue {
  Merry_Christmas = 'kwibo_vut_bell';
  /** The lamp, its place, and what it is there. */
  m1 = node();
  m2 = node();
  m4 = node();
  /** The reindeer. */
  m3 = node();
  dialogueNode = node();
  host = node();
  street = node();
  /** Who stops there, and the first of them. */
  queue = node();
  first = node();
  apple = node();
  tomato = node();

  protected override steps() {
    const { m1: lamp, m2: nose, m3: reindeer, m4: shining, host, street, queue, first } = this;
    return [
      drop(
        lamp,
        nose,
        on(lamp, moveTo(0.3, nose.position)),
        swap(lamp, shining),
        this.sound(this.Merry_Christmas),
        this.popUp(this.dialogueNode, 'Merry Christmas', 3),
        call(() => reindeer.run(hops(4, 10, 0.1))),
        wait(0.2),
        swap([host, this.apple, this.tomato, ...this.decoys], [street, queue]),
        on(queue, moveTo(0.4, vec(), ease.backOut)),
        this.say(first, '红灯！', 3),
        wait(1.9),
      ),
    ];
  }
}
