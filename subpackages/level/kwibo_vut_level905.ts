/** Father is awake, he says, and the television is his. A book tells how: swing the watch before his eyes. */
import {
  call,
  fadeOut,
  forever,
  moveBy,
  moveTo,
  nodes,
  pic,
  rotateTo,
  scaleTo,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';

/** Where the watch hangs while it swings. */
const BEFORE_HIM = vec(-105, 98);
/** How he sinks as he falls over. */
const DOWN = vec(0, -30);

export class kwibo_vut_level905 extends DropSetup {
  override movable = 3;
  override targets = 3;
  override rightAt = vec(47, -133);
  fallAudio = 'kwibo_vut_whoosh';
  /** What looks different once he is asleep, on each of the pieces that stay: the programme, the lamp, his face. */
  picture = nodes(3);
  bagArraySpriteFrame = [pic('noto:duck'), pic('bulb-dark'), pic('noto:sleeping-face')];

  /** The watch hangs below its place. Wherever it covers him he can see it, and above all before his eyes. */
  protected override dropped(index: number, hits: number[]): boolean {
    const father = this.bagArray.length - 1;
    const isBeforeHim = index === 0 && this.bagArray[0].parentBox().overlaps(this.bagArray[father].sizeBox(this.core));
    return super.dropped(index, isBeforeHim ? [...hits, father] : hits);
  }

  protected override succeed(): void {
    this.bagArray[0].run(
      moveTo(0.2, BEFORE_HIM),
      rotateTo(0.2, -30),
      rotateTo(0.2, 30),
      fadeOut(0.1),
      call(() => this.fallAsleep()),
    );
  }

  private fallAsleep(): void {
    const father = this.bagArray.at(-1)!;
    this.play(this.fallAudio);
    this.picture.forEach((node, i) => {
      node.pic = this.bagArraySpriteFrame[i];
    });
    father.run(together(rotateTo(0.2, -90), moveBy(0.2, DOWN)), forever(scaleTo(0.2, 0.95), scaleTo(0.2, 1)));
    this.node.run(
      wait(0.5),
      call(() => this.showRightOn()),
    );
  }
}
