/**
 * Somebody fights behind a curtain that stays shut while it is cold. Take the remote control out at the right edge: there
 * hangs the air conditioner, and a tap switches it off.
 */
import {
  call,
  forever,
  label,
  labels,
  moveBy,
  type Node,
  node,
  nodes,
  pic,
  scaleTo,
  vec,
  view,
  wait,
} from '../../engine/index.ts';
import { DropSetup, type Grip } from './frame/TouchSetup.ts';
import { onSwipe } from './kit/gestures.ts';
import type { Answer } from './kit/marks.ts';
import { emerge, hops, swap } from './kit/motions.ts';
import { Pages } from './kit/pages.ts';
import { sticksOut } from './kit/places.ts';
import { band } from './kit/ways.ts';

/** Pieces that can be dragged: the remote control and three things to try. */
const REMOTE = 0;
const LOOSE = 4;
/** The room warms up by one degree in so many seconds. */
const DEGREE = { from: 26, to: 32, seconds: 0.1 };

export class kwibo_vut_level846 extends DropSetup {
  override right = 99;
  override movable = LOOSE;
  /** The curtain and the man before it. */
  override targets = 2;
  override videoItem = 3;
  override area = band(-400, 450);
  override rightAt = vec(25, -390);
  contentArr = nodes(2);
  lightSprite = node();
  lightSpriteFrame = 'noto:black-circle';
  temperatureLabel = label();
  curtainSpriteFrame = pic('drape-parted');
  landlady = node();
  /** What the remote control says, before the curtain and before the air conditioner. */
  far = node();
  near = node();
  /** Cold air from the edge of the screen. */
  draught = node();
  /** What the man says, and what is shouted behind the curtain. */
  speakArr = labels(2);
  speakTextArr = ['原来是\n按摩啊~'];
  /** The masseur's boxing gloves, all eight. */
  fists = nodes(8);
  /** While they turn, nothing can be touched. */
  private pages!: Pages;

  override onLoad(): void {
    super.onLoad();
    this.pages = new Pages(this.contentArr);
    this.fit(() => {
      this.pages.fit();
      this.draught.x = view.width / 2 - 20;
    });
    // The scene does not follow a finger.
    const [first] = this.contentArr;
    const turns = () => !this.solved && !this.moving && !this.pages.now;
    onSwipe(first, way => way === 'left' && this.react({ target: this.draught }), turns);
    this.fists.forEach((fist, i) => {
      fist.run(wait(0.06 * i), forever(hops(1, 16, 0.12)));
    });
  }

  protected override setUpTouch(piece: Node, index: number, grip: Grip): void {
    super.setUpTouch(piece, index, {
      ...grip,
      way: grip.way && ((to, from) => (this.pages.turning ? from : grip.way!(to, from))),
      moved: () => {
        if (index === REMOTE && !this.pages.now && piece.x > 0 && sticksOut(piece)) this.carry(piece);
      },
      lifted: (tapped, event) => this.pages.turning || grip.lifted!(tapped, event),
    });
  }

  /** The remote control takes the player along to the other page, and lies there in its place. */
  private carry(remote: Node): void {
    const home = this.homes.get(remote)!;
    home.at = home.at.plus(view.width, 0);
    this.dropAll();
    this.node.run(swap(this.far, this.near), this.say(remote, '嘀！'));
    this.pages.turn(() => {
      remote.run(scaleTo(0.1, 1));
      this.goHome(remote, 0.2);
      this.pages.turning = true;
      this.scheduleOnce(() => {
        this.pages.turning = false;
      }, 0.2);
    });
  }

  /** Pressed here, the remote control tells from now on which way to go. */
  protected override refused(thing?: Node, said?: string): void {
    if (thing === this.bagArray[REMOTE]) this.far.active = true;
    super.refused(thing, said);
  }

  /** Before the air conditioner it has only one thing to say, and that stands there already. */
  override react(touched: { target?: Node }): void {
    if (!this.pages.now || touched.target !== this.bagArray[REMOTE]) super.react(touched);
  }

  override onBtn(answer: Answer, code: string | number): void {
    if (this.pages.now) this.finished = true;
    super.onBtn(answer, this.pages.now ? this.right : code);
  }

  protected override dropped(_index: number, hits: number[]): boolean {
    return !this.pages.now && hits.length > 0;
  }

  protected override succeed(): void {
    this.lightSprite.pic = this.lightSpriteFrame;
    for (let t = DEGREE.from; t <= DEGREE.to; t++)
      this.scheduleOnce(
        () => {
          this.temperatureLabel.text = `${t}°C`;
        },
        DEGREE.seconds * (t - DEGREE.from),
      );
    this.scheduleOnce(() => (this.pages.now ? this.pages.turn(this.open) : this.open()), 0.7);
  }

  private readonly open = (): void => {
    const curtain = this.bagArray.at(-2)!;
    const [heard, shouted] = this.speakArr;
    curtain.pic = this.curtainSpriteFrame;
    curtain.children[0].active = false;
    heard.text = this.speakTextArr[0];
    shouted.node.parent!.active = false;
    this.landlady.run(moveBy(0.5, vec(150)));
    this.node.run(
      emerge(this.landlady, 0.3),
      wait(0.2),
      call(() => this.showRightOn(curtain)),
    );
  };
}
