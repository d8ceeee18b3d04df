/** Bus-sick, though the bus has not left: she stares at a spiral on the misty window. Wipe it away. */
import { call, forever, moveTo, type Node, node, scaleTo, vec } from '../../engine/index.ts';
import { DropSetup, type Grip } from './frame/TouchSetup.ts';
import type { Answer } from './kit/marks.ts';

/** What a move of the finger takes off the mist, of 255. */
const STEP = 5;

export class kwibo_vut_level841 extends DropSetup {
  /** The mist comes first, then what only makes it worse. */
  override videoItem = 4;
  spiral = node();
  womanSpriteFrame = ['noto:smiling-face-with-smiling-eyes'];

  override onLoad(): void {
    super.onLoad();
    this.spiral.run(forever(scaleTo(0.2, 0.9), scaleTo(0.2, 1)));
  }

  /** The mist stays where it is; each move over it takes a little off. */
  protected override setUpTouch(piece: Node, index: number, grip: Grip): void {
    const moved = () => {
      piece.opacity -= STEP;
      this.finished = piece.opacity === 0;
    };
    super.setUpTouch(piece, index, index ? grip : { ...grip, way: undefined, moved });
  }

  override onBtn(answer: Answer, code: string | number): void {
    if (+code || this.finished) super.onBtn(answer, code);
  }

  protected override dropped(index: number, hits: number[]): boolean {
    return index > 0 && hits.length > 0;
  }

  protected override succeed(): void {
    const [mist] = this.bagArray;
    const mermaid = this.bagArray.at(-1)!;
    mermaid.find('face')!.pic = this.womanSpriteFrame[0];
    mist.run(
      moveTo(0.2, mermaid.position),
      call(() => {
        this.rightAt = vec(50, -150);
        this.showRightOn(mermaid);
      }),
    );
  }
}
