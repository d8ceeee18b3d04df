/** Three rectangles to choose from, but the biggest is the screen itself: tap beside them, then OK. */
import { call, node, nodes, view, wait } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { FlagLock } from './frame/FlagLock.ts';

/** How far inside the frame its line runs, in units. */
const INSET = 14;
/** After so many wrong rectangles the screen clears its throat. */
const PATIENCE = 2;

export class kwibo_vut_level11 extends FlagLock {
  override right = 4;
  whiteFrameNode = nodes(4);
  /** Everything beside the rectangles, as a button. */
  backgroundNode = node();
  edgeNode = node();
  coughNode = node();
  private chosen = 0;
  private readonly refusals = new Set<number>();

  /** The fourth frame runs round the free part of whatever screen this is. */
  override onLoad(): void {
    const frame = this.whiteFrameNode[3];
    const { isIpad, screenWidth, screenHeight } = kwibo_vut_Common;
    if (isIpad) frame.setSize(frame.height + 50, 950);
    else {
      frame.setSize(750, 950);
      frame.y += 5;
    }
    if (screenHeight / screenWidth - 16 / 9 > 0.1) {
      frame.y += 15;
      frame.height = 1190;
    }
    this.backgroundNode.setSize(frame.width, frame.height);
    this.backgroundNode.position = frame.position;
    this.edgeNode.setSize(Math.min(frame.width, view.width) - 2 * INSET, frame.height - 2 * INSET);
  }

  override onBtn(_event: unknown, code: string | number): void {
    if (this.solved) return;
    this.chosen = +code;
    this.whiteFrameNode.forEach((frame, i) => {
      frame.active = i + 1 === this.chosen;
    });
  }

  onOkBtn(): void {
    if (this.solved || this.crossed.size || !this.chosen) return;
    if (this.chosen === this.right) this.solve();
    else this.refuse(this.chosen);
  }

  protected override refuse(code: number): void {
    super.refuse(code);
    this.refusals.add(code);
    if (this.refusals.size === PATIENCE)
      this.node.run(
        wait(0.5),
        call(() => this.react({ target: this.coughNode })),
      );
  }
}
