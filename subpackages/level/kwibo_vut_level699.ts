/** His jumper has a hole. Carry the wool to the web in the corner: it becomes a spider, and she mends it. */
import { call, fadeTo, type Node, node, pic, repeat } from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';
import { growsPressed } from './kit/gestures.ts';

/** Places in the list of pieces. */
const WOOL = 0;
const WEB = 2;
const MAN = 3;

export class kwibo_vut_level699 extends DropSetup {
  override movable = 2;
  override targets = 3;
  /** A tap is no answer here. */
  override tap = 0;
  override clicks = true;
  shakeAudio = 'kwibo_vut_gift';
  spiderSpriteFrame = pic('spider-yarn');
  /** The hole in the jumper, and what it is mended with. */
  hole = node();
  manSpriteFrame = pic('noto:spider-web');
  /** The wool has become a spider. */
  private isStart = false;

  override onLoad(): void {
    super.onLoad();
    const wool = this.bagArray[WOOL];
    // It is what the cat dreams of: touch the cat, and the wool grows.
    growsPressed(this.bagArray.at(-1)!, wool, () => !this.solved);
    wool.on('touch-move', () => {
      if (this.isStart || !wool.sizeBox().overlaps(this.bagArray[WEB].sizeBox())) return;
      this.isStart = true;
      wool.children[0].pic = this.spiderSpriteFrame;
    });
  }

  protected override dropped(index: number, hits: number[]): boolean {
    this.finished = index === WOOL && this.isStart && hits[0] === MAN;
    if (this.finished || (index !== WOOL && hits.length)) return true;
    this.react({ target: this.bagArray[index] });
    return false;
  }

  /** The wool stays where it is dropped. */
  protected override goHome(piece: Node, seconds?: number): void {
    if (piece !== this.bagArray[WOOL]) super.goHome(piece, seconds);
  }

  protected override succeed(): void {
    const man = this.bagArray[MAN];
    this.bagArray[WOOL].active = false;
    this.play(this.shakeAudio);
    man.run(
      repeat(3, fadeTo(0.1, 150), fadeTo(0.1, 255)),
      call(() => {
        this.hole.pic = this.manSpriteFrame;
        this.rightAt = man.position.plus(25, -100);
        this.showRightOn();
      }),
    );
  }
}
