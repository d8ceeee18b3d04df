/** The dog hides in the breakfast, and not in the hot dog: stroke the toast until its brown is gone. */
import { call, jumpBy, type Node, node, pic, repeat, vec, wait } from '../../engine/index.ts';
import { DropSetup, type Grip } from './frame/TouchSetup.ts';

/** What a move of the finger takes off the brown, of 255. */
const STEP = 5;
/** How far the tail swings meanwhile, in degrees. */
const WAG = 25;

export class kwibo_vut_level948 extends DropSetup {
  /** The toast, other things to eat, and the dog's basket. */
  override videoItem = 2;
  override rightAt = vec(25, 200);
  tail = node();
  dogSpriteFrame = pic('dog-toast');

  protected override setUpTouch(piece: Node, index: number, grip: Grip): void {
    const [brown] = piece.children;
    const stroke = () => {
      brown.opacity -= STEP;
      this.finished ||= brown.opacity === 0;
      this.tail.angle = WAG * Math.sin(brown.opacity);
    };
    super.setUpTouch(piece, index, index ? grip : { ...grip, way: undefined, moved: stroke });
  }

  protected override succeed(): void {
    const [toast] = this.bagArray;
    this.node.run(
      repeat(
        4,
        wait(0.125),
        call(() => this.play(this.btnAudio)),
      ),
    );
    toast.run(
      jumpBy(1, vec(), 50, 4),
      call(() => {
        toast.pic = this.dogSpriteFrame;
        this.showRightOn(toast);
      }),
    );
  }
}
