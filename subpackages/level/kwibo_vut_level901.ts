/**
 * Who sleeps in the meeting? The one who looks so awake: his eyes are painted on his glasses. Pull them down, then wake him.
 */
import { fadeOut, hide, type Node, node, vec } from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';
import { onLift } from './kit/gestures.ts';
import { on, reveal } from './kit/motions.ts';

/** The glasses come off when a finger has gone down further than this, in units. */
const PULL = 30;

export class kwibo_vut_level901 extends DropSetup {
  override clicks = true;
  override movable = 0;
  override targets = 0;
  override right = 2;
  override rightAt = vec(50, -300);
  zzzNode = node();
  private unmasked = false;

  override onLoad(): void {
    const glasses = this.bagArray[this.right];
    onLift(glasses, ({ location, startLocation }) => {
      if (this.solved) return;
      if (this.unmasked) this.finished = true;
      else if (startLocation.y - location.y > PULL) {
        this.unmasked = true;
        this.node.run(on(glasses.children[0], fadeOut(0.2), hide()), reveal(this.zzzNode));
      }
    });
    super.onLoad();
  }

  /** Glasses that are pushed anywhere else slip back. Found out, he says no more. */
  override react({ target }: { target?: Node }): void {
    if (!this.unmasked || target !== this.bagArray[this.right]) super.react({ target });
  }

  /** He wears the glasses: who touches them, touches him. */
  protected override meant(piece: Node): Node {
    return piece === this.bagArray[this.right] ? this.bagArray.at(-1)! : piece;
  }

  protected override succeed(): void {
    this.showRightOn(this.bagArray.at(-1));
  }

  protected override dropped(): boolean {
    return false;
  }
}
