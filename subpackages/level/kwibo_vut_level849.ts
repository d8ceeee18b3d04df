/**
 * A mermaid behind a door whose lock is a sticker. It opens neither by pushing nor by pulling: it is a sliding door. Slide
 * its left half aside.
 */
import { call, jumpBy, type Node, vec } from '../../engine/index.ts';
import { DropSetup, type Grip } from './frame/TouchSetup.ts';

/** So far the door must be open, in units. */
const OPEN = 100;

export class kwibo_vut_level849 extends DropSetup {
  /** Three things to try; the mermaid and the two halves of the door last. */
  override right = 4;
  override raises = false;
  override movable = 3;
  override targets = 3;
  override core = 0.5;
  override videoItem = 2;
  override rightAt = vec(50, -150);
  womanSpriteFrame = 'noto:star-struck';

  /** The left half runs on its rail, as far as the right one. */
  protected override setUpTouch(piece: Node, index: number, grip: Grip): void {
    const { x: shut, y } = piece.position;
    const slide: Grip = {
      ...grip,
      way: to => vec(Math.min(this.bagArray.at(-1)!.x, Math.max(shut, to.x)), y),
      moved: () => {
        this.finished = piece.x - shut > OPEN;
      },
    };
    super.setUpTouch(piece, index, index === this.right ? slide : grip);
  }

  /** Who has slid it a little has found out. */
  protected override refused(thing?: Node, said?: string): void {
    const isAjar = thing === this.bagArray[this.right] && thing.x > this.homes.get(thing)!.at.x;
    super.refused(isAjar ? undefined : thing, isAjar ? '= ajar' : said);
  }

  /** Only its way along the rail counts. */
  protected override dropped(_index: number, hits: number[]): boolean {
    return hits.length > 0;
  }

  protected override succeed(): void {
    const mermaid = this.bagArray.at(-3)!;
    mermaid.find('face')!.pic = this.womanSpriteFrame;
    for (const seconds of [0, 0.1, 0.2]) this.scheduleOnce(() => this.play(this.btnAudio), seconds);
    mermaid.run(
      jumpBy(0.5, vec(-200), 50, 3),
      call(() => this.showRightOn(mermaid)),
    );
  }
}
