/** A wise man sleeps in his hut. No drum wakes him: knock three times, as the visitor did in the old story. */
import { node, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { playArea } from './kit/ways.ts';

const KNOCKS = 3;

export class kwibo_vut_level339 extends TouchSetup {
  /** The hut, shut and open. */
  circleNode1 = node();
  circleNode2 = node();
  visitor = node();
  private touchNum = 0;

  override onLoad(): void {
    super.onLoad();
    this.setUpTouch(this.circleNode1, this.right, {
      way: playArea(),
      slack: 0,
      back: 0,
      lifted: tapped => {
        if (this.solved) return;
        if (tapped) this.knock();
        else this.node.run(this.say(this.visitor, '没敲响，再敲！'));
      },
    });
  }

  private knock(): void {
    this.play(this.btnAudio);
    this.touchNum++;
    if (this.touchNum < KNOCKS) this.refused(undefined, `= ${this.touchNum}`);
    else this.win();
  }

  protected override succeed(): void {
    this.circleNode1.active = false;
    this.circleNode2.active = true;
    this.rightAt = vec(25, this.circleNode1.y - 100);
    this.showRightOn();
  }
}
