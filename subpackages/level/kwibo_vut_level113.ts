/**
 * A break: the waiter brings the guest book, and then the bill. Whoever likes writes something; everybody can go on at once.
 */
import { call, node, type TouchEvent, vec, wait } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { Level } from './frame/Level.ts';
import { hops, pulses, reveal } from './kit/motions.ts';

/** What the snail has got done, a little more every few seconds. */
const SNAIL = ['刚坐下', '刚看菜单', '刚点菜', '刚拿筷子'];
const PACE = 3;
/** Width of a star in the book. */
const STAR = 46;

export class kwibo_vut_level113 extends Level {
  override tips = [];
  /** The guest book. */
  node1 = node();
  /** The star that is written into it, once for each that is given. */
  starPrefab = node();
  /** The player's own line. */
  line = node();
  snail = node();
  tipNode = node();
  /** Goes on, whether one has written something or not. */
  btn4 = node();
  /** What the waiter brings, and says, to those who give most and least. */
  good = node();
  noNext = node();
  private rated = false;
  /** The waiter has stood in front of the lowest rating; he does so only once. */
  private guarded = false;

  override onLoad(): void {
    this.node.run(
      ...SNAIL.flatMap(news => [
        call(() => {
          this.snail.text = `上个月进来的，${news}。`;
        }),
        wait(PACE),
      ]),
    );
  }

  /** A thumb up for the makers. */
  onShowBtn({ target }: TouchEvent): void {
    this.rate(() => {
      this.line.pic = 'noto:thumbs-up';
      target.run(hops(1, 14, 0.1));
      kwibo_vut_Common.iOSonCommentBtn();
    });
  }

  onCommentBtn(_event: TouchEvent, given: string): void {
    const stars = Number(given);
    this.rate(() => {
      for (let i = 0; i < stars; i++) {
        const star = this.line.add(this.starPrefab.copy());
        star.active = true;
        star.position = vec(STAR * i, 0);
      }
      if (stars < 3) this.noNext.active = true;
      if (stars < 5) return;
      this.good.active = true;
      kwibo_vut_Common.iOSonCommentBtn();
    });
  }

  onPoorBtn(event: TouchEvent, given: string): void {
    if (this.guarded || this.rated) {
      this.onCommentBtn(event, given);
      return;
    }
    this.guarded = true;
    this.play(this.btnAudio);
    this.react(event);
  }

  onNextBtn(): void {
    if (this.solved) return;
    this.play(this.btnAudio);
    this.showRight();
  }

  private rate(write: () => void): void {
    if (this.solved) return;
    this.play(this.btnAudio);
    if (!this.btn4.isMoving) this.btn4.run(pulses(2, 0.2, 1.1));
    if (this.rated) return;
    this.rated = true;
    write();
    this.node.run(reveal(this.tipNode));
  }
}
