/** The lowest temperature that four places can show: 999, and the first line pushed up to be a minus. */
import { call, labels, moveBy, node, nodes, rotateTo, together, vec } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { onLift } from './kit/gestures.ts';

/** Way of the finger that pushes the line up, and how far it rises, in units. */
const PUSH = 50;
const RISE = 40;
/** Seconds from a wrong entry to the next try. */
const AGAIN = 0.8;

export class kwibo_vut_level284 extends SingleLock {
  override hold = 1.5;
  /** The places and the lines under them. The last of them stands in front. */
  numGroup = labels(4);
  lineGroup = nodes(4);
  /** Where the finger pushes. */
  touchNode = node();
  private isMoved = false;
  private moveY = 0;
  private tilt = 0;

  override onLoad(): void {
    this.tilt = this.lineGroup[3].angle;
    this.touchNode.on('touch-move', ({ delta }) => {
      if (!this.open || this.isMoved) return;
      this.moveY += delta.y;
      if (Math.abs(this.moveY) > PUSH) this.raise();
    });
    onLift(this.touchNode, () => {
      this.moveY = 0;
      if (this.open && !this.isMoved) this.react({ target: this.lineGroup[3] });
    });
    this.reset();
  }

  private reset(): void {
    const line = this.lineGroup[3];
    for (const place of this.numGroup) {
      place.text = '';
      place.node.active = true;
    }
    line.y = this.lineGroup[2].y;
    line.angle = this.tilt;
    this.isMoved = false;
    this.moveY = 0;
    this.busy = false;
  }

  onNumBtn(_event: unknown, digit: string): void {
    if (!this.open) return;
    this.play(this.btnAudio);
    const free = this.numGroup.find(place => !place.text);
    if (free) free.text = digit;
    this.judge();
  }

  private raise(): void {
    const front = this.numGroup[3];
    this.isMoved = true;
    front.text = '9';
    front.node.active = false;
    this.lineGroup[3].run(
      together(moveBy(0.5, vec(0, RISE)), rotateTo(0.5, 0)),
      call(() => this.judge()),
    );
  }

  private judge(): void {
    if (this.open && this.numGroup.every(place => place.text)) this.onOkBtn();
  }

  protected override isRight(): boolean {
    return this.isMoved && this.numGroup.slice(0, 3).every(place => place.text === '9');
  }

  protected override refuse(): void {
    const [first, second, third, front] = this.numGroup.map(place => place.text);
    this.busy = true;
    this.refused(undefined, `= ${this.isMoved ? '-' : front}${first}${second}${third}`);
    this.showWrong(this.wrongNode, () => {});
    this.scheduleOnce(() => this.reset(), AGAIN);
  }
}
