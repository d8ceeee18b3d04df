/** The reindeer's nose is dark, and apples and tomatoes do not shine. A red lamp does; without it, the others don't. */
import { call, moveTo, node, wait } from '../../engine/index.ts';
import { Dialogue } from './frame/Dialogue.ts';
import { drop } from './frame/StateMachine.ts';
import { conceal, hops, on, reveal, swap } from './kit/motions.ts';

export class kwibo_vut_level1260 extends Dialogue {
  Merry_Christmas = 'kwibo_vut_bell';
  /** The lamp, its place, and what it is there. */
  m1 = node();
  m2 = node();
  m4 = node();
  /** The reindeer. */
  m3 = node();
  dialogueNode = node();
  /** The light of the lamps, the dark without them, and whose lamps they are. */
  shine = node();
  gloom = node();
  host = node();

  protected override steps() {
    const { m1: lamp, m2: nose, m3: reindeer, m4: shining, shine, gloom, host } = this;
    return [
      drop(
        lamp,
        nose,
        on(lamp, moveTo(0.3, nose.position)),
        swap(lamp, shining),
        this.sound(this.Merry_Christmas),
        this.popUp(this.dialogueNode, 'Merry Christmas', 3),
        call(() => reindeer.run(hops(4, 10, 0.1))),
        wait(1.1),
        conceal(shine),
        reveal(gloom),
        this.sound('kwibo_vut_pop'),
        wait(0.2),
        this.say(host, '谁拔的灯泡？', undefined, 'below'),
        wait(1.2),
      ),
    ];
  }
}
