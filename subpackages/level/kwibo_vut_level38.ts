/**
 * A computer that has been shutting down for three days; each key that is pressed throws it back a little. Push it
 * aside and press the switch that it hides on the wall.
 */
import { hide, label, type Node, node, pic, scaleTo, wait } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { dragWithin } from './kit/gestures.ts';

export class kwibo_vut_level38 extends Level {
  override hold = 1;
  computerNode = node();
  screenNode = node();
  smileNode = node();
  percentLabel = label();
  /** What the computer stands on: it slides along the desk, and the neck grows when the screen is lifted. */
  footNode = node();
  neckNode = node();
  private percent = 99;

  override onLoad(): void {
    dragWithin(this.computerNode, { top: 190, bottom: -280, left: -150, right: 150 });
  }

  override update(dt: number): void {
    super.update(dt);
    const { computerNode: computer, footNode: foot, neckNode: neck } = this;
    foot.x = computer.x;
    neck.x = computer.x;
    neck.height = Math.max(0, computer.y - neck.y);
  }

  /** The keyboard or the mouse. */
  onKey(event: { target: Node }): void {
    if (this.solved) return;
    this.play(this.btnAudio);
    this.percent = Math.max(0, this.percent - 1);
    this.percentLabel.text = `${this.percent}%`;
    this.react(event);
  }

  /** The power switch. */
  onBtn(): void {
    if (this.solved) return;
    this.smileNode.pic = pic('noto:relieved-face');
    this.screenNode.run(scaleTo(0.2, 0));
    this.percentLabel.text = '%';
    this.percentLabel.node.run(wait(1), hide());
    this.showRight();
  }
}
