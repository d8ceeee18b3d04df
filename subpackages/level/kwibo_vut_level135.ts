/** Eight keys lie on a table, four of them in a heap that looks like two. The ninth is the one at the top of the screen. */
import {
  type Action,
  blink,
  call,
  ease,
  moveTo,
  type Node,
  nodes,
  rotateBy,
  rotateTo,
  show,
  vec,
  wait,
} from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { on } from './kit/motions.ts';

/** Keys that the player can drag begin here; the last two lie on the one of the game, unseen until they are counted. */
const LOOSE = 4;
const ABOVE = 8;

export class kwibo_vut_level135 extends Counter {
  override number = '9';
  keyNode = nodes(10);
  /** One to nine, for counting out loud. */
  numNode = nodes(9);

  override onLoad(): void {
    for (const key of this.keyNode.slice(LOOSE, ABOVE))
      key.on('touch-start', () => {
        if (this.open) this.play('kwibo_vut_bell');
      });
  }

  /** The bar of the game scene can be smaller than usual. */
  override start(): void {
    const bar = this.node.parent?.parent?.child('keyBar');
    if (!bar) return;
    for (const key of this.keyNode.slice(ABOVE)) key.position = vec(bar.x - 110 * bar.scaleX + 39, bar.y - 1);
  }

  /** To those who are still short of some, the keys point upwards. */
  protected override refused(thing?: Node): void {
    super.refused(thing);
    if (+this.countLabel.text >= +this.number) return;
    const keys = this.keyNode.slice(0, ABOVE);
    for (const key of keys) {
      const { angle } = key;
      key.run(rotateTo(0.2, 135), wait(0.9), rotateTo(0.2, angle));
    }
    this.node.run(this.say(keys[LOOSE], '还有！'));
  }

  /** They are counted one by one; the last comes down from above, late and with a bow. */
  protected override reveal(): Action[] {
    for (const key of this.keyNode.slice(LOOSE)) key.get(kwibo_vut_TouchDragger)!.stopMove();
    return this.numNode.flatMap((num, i) => {
      const key = this.keyNode[i];
      const isLast = i === ABOVE;
      const seconds = isLast ? 0.4 : 0.2;
      return [
        call(() => {
          num.run(show(), blink(isLast ? 0.5 : 0.2, 3));
          if (isLast) for (const late of this.keyNode.slice(ABOVE)) late.active = true;
        }),
        on(
          key,
          ...(i === ABOVE - 1 ? [rotateTo(0.2, 0)] : []),
          moveTo(seconds, num.position.plus(vec(20, -110)), ease.out),
        ),
        ...(isLast ? [on(key, rotateBy(0.2, 30), rotateBy(0.2, -30)), wait(0.6)] : []),
      ];
    });
  }
}
