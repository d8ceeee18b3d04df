/**
 * A man before his own door: the key has slipped through his pocket into the leg of his trousers. The magnet pulls it out,
 * and the key opens the door.
 */
import { call, fadeOut, type Node, node, scaleTo, show, wait } from '../../engine/index.ts';
import { drop, StateMachine } from './frame/StateMachine.ts';
import { on, swap } from './kit/motions.ts';
import { bounded } from './kit/ways.ts';

export class kwibo_vut_level914 extends StateMachine {
  override way = bounded;
  electricAudio = 'kwibo_vut_collide';
  magnetNode = node();
  /** The pocket with the leg below it, and the bump that the key makes there. */
  pocketNode = node();
  bumpNode = node();
  electricNode = node();
  keyNode = node();
  /** Shut, and open. */
  doorNode1 = node();
  doorNode2 = node();
  girlNode = node();

  protected override steps() {
    const { magnetNode: magnet, pocketNode: pocket, keyNode: key, doorNode1: door, acts } = this;
    const flicker = [0.6, 0.5, 0.6, 0.5].map(size => scaleTo(0.1, size));
    return [
      drop(
        magnet,
        pocket,
        call(() => this.giveClue()),
        this.sound(this.electricAudio),
        on(this.electricNode, show(), ...flicker, fadeOut(0.1)),
        call(() => this.sendHome(magnet)),
        swap(this.bumpNode, key),
        call(() => {
          // Nothing is left in his trousers: now he only wants to go in.
          acts.man = acts.pocket = acts.magnet = acts.key;
        }),
      ),
      drop(key, door, swap([key, door], [this.doorNode2, this.girlNode]), call(this.click), wait(0.5)),
    ];
  }

  /** Once the key is out, the magnet sticks to the trousers for no reason at all. */
  protected override dropped(piece: Node): void {
    if (piece !== this.magnetNode || !this.state || !this.isOn(piece, this.pocketNode)) super.dropped(piece);
  }

  /** Of all things only the magnet gets a cross. */
  protected override miss(piece: Node): void {
    super.miss(piece);
    if (piece === this.magnetNode) this.refuse({ target: piece }, 'thing');
  }
}
