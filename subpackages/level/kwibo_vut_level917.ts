/**
 * The heroine enters, and her long hair just hangs. Push the set to the right: there stands the wind machine. Switch it on.
 */
import { call, forever, moveBy, moveTo, node, place, vec, wait } from '../../engine/index.ts';
import { directionOf, onLift } from './kit/gestures.ts';
import { swap } from './kit/motions.ts';
import { Strip } from './kit/strip.ts';

/** A finger that goes this far pulls at her hair or waves; the wind machine is in sight once it was pushed so far. */
const PULL = 40;
const SEEN = 80;

export class kwibo_vut_level917 extends Strip {
  /** The wind machine, off and on. */
  fanNode1 = node();
  fanNode2 = node();
  /** She, without wind and with. */
  girlNode1 = node();
  girlNode2 = node();
  boardNode = node();
  skirtNode = node();
  /** Drifts in now and then, from where the wind would come. */
  leafNode = node();
  /** After a wrong try the wind blows from there, beside a sign. */
  draughtNode = node();

  override onLoad(): void {
    super.onLoad();
    for (const piece of [this.boardNode, this.skirtNode]) this.draggable(piece);
    const { leafNode: leaf, touchNode, fanNode1: fan, girlNode1: girl, homes } = this;
    onLift(touchNode, event => {
      const { location, startLocation } = event;
      const isHidden = homes.get(fan)!.x < this.bands.fanNode1[0] + SEEN;
      if (!this.open || location.distance(startLocation) <= PULL) return;
      // Once it is in sight, pulling at it is no way to switch it on: it shows its switch.
      if (!isHidden) this.react({ target: fan });
      else if (this.draughtNode.active && directionOf(event) === 'left')
        this.node.run(this.say(girl, '反了，往右推！'));
      else this.react({ target: touchNode });
    });
    leaf.run(forever(wait(2), moveBy(1.2, vec(230, -60)), moveBy(1.2, vec(170, -130)), wait(1), place(leaf.position)));
  }

  onClickFan(): void {
    if (!this.open) return;
    const { fanNode1, fanNode2, girlNode1, girlNode2 } = this;
    this.click();
    this.solve(
      swap([fanNode1, girlNode1], [fanNode2, girlNode2]),
      wait(0.5),
      call(this.click),
      call(() => {
        girlNode2.run(moveTo(0.1, vec()));
        fanNode2.run(moveTo(0.1, vec(this.bands.fanNode2[1], fanNode2.y)));
      }),
    );
  }
}
