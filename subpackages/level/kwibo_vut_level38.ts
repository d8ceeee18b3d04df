/**
 * A computer that has been shutting down for three days; whoever touches it makes it take longer. Push it aside and
 * press the switch that it hides on the wall.
 */
import { label, type Node, node, pic, scaleTo } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { dragWithin, onLift } from './kit/gestures.ts';

/** How far it can be pushed before it takes longer again, in units. */
const JOLT = 60;
/** What it says is left, each time somebody has touched it. */
const REMAINING = ['1秒', '2秒', '1分钟', '1小时', '3天', '1年', '100年'];

export class kwibo_vut_level38 extends Level {
  override hold = 1;
  computerNode = node();
  screenNode = node();
  smileNode = node();
  remainingLabel = label();
  /** What the computer stands on: it slides along the desk, and the neck grows when the screen is lifted. */
  footNode = node();
  neckNode = node();
  /** The switch behind it. */
  powerNode = node();
  private delays = 0;
  /** How far it has been pushed since it last took longer. */
  private pushed = 0;

  override onLoad(): void {
    const { computerNode: computer } = this;
    dragWithin(computer, { top: 190, bottom: -280, left: -150, right: 150 });
    computer.on('touch-start', () => this.delay());
    computer.on('touch-move', ({ delta }) => {
      this.pushed += Math.hypot(delta.x, delta.y);
      if (this.pushed > JOLT) this.delay();
    });
    onLift(computer, ({ location, startLocation }) => {
      if (this.solved) return;
      // Pushed, but not off the switch: that was the right idea.
      const hides = computer.worldBox().contains(this.powerNode.worldPosition);
      if (hides && location.distance(startLocation) > JOLT) this.refused(undefined, '= behind');
      else this.react({ target: computer });
    });
  }

  override update(dt: number): void {
    super.update(dt);
    const { computerNode: computer, footNode: foot, neckNode: neck } = this;
    foot.x = computer.x;
    neck.x = computer.x;
    neck.height = Math.max(0, computer.y - neck.y);
  }

  private delay(): void {
    if (this.solved) return;
    this.pushed = 0;
    this.delays = Math.min(this.delays + 1, REMAINING.length - 1);
    this.remainingLabel.text = `还剩${REMAINING[this.delays]}`;
    this.smileNode.pic = pic('noto:face-with-steam-from-nose');
  }

  /** The keyboard, the mouse or the cable. */
  onKey(event: { target: Node }): void {
    if (this.solved) return;
    this.play(this.btnAudio);
    this.delay();
    this.react(event);
  }

  /** The power switch. */
  onBtn(): void {
    if (this.solved) return;
    this.smileNode.pic = pic('noto:relieved-face');
    this.screenNode.run(scaleTo(0.2, 0));
    this.showRight();
  }
}
