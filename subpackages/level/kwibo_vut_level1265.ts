/** A policeman lets nobody pass, and he has a carrot for a nose. Push the snowman out of the frame on the road. */
import {
  call,
  fadeOut,
  hide,
  jumpTo,
  moveBy,
  moveTo,
  node,
  repeat,
  rotateBy,
  show,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { Dialogue } from './frame/Dialogue.ts';
import { on, swap } from './kit/motions.ts';
import { isWithin } from './kit/places.ts';

/** Where the word of Father Christmas is, seen from his sled, and how high it goes. */
const WORD = vec(105, 280);
const HIGHEST = 320;
/** Where the snowman is in nobody's way. */
const ASIDE = vec(225, -10);

export class kwibo_vut_level1265 extends Dialogue {
  junp = 'kwibo_vut_pop';
  star = 'kwibo_vut_gift';
  override clicks = true;
  override closes = false;
  /** The snowman, and the frame that he must leave. */
  m1 = node();
  touchNode = node();
  /** Father Christmas on his sled. */
  m2 = node();
  /** What is left in the end, and the sparkle over it. */
  m3 = node();
  m6 = node();
  /** Who was in the coat, and the coat. */
  bare = node();
  disguise = node();
  dialogueNode1 = node();
  dialogueNode2 = node();

  override onLoad(): void {
    super.onLoad();
    this.draggable(this.m1, undefined, {
      taken: () => {
        this.dialogueNode1.active = false;
      },
    });
  }

  /** Whoever drives on takes his word along, below the question. */
  override update(dt: number): void {
    super.update(dt);
    const { m2: sled, dialogueNode2: word } = this;
    word.position = vec(sled.x + WORD.x, Math.min(HIGHEST, sled.y + WORD.y));
  }

  protected override dropped(): void {
    const { m1: snowman, m2: sled, m3, m6: sparkle, dialogueNode1: inTheWay } = this;
    if (isWithin(snowman, this.touchNode)) {
      this.miss(snowman);
      inTheWay.active = true;
      return;
    }
    this.keep(snowman);
    // The coat flies off, and there he stands, before he makes way.
    this.bare.position = snowman.position;
    this.node.run(on(this.bare, show(), wait(0.7), moveTo(0.4, ASIDE)));
    this.node.run(on(this.disguise, together(moveBy(0.3, vec(0, 150)), rotateBy(0.3, 40))));
    this.solve(
      on(snowman, fadeOut(0.3)),
      this.sound(this.star),
      call(() => void sparkle.run(show(), wait(1.5), hide())),
      swap(snowman, m3),
      this.popUp(this.dialogueNode2, '继续派送', 1.5),
      wait(0.5),
      call(() => sled.toFront()),
      together(on(sled, jumpTo(2.1, vec(700, 150), 100, 6)), repeat(6, this.sound(this.junp), wait(0.3))),
    );
  }
}
