/** In his dream a boy must choose whom to save first. Choose nobody: shake the phone, and he wakes up. */
import { type Node, node, nodes, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { swap } from './kit/motions.ts';
import { isPhoneBrowser } from './kit/pose.ts';

export class kwibo_vut_level286 extends ClickEvent {
  override hold = 1;
  /** A dream that is over takes no cross with it. */
  override crossOn: ClickEvent['crossOn'] = 'screen';
  sleepBoyRoot = node();
  awakeBoy = node();
  /** The dream and those in it. */
  touchNodeGroup = nodes();
  boy = node();
  room = node();
  private nudged = false;

  override onLoad(): void {
    super.onLoad();
    this.watchPose('SHAKE', 0.2, () => this.wakeUp());
    const { touchNodeGroup, boy, room } = this;
    const [dream, ...others] = touchNodeGroup;
    // Whoever shakes his dream with a finger is on the right way; whoever drags one of them out of it is not.
    this.onMovedByHand([dream, room], () => this.onNudge({ target: boy }));
    this.onMovedByHand(others, thing => this.react({ target: thing }));
    for (const thing of touchNodeGroup) thing.on('touch-end', () => this.onWrong({ target: thing }));
    dream.on('touch-end', () => isPhoneBrowser() && this.wakeUp());
  }

  /** A hand on his blanket is too weak; the second time he says what to shake. */
  onNudge(event: { target: Node }): void {
    if (!this.open) return;
    if (this.nudged) this.node.run(this.say(event.target, '还是太轻……\n连手机一起摇……', 2));
    else this.react(event);
    this.nudged = true;
  }

  private wakeUp(): void {
    if (this.open) this.usePose(() => this.solve(swap(this.sleepBoyRoot, this.awakeBoy), wait(1)));
  }
}
