/** A mermaid in a bubble that no fork can burst. The only sharp thing is the exclamation mark of the question: stick it in. */
import { call, fadeOut, pic, vec } from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';
import { on } from './kit/motions.ts';

export class kwibo_vut_level851 extends DropSetup {
  override sparesRight = true;
  override videoItem = 3;
  override rightAt = vec(50, -150);
  ballSpriteFrame = pic('bubble-gum-burst');

  override onLoad(): void {
    // The word for "sharp" can be taken out of the question, too, and leaves a gap.
    this.title.text = this.title.text.replace('尖', '    ');
    super.onLoad();
  }

  protected override succeed(): void {
    const [point] = this.bagArray;
    const bubble = this.bagArray.at(-1)!;
    const skin = bubble.children[1];
    skin.pic = this.ballSpriteFrame;
    skin.run(fadeOut(0.2));
    this.play(this.btnAudio);
    this.node.run(
      on(point, fadeOut(0.2)),
      call(() => this.showRightOn(bubble)),
    );
  }
}
