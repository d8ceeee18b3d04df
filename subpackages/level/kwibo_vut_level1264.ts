/** A bare Christmas tree, a star, a ball and a furry garland that comes out of its box and purrs. Hang up all three. */
import { call, moveBy, moveTo, type Node, node, pic, rotateTo, together, vec, wait } from '../../engine/index.ts';
import { Dialogue } from './frame/Dialogue.ts';
import type { Answer } from './kit/marks.ts';
import { conceal, hops, on, reveal, swap } from './kit/motions.ts';

export class kwibo_vut_level1264 extends Dialogue {
  star = 'kwibo_vut_gift';
  Merry_Christmas = 'kwibo_vut_bell';
  override clicks = true;
  /** The tree, and its sparkle. */
  touchNode = node();
  m1 = node();
  /** The star, loose and on the tree. */
  m3 = node();
  m31 = node();
  /** The cat that is in the box, the ball, and their places on the tree. */
  m4 = node();
  m41 = node();
  m5 = node();
  m51 = node();
  /** The lid of the box, and what hangs out of it. */
  lid = node();
  tail = node();
  /** A lamp for each piece on the tree. */
  m6 = node();
  img = pic('noto:glowing-star');
  /** Who is glad about it. */
  m2 = node();
  private count = 0;
  private isOpen = false;

  override onLoad(): void {
    super.onLoad();
    const { m3: star, m31: top, m5: ball, m51 } = this;
    this.decoration(star, this.touchNode, () =>
      star.run(
        wait(0.3),
        call(() => this.node.run(swap(star, top))),
      ),
    );
    this.decoration(ball, m51);
    this.poll(0.4, () => {
      if (this.count < 3 || this.solved) return;
      // What hangs on the tree goes where it goes.
      for (const piece of [top, this.m4]) piece.moveInto(this.touchNode, true);
      this.solve(
        this.sound(this.Merry_Christmas),
        call(() => this.m2.run(hops(5, 10, 0.1))),
        wait(1),
      );
    });
  }

  /** The box has the code 4. */
  override onBtn(answer: Answer, code: string | number): void {
    if (!this.open) return;
    this.click();
    if (+code === 4) this.openBox();
    else if (+code === 2) this.refuse(answer);
  }

  /** The tail cannot be pulled out, but where there is a tail there is more. */
  override pulledAt(thing: Node): void {
    super.pulledAt(thing);
    if (thing === this.tail) this.node.run(this.say(this.m2, '拽不出来！\n敲敲盒子？'));
  }

  private openBox(): void {
    const { m4: cat, m41, lid, tail } = this;
    if (this.isOpen) {
      this.node.run(this.say(this.m2, '盒子空啦！'));
      return;
    }
    this.isOpen = true;
    cat.run(
      conceal(tail),
      call(() => lid.run(together(moveBy(0.2, vec(-60, 30)), rotateTo(0.2, -38)))),
      moveBy(0.3, vec(150, -100)),
      this.say(this.m2, '彩带会喵喵叫？'),
      call(() => this.decoration(cat, m41)),
    );
  }

  private decoration(piece: Node, place: Node, then = () => {}): void {
    this.belongs(piece, this.touchNode, () => {
      const lamp = this.m6.children[this.count++];
      const [sparkle] = this.m1.children;
      this.node.run(
        on(piece, moveTo(0.3, place.position)),
        this.sound(this.star),
        reveal(sparkle),
        call(() => {
          lamp.pic = this.img;
          then();
          // Whoever is in the box likes what sparkles.
          this.react({ target: this.isOpen ? this.m4 : this.tail });
        }),
        wait(1.5),
        conceal(sparkle),
      );
    });
  }
}
