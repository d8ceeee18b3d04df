/** Bus-sick, though the bus has not left: she stares at a spiral on the misty window. Wipe it away. */
import { call, forever, moveTo, node, scaleTo, vec } from '../../engine/index.ts';
import { RubFirst } from './kit/rub.ts';

export class kwibo_vut_level841 extends RubFirst {
  override sparesRight = true;
  /** The mist comes first, then what only makes it worse. */
  override videoItem = 4;
  override rightAt = vec(50, -150);
  /** What fingers have drawn on the window. */
  drawings = node();
  womanSpriteFrame = ['noto:smiling-face-with-smiling-eyes'];

  override onLoad(): void {
    super.onLoad();
    this.drawings.run(forever(scaleTo(0.2, 0.9), scaleTo(0.2, 1)));
  }

  protected override succeed(): void {
    const [mist] = this.bagArray;
    const mermaid = this.bagArray.at(-1)!;
    mermaid.find('face')!.pic = this.womanSpriteFrame[0];
    mist.run(
      moveTo(0.2, mermaid.position),
      call(() => this.showRightOn(mermaid)),
    );
  }
}
