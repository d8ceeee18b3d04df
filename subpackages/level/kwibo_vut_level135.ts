/** Eight keys lie on a table, four of them in a heap that looks like two. The ninth is the one at the top of the screen. */
import {
  type Action,
  blink,
  call,
  ease,
  moveTo,
  nodes,
  rotateBy,
  rotateTo,
  scaleTo,
  show,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { keyBar, keyPlace } from './kit/keyBar.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { on, reveal } from './kit/motions.ts';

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
    this.fit(() => {
      for (const key of this.keyNode.slice(ABOVE)) key.position = keyPlace(this.node) ?? key.position;
    });
    const bar = keyBar(this.node);
    const stays = () => this.open && this.node.run(this.say(bar!, '我下不去，\n数上我就行！', undefined, 'below'));
    bar?.on('touch-end', stays, this);
    bar?.on('touch-cancel', stays, this);
  }

  /** They are counted one by one; the last comes down from above, late and with a bow. */
  protected override reveal(): Action[] {
    for (const key of this.keyNode.slice(LOOSE)) key.get(kwibo_vut_TouchDragger)!.stopMove();
    const glide = (i: number, seconds: number) =>
      moveTo(seconds, this.numNode[i].position.plus(vec(20, -110)), ease.out);
    const late = this.keyNode[ABOVE];
    return [
      ...this.keyNode
        .slice(0, ABOVE)
        .flatMap((key, i) => [
          call(() => this.numNode[i].run(show(), blink(0.2, 3))),
          ...(i === ABOVE - 1 ? [on(key, rotateTo(0.2, 0))] : []),
          on(key, glide(i, 0.2)),
        ]),
      call(() => this.numNode[ABOVE].run(show(), blink(0.5, 3))),
      reveal(...this.keyNode.slice(ABOVE)),
      on(late, together(glide(ABOVE, 0.4), scaleTo(0.4, this.keyNode[0].width / late.width))),
      on(late, rotateBy(0.2, 30), rotateBy(0.2, -30)),
      wait(0.6),
    ];
  }
}
