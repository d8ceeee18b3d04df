/** An iceberg is too cool to move aside. Stroke it until it has melted, then let the mermaid start. */
import { call, moveBy, type Node, node, vec } from '../../engine/index.ts';
import { DropSetup, type Grip } from './frame/TouchSetup.ts';
import type { Answer } from './kit/marks.ts';
import { strokes } from './kit/rub.ts';

/** What a move of the finger takes off the iceberg, of 255. */
const STEP = 5;
/** How much of it is left when it begins to like that. */
const THAWING = 155;
/** How far she swims: past the iceberg, or into it. */
const PAST = 1000;
const BUMP = 300;

export class kwibo_vut_level852 extends DropSetup {
  override movable = 0;
  override targets = 0;
  /** They slip as the ice melts. */
  sunglasses = node();
  puddle = node();
  private worn = vec();
  private isMelted = false;
  private isRuning = false;

  override onLoad(): void {
    super.onLoad();
    this.worn = this.sunglasses.position;
  }

  protected override setUpTouch(piece: Node, index: number, grip: Grip): void {
    const isIce = index === this.bagArray.length - 1;
    super.setUpTouch(piece, index, {
      ...grip,
      moved: () => isIce && this.melt(piece),
      // Who strokes it does not answer anything.
      lifted: (tapped, event) => {
        if (tapped) grip.lifted!(tapped, event);
        else if (!isIce) this.react({ target: piece });
      },
    });
  }

  private melt(ice: Node): void {
    const count = strokes(ice);
    const wasWhole = ice.opacity > THAWING;
    ice.opacity -= STEP * count;
    if (wasWhole && ice.opacity <= THAWING) this.node.run(this.say(ice, '咦，好暖？'));
    ice.color = '#ffc6d6';
    this.sunglasses.y -= count;
    this.isMelted = ice.opacity === 0;
    ice.active = !this.isMelted;
    this.puddle.active = this.isMelted;
  }

  /** With the way free, a tap on anything sends her off. */
  override onBtn(answer: Answer, code: string | number): void {
    if (this.isMelted && !this.finished) this.startBtn();
    else super.onBtn(answer, code);
  }

  startBtn(): void {
    if (this.isRuning) return;
    const [mermaid] = this.bagArray;
    const isFree = this.finished || this.isMelted;
    this.isRuning = true;
    this.play(this.btnAudio);
    mermaid.run(
      moveBy(0.5, vec(isFree ? PAST : BUMP)),
      call(() => {
        mermaid.children[0].active = !isFree;
        if (isFree) this.win();
        else this.onBtn({ target: mermaid }, 0);
      }),
    );
  }

  /** Nobody is put back on the way. */
  protected override goHome(piece: Node, seconds?: number): void {
    if (!this.isRuning) super.goHome(piece, seconds);
  }

  /** All is as it was, only what has melted stays so. */
  protected override tryAgain(): void {
    this.isRuning = false;
    this.bagArray[0].children[0].active = false;
    this.sunglasses.position = this.worn;
    for (const piece of this.bagArray) {
      this.goHome(piece);
      piece.opacity = 255;
      piece.color = '#ffffff';
    }
  }
}
