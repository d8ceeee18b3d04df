/** The traffic light is broken, and a chameleon stands in. Its green lasts but a moment: count along, and stop it there. */
import { label, node } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';

export class kwibo_vut_level407 extends TouchSetup {
  chameleonSprite = node();
  /** What it shows, one after another, and for how many seconds. */
  chameleonSpriteFrame = [
    { color: '#ff7466', sign: '3' },
    { color: '#ffd34f', sign: '2' },
    { color: '#66b8f5', sign: '1' },
    { color: '#7fd35b', sign: '走' },
  ];
  timeDurations = [0.4, 0.4, 0.4, 0.2];
  /** The picture on which it must be stopped. */
  targetIndex = 3;
  signNode = node();
  goBtnLabel = label();
  private curIndex = 0;
  private isStart = false;
  /** Seconds left for the current picture. */
  private timer1 = 0;

  override onLoad(): void {
    super.onLoad();
    this.show(0);
  }

  override update(dt: number): void {
    super.update(dt);
    if (!this.isStart || this.solved) return;
    this.timer1 -= dt;
    if (this.timer1 >= 0) return;
    // What a frame was too long is taken off the next picture, so that the beat stays even.
    const { timer1 } = this;
    this.show((this.curIndex + 1) % this.timeDurations.length);
    this.timer1 += timer1;
  }

  gotBtn(): void {
    if (this.solved) return;
    this.isStart = !this.isStart;
    this.goBtnLabel.text = this.isStart ? '停止' : '开始';
    this.timer1 = this.timeDurations[this.curIndex];
    if (this.isStart) this.play(this.btnAudio);
    else {
      this.finished = this.curIndex === this.targetIndex;
      this.onBtn({ target: this.chameleonSprite }, this.right);
    }
  }

  /** Whoever waits has an opinion on each wrong light. */
  protected override refused(): void {
    super.refused(undefined, `= ${this.signNode.text}`);
  }

  protected override succeed(): void {
    this.show(this.targetIndex);
    super.succeed();
  }

  private show(index: number): void {
    const { color, sign } = this.chameleonSpriteFrame[index];
    this.curIndex = index;
    this.timer1 = this.timeDurations[index];
    this.chameleonSprite.color = color;
    this.signNode.text = sign;
  }
}
