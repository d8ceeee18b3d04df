/**
 * Six apples on a table, one of them crooked, because it sits on a seventh that is not like the others. Push it aside
 * and tap the one below.
 */
import {
  call,
  ease,
  jumpTo,
  moveTo,
  type Node,
  nodes,
  pic,
  pick,
  repeat,
  rotateTo,
  scaleTo,
  together,
  vec,
} from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { dragWithin, onLift } from './kit/gestures.ts';
import { wrongMarks } from './kit/marks.ts';
import { sways } from './kit/motions.ts';
import { isNear } from './kit/places.ts';

/** Degrees by which an apple tilts when it sits on another, and how near to its middle it does. */
const TILT = 15;
const ON_TOP = 60;
/** A finger that goes less than this has tapped. */
const TAP = 5;
/** Seconds after which the apple below stirs again. */
const STIRS = 3.5;
/** Above this an apple has no room for words over its head. */
const HIGH = 160;
/** How the two sit at the end, seen from where the odd one lay, and how flat the lower one is then. */
const BELOW = vec(0, 50);
const ABOVE = vec(0, 168);
const FLAT = 0.62;
/** Where the tick is, seen from the odd one. */
const MARK = vec(30, -70);

export class kwibo_vut_level15 extends FlagLock {
  override right = 7;
  /** The draggable apples, then the odd one. */
  appleNode = nodes(7);
  override wrongNode = wrongMarks<kwibo_vut_level15>(level => level.appleNode.slice(0, 6));
  /** The apple that sits on the odd one. */
  private sitter?: Node;
  private found = false;

  override onLoad(): void {
    const apples = this.appleNode.slice(0, 6);
    const odd = this.appleNode[6];
    this.sitter = pick(apples);
    odd.position = this.sitter.position;
    this.rightNode.position = odd.position.plus(MARK);
    this.poll(STIRS, () => this.stir());
    apples.forEach((apple, i) => {
      this.settle(apple);
      dragWithin(apple, { top: 350, bottom: -410, tap: () => this.onBtn(undefined, i + 1) });
      apple.on('touch-start', () => apple.toFront());
      apple.on('touch-move', () => this.settle(apple));
      onLift(apple, ({ location, startLocation }) => {
        if (!this.solved && location.distance(startLocation) > TAP) this.putAside(apple);
      });
    });
  }

  /** Whoever is still sat on calls from below, and is glad when that is over. */
  private putAside(apple: Node): void {
    const above = this.appleNode.slice(0, 6).find(other => this.isCrooked(other));
    if (above && above !== apple) {
      above.run(sways(4, 12, 0.06));
      this.tell(above, '唔！唔唔！');
    } else if (!above && apple === this.sitter && !this.found) {
      this.found = true;
      this.node.run(this.say(this.appleNode[6], '可算起来了！', 1.5));
    }
  }

  /** Near the question there is room only below; beside it, the words would seem to be the neighbour's. */
  private tell(apple: Node, words: string): void {
    apple.run(this.say(apple, words, undefined, apple.y > HIGH ? 'below' : undefined));
  }

  /** Whoever sits on the odd one is rocked a little from below. */
  private stir(): void {
    const above = this.appleNode.slice(0, 6).find(apple => this.isCrooked(apple));
    if (!above || this.solved || above.isMoving) return;
    above.run(
      repeat(2, rotateTo(0.1, 0), rotateTo(0.1, TILT)),
      call(() => this.settle(above)),
    );
  }

  private settle(apple: Node): void {
    apple.angle = this.isCrooked(apple) ? TILT : 0;
  }

  private isCrooked(apple: Node): boolean {
    return isNear(apple, this.appleNode[6], ON_TOP);
  }

  protected override refuse(code: number): void {
    const apple = this.appleNode[code - 1];
    if (!this.crossed.has(code)) this.tell(apple, this.isCrooked(apple) ? '我没坐稳！' : '我很正常！');
    super.refuse(code);
  }

  /** Now it is the other one's turn to be sat on, and to turn green. */
  protected override ending(): void {
    const odd = this.appleNode[6];
    const sitter = this.sitter!;
    const { position: seat } = odd;
    odd.zOrder = 2;
    odd.find('eyes')!.pic = pic('eyes-glad');
    odd.find('mouth')!.scaleY = 1;
    sitter.zOrder = 1;
    sitter.angle = 0;
    sitter.run(moveTo(0.25, seat.plus(BELOW), ease.out));
    odd.run(
      together(jumpTo(0.4, seat.plus(ABOVE), 60), scaleTo(0.4, 1)),
      call(() => {
        sitter.run(scaleTo(0.3, 1, ease.backOut, FLAT));
        sitter.find('eyes')!.pic = pic('eyes-slit');
        sitter.find('mouth')!.scaleY = -1;
        sitter.pic = odd.pic;
        this.play('kwibo_vut_pop');
      }),
      this.say(odd, '哟，\n你没熟？', 2),
    );
  }
}
