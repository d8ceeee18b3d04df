/** The dog hides in the breakfast, and not in the hot dog: stroke the toast until its brown is gone. */
import { call, jumpBy, node, pic, repeat, vec, wait } from '../../engine/index.ts';
import { RubFirst } from './kit/rub.ts';

/** How far the tail swings meanwhile, in degrees. */
const WAG = 25;

export class kwibo_vut_level948 extends RubFirst {
  /** The toast, other things to eat, and the dog's basket. */
  override videoItem = 2;
  override rightAt = vec(25, 200);
  tail = node();
  dogSpriteFrame = pic('dog-toast');

  protected override get layer() {
    return this.bagArray[0].children[0];
  }

  protected override rub(): void {
    super.rub();
    this.tail.angle = WAG * Math.sin(this.layer.opacity);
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
    this.tail.run(jumpBy(1, vec(), 50, 4));
    toast.run(
      jumpBy(1, vec(), 50, 4),
      call(() => {
        toast.pic = this.dogSpriteFrame;
        this.showRightOn(toast);
      }),
    );
  }
}
