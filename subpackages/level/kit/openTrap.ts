/** A number to find out from a picture that can be tapped at any time, also while the cross of a wrong number stands. */
import { bus, call, type Node } from '../../../engine/index.ts';
import { TrapCounter } from './counter.ts';
import { appear, asideOf, ready, vanish } from './marks.ts';

/** Size of the cross on the picture. */
const LARGE = 1.2;

export class OpenTrap extends TrapCounter {
  playWrongAction({ target }: { target: Node }): void {
    if (this.solved) return;
    const thing = this.img ?? target;
    this.wrongNode1.position = this.node.placeOf(thing).plus(asideOf(thing, this.node));
    this.refused(thing);
    this.play(this.errorAudio);
    ready(this.wrongNode1).run(
      appear(LARGE),
      vanish(),
      call(() => {
        bus.emit('game_quake');
        this.busy = false;
      }),
    );
  }
}
