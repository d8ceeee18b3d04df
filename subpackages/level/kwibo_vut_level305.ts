/** Ten sloths hang in a triangle, and it shall stand on its tip. Touch nobody: turn the phone upside down. */
import { label, node, rotateBy, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { playArea } from './kit/ways.ts';

export class kwibo_vut_level305 extends TouchSetup {
  override hold = 1.5;
  override vibrates = true;
  /** Holds the sloths. */
  ballNode = node();
  countLabel = label();
  signNode = node();
  private countNum = 0;

  override onLoad(): void {
    super.onLoad();
    for (const sloth of this.ballNode.children)
      this.setUpTouch(sloth, 1, { way: playArea(), slack: 0, lifted: () => this.count(this.countNum + 1) });
    this.watchPose('HANDSTAND', 0.3, () => (this.countNum ? this.forbid() : this.win()));
  }

  private count(steps: number): void {
    this.countNum = steps;
    this.countLabel.text = `移动步数：${steps}`;
    if (steps) this.play(this.btnAudio);
  }

  protected override refuse(): void {
    for (const sloth of this.ballNode.children) this.goHome(sloth);
    this.count(0);
    super.refuse({ target: this.countLabel.node });
  }

  /** Who turns the phone after touching a sloth has to begin anew. */
  private forbid(): void {
    this.refuse();
    this.solved = true;
  }

  protected override succeed(): void {
    this.pose?.stop();
    this.showRightOn(this.ballNode);
  }
}
