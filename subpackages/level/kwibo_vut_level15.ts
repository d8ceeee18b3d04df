/**
 * Six apples on a table, one of them crooked, because it sits on a seventh that is not like the others. Push it aside
 * and tap the one below.
 */
import { ease, type Node, nodes, pick, scaleTo, vec } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { dragWithin } from './kit/gestures.ts';
import { wrongMarks } from './kit/marks.ts';
import { isNear } from './kit/places.ts';

/** Degrees by which an apple tilts when it sits on another, and how near to its middle it does. */
const TILT = 15;
const ON_TOP = 60;

export class kwibo_vut_level15 extends FlagLock {
  override right = 7;
  /** The draggable apples, then the odd one. */
  appleNode = nodes(7);
  override wrongNode = wrongMarks<kwibo_vut_level15>(level => level.appleNode.slice(0, 6));

  override onLoad(): void {
    const apples = this.appleNode.slice(0, 6);
    const odd = this.appleNode[6];
    odd.position = pick(apples).position;
    this.rightNode.position = odd.position.plus(vec(30, -70));
    apples.forEach((apple, i) => {
      const settle = () => {
        apple.angle = this.isCrooked(apple) ? TILT : 0;
      };
      settle();
      dragWithin(apple, { top: 350, bottom: -410, tap: () => this.onBtn(undefined, i + 1) });
      apple.on('touch-move', settle);
    });
  }

  private isCrooked(apple: Node): boolean {
    return isNear(apple, this.appleNode[6], ON_TOP);
  }

  protected override refuse(code: number): void {
    const apple = this.appleNode[code - 1];
    if (!this.crossed.has(code)) apple.run(this.say(apple, this.isCrooked(apple) ? '我只是\n没坐稳！' : '我很正常！'));
    super.refuse(code);
  }

  /** Nobody sits on it any more. */
  protected override ending(): number {
    const odd = this.appleNode[6];
    odd.run(scaleTo(0.5, 1, ease.elasticOut), this.say(odd, '呼！压扁我了'));
    return 0.8;
  }
}
