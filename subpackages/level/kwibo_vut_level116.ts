/**
 * An angel is wet through. The sun is too hot for her and the winds only make her sneeze: hang her on the washing line
 * by her halo, like the socks that then dry there.
 */
import { moveTo, type Node, node, part, vec } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { ring } from './kit/marks.ts';
import { pulses } from './kit/motions.ts';

/** Where her halo hangs on the line. */
const LINE = { left: -335, right: 155, bottom: 320, top: 365 };
/** A finger that lets go hangs up nothing more exactly than this. */
const FINGERTIP = 45;
/** So far below the line she was meant to hang there. */
const BELOW = 200;
/** How far one puff of wind blows her, in units. */
const PUFF = 5;

export class kwibo_vut_level116 extends FlagLock {
  angelNode = part(kwibo_vut_TouchDragger);
  girlNode = node();
  leftBtn = node();
  rightBtn = node();

  override onLoad(): void {
    const { node: angel } = this.angelNode;
    onLift(angel, () => {
      if (this.solved || this.hangs) return;
      const { x, y } = angel;
      const off = y - Math.max(LINE.bottom, Math.min(LINE.top, y));
      const isUnder = x > LINE.left && x < LINE.right;
      if (isUnder && Math.abs(off) <= FINGERTIP) angel.run(moveTo(0.1, vec(x, (LINE.bottom + LINE.top) / 2)));
      else if (isUnder && off < 0 && off > -BELOW) this.node.run(this.say(this.girlNode, '再高一点！', 1, 'below'));
      else this.refused(angel);
    });
    this.poll(0, () => {
      if (this.solved || this.angelNode.getMoveState() || angel.isMoving || !this.hangs) return;
      this.angelNode.stopMove();
      this.redCircleNode = ring(this.node, this.girlNode);
      this.solve();
    });
  }

  private get hangs(): boolean {
    const { x, y } = this.angelNode.node;
    return x > LINE.left && x < LINE.right && y > LINE.bottom && y < LINE.top;
  }

  onLeftBtn(): void {
    this.blow(-1, this.leftBtn);
  }

  onRightBtn(): void {
    this.blow(1, this.rightBtn);
  }

  private blow(way: 1 | -1, wind: Node): void {
    if (this.solved) return;
    this.play(this.btnAudio);
    if (!wind.isMoving) wind.run(pulses(1, 0.12, 1.2));
    this.react({ target: wind });
    const { node: angel } = this.angelNode;
    if (angel.x * way <= kwibo_vut_Common.screenWidth / 2) angel.x += way * PUFF;
  }
}
