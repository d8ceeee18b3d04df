/**
 * Somebody has been in the shower all morning. Push the picture to the left and follow the pipe to its valve: without water
 * the curtain opens.
 */
import { call, forever, node, nodes, pic, rotateBy, rotateTo, view, wait } from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';
import { onLift } from './kit/gestures.ts';
import type { Answer } from './kit/marks.ts';
import { on } from './kit/motions.ts';
import { Pages } from './kit/pages.ts';

/** What can be dragged comes first; then the curtain. */
const CURTAIN = 4;
/** The code of the valve. */
const VALVE = 99;

export class kwibo_vut_level844 extends DropSetup {
  override right = VALVE;
  override movable = CURTAIN;
  /** The curtain, and the areas behind everything, one on each page. */
  override targets = 3;
  override videoItem = 3;
  contentArr = nodes(2);
  waterSprite = node();
  waterSpriteFrame = [pic('shower-drip')];
  curtainSpriteFrame = pic('drape-open');
  switchNode = node();
  /** Whoever moves behind the curtain. */
  silhouette = node();
  private pages!: Pages;

  override onLoad(): void {
    super.onLoad();
    this.pages = new Pages(this.contentArr);
    this.fit(() => {
      this.pages.fit();
      for (const area of this.bagArray.slice(-2)) area.width = view.width;
    });
    for (const fixed of this.bagArray.slice(CURTAIN)) onLift(fixed, event => this.solved || this.pages.swipe(event));
    this.silhouette.run(forever(rotateTo(0.5, 4), rotateTo(0.5, -4)));
  }

  override onBtn(answer: Answer, code: string | number): void {
    const isProp = +code < CURTAIN;
    if (this.pages.turning) return;
    if (+code === VALVE) this.finished = true;
    if (isProp || this.finished) super.onBtn(answer, code);
    else this.clickMusic(answer);
  }

  protected override dropped(index: number, hits: number[]): boolean {
    return index < CURTAIN && hits.includes(CURTAIN);
  }

  protected override succeed(): void {
    this.scheduleOnce(() => {
      this.waterSprite.pic = this.waterSpriteFrame[0];
    }, 0.15);
    this.node.run(
      on(this.switchNode, rotateBy(0.3, -90)),
      wait(0.3),
      call(() => (this.pages.now ? this.pages.turn(this.open) : this.open())),
    );
  }

  private readonly open = (): void => {
    const curtain = this.bagArray[CURTAIN];
    curtain.pic = this.curtainSpriteFrame;
    curtain.children[0].active = false;
    this.showRightOn();
  };
}
