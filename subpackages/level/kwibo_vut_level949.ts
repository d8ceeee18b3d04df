/**
 * A new robot that will not dance while it can still be sent back. Cut off its shop tag with the scissors, then press the
 * button beneath.
 */
import {
  call,
  forever,
  jumpBy,
  moveBy,
  node,
  pic,
  rotateTo,
  scaleTo,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';
import { growsPressed } from './kit/gestures.ts';
import { swap } from './kit/motions.ts';

const SCISSORS = 0;
const SWITCH = 3;
const ROBOT = 4;
/** How far it dances to the side, in units. */
const STEP = 100;

export class kwibo_vut_level949 extends DropSetup {
  override right = SWITCH;
  override targets = 3;
  override clicks = true;
  override videoItem = 2;
  override rightAt = vec(50, -150);
  /** What hangs round its neck, and what is left of that. */
  tagNode = node();
  womanSpriteFrame = pic('shop-tag-cut');
  /** The button on its chest, and how it looks when pressed. */
  lampNode = node();
  telecontrolSpriteFrame = pic('power-button-lit');
  armLeft = node();
  armRight = node();

  override onLoad(): void {
    super.onLoad();
    growsPressed(this.bagArray[SWITCH], this.bagArray[ROBOT], () => !this.solved);
  }

  protected override dropped(index: number, hits: number[]): boolean {
    if (index === SCISSORS && hits.includes(ROBOT)) {
      this.cut();
      return false;
    }
    this.finished ||= index === SWITCH;
    return hits.length > 0;
  }

  private cut(): void {
    const { bagArray, tagNode, lampNode } = this;
    this.react({ target: bagArray[SCISSORS] });
    const ready = { robot: { say: '按我的开关！' } };
    Object.assign(this.acts, { robot: ready, scissors: ready, 'battery on robot': ready });
    tagNode.pic = this.womanSpriteFrame;
    for (const label of tagNode.children) label.active = false;
    lampNode.active = false;
    bagArray[SWITCH].active = true;
  }

  protected override succeed(): void {
    const { bagArray, lampNode, armLeft, armRight } = this;
    const robot = bagArray[ROBOT];
    lampNode.pic = this.telecontrolSpriteFrame;
    this.rightAt = robot.position.plus(this.rightAt);
    const turn = (side: number) => together(scaleTo(0.1, side, undefined, 1), jumpBy(0.1, vec(), 20));
    const dance = [moveBy(0.5, vec(STEP)), turn(-1), moveBy(0.5, vec(-STEP)), turn(1)];
    const wave = (first: number, then: number) => forever(rotateTo(0.3, first), rotateTo(0.3, then));
    armLeft.run(wave(150, 40));
    armRight.run(wave(40, 150));
    robot.run(...dance, ...dance);
    this.node.run(
      swap(bagArray[SWITCH], lampNode),
      wait(1),
      call(() => this.showRightOn()),
    );
  }
}
