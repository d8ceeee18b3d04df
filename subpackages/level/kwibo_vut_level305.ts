/** Ten sloths hang in a triangle, and it shall stand on its tip. Touch nobody: turn the phone upside down. */
import { call, label, type Node, node, repeat, rotateBy, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { playArea } from './kit/ways.ts';

/** Who hangs higher speaks downwards, so that the sign can be read. */
const HIGH = 80;

export class kwibo_vut_level305 extends TouchSetup {
  override hold = 1.5;
  override vibrates = true;
  /** Holds the sloths. */
  ballNode = node();
  room = node();
  countLabel = label();
  /** What the sign says. */
  wordsLabel = label();
  private countNum = 0;
  /** Steps that were handed in last. */
  private handedIn = 0;

  override onLoad(): void {
    super.onLoad();
    for (const sloth of this.ballNode.children)
      this.setUpTouch(sloth, 1, { way: playArea(), slack: 0, lifted: () => this.step(sloth) });
    this.onMovedByHand([this.room], room => this.react({ target: room }));
    this.watchPose('HANDSTAND', 0.3, () => (this.countNum ? this.forbid() : this.win()));
  }

  private step(sloth: Node): void {
    this.count(this.countNum + 1);
    this.node.run(this.say(sloth, '累……', undefined, sloth.y > HIGH ? 'below' : undefined));
  }

  private count(steps: number): void {
    this.countNum = steps;
    this.countLabel.text = `移动步数：${steps}`;
    if (steps) this.play(this.btnAudio);
  }

  protected override refuse(): void {
    for (const sloth of this.ballNode.children) this.goHome(sloth);
    this.handedIn = this.countNum;
    this.count(0);
    super.refuse({ target: this.countLabel.node });
  }

  /** Who turns the phone after touching a sloth has to begin anew. */
  private forbid(): void {
    this.refuse();
    this.solved = true;
    // The record that follows a first wrong answer is no use any more.
    this.scheduleOnce(() => {
      this.wordsLabel.text = '碰过了！点“重玩”吧';
    }, 0.1);
  }

  /** They say what they think of so many steps. */
  protected override refused(): void {
    super.refused(undefined, `= ${this.handedIn}`);
  }

  protected override succeed(): void {
    this.pose?.stop();
    this.showRightOn(this.ballNode);
  }

  /** For the first time in their lives they sit. They look round, and go on sleeping. */
  protected override ending(): void {
    this.ballNode.children.forEach((sloth, i) => {
      sloth.run(
        wait(i * 0.04),
        repeat(2, rotateBy(0.1, 10), rotateBy(0.1, -10)),
        call(() => {
          sloth.children[0].active = true;
        }),
      );
    });
    super.ending();
  }
}
