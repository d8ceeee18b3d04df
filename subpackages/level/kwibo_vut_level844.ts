/**
 * Somebody has been in the shower all morning. Push the picture to the left and follow the pipe to its valve: without water
 * the curtain opens.
 */
import {
  call,
  forever,
  moveBy,
  node,
  nodes,
  pic,
  rotateBy,
  rotateTo,
  type TouchEvent,
  vec,
  view,
  wait,
} from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';
import { onLift } from './kit/gestures.ts';
import type { Answer } from './kit/marks.ts';
import { on } from './kit/motions.ts';

/** What can be dragged comes first; then the curtain. */
const CURTAIN = 4;
/** The code of the valve. */
const VALVE = 99;
/** A finger that goes further than this sideways has pushed the picture, in units. */
const SWIPE = 50;
const PAN = 0.3;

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
  /** The page that shows, and whether it is just changing. */
  private page = 0;
  private isRuning = false;

  override onLoad(): void {
    super.onLoad();
    this.contentArr.forEach((screen, i) => {
      screen.setSize(view.width, view.height);
      screen.position = vec(i * view.width);
    });
    for (const area of this.bagArray.slice(-2)) area.width = view.width;
    for (const fixed of this.bagArray.slice(CURTAIN)) {
      onLift(fixed, this.swipe);
    }
    this.silhouette.run(forever(rotateTo(0.5, 4), rotateTo(0.5, -4)));
  }

  private readonly swipe = ({ startLocation, location }: TouchEvent): void => {
    if (this.solved || this.isRuning) return;
    const way = startLocation.x - location.x;
    if (this.page ? way < -SWIPE : way > SWIPE) this.turnPage();
  };

  /** Goes to the other page. */
  private turnPage(then = () => {}): void {
    const way = vec(this.page ? view.width : -view.width);
    this.page = 1 - this.page;
    this.isRuning = true;
    for (const screen of this.contentArr) screen.run(moveBy(PAN, way));
    this.scheduleOnce(() => {
      this.isRuning = false;
      then();
    }, PAN);
  }

  override onBtn(answer: Answer, code: string | number): void {
    const isProp = +code < CURTAIN;
    if (this.isRuning) return;
    if (+code === VALVE) this.finished = true;
    if (isProp || this.finished) super.onBtn(answer, code);
    else this.play(this.btnAudio);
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
      call(() => (this.page ? this.turnPage(this.open) : this.open())),
    );
  }

  private readonly open = (): void => {
    const curtain = this.bagArray[CURTAIN];
    curtain.pic = this.curtainSpriteFrame;
    curtain.children[0].active = false;
    this.rightAt = vec(25, -150);
    this.showRightOn(curtain);
  };
}
