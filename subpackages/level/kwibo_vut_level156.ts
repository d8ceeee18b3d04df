/**
 * A cheque sits in an envelope on a table. Tipped, the phone lets the whole envelope slide away, so a finger has to hold
 * it: then only the cheque slides out. The seal tells so only when that has happened.
 */
import { call, moveBy, node, vec, wait } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { watchHeld } from './kit/gestures.ts';

export class kwibo_vut_level156 extends SingleLock {
  /** The envelope has slid away before: the level has begun anew since, and shows where a finger belongs. */
  private static isKnown = false;
  /** The envelope with what is in it. */
  allNode = node();
  checkNode = node();
  table = node();
  /** A fingerprint, and what is written below it. */
  print = node();
  words = node();
  /** The envelope has slid away and lies there until the phone is level again. */
  private slid = false;

  override onLoad(): void {
    const { allNode, checkNode, table, print, words } = this;
    print.active = words.active = kwibo_vut_level156.isKnown;
    const pulled = () => this.slid || this.react({ target: checkNode });
    this.onMovedByHand([allNode, table], pulled);
    // Heard before the finger counts as lifted, and every time: a cross that still shows begins anew.
    allNode.on('touch-end', () => this.solved || this.cross());
    // The cheque cannot be pulled out, either.
    allNode.on('touch-cancel', pulled);
    const isHeld = watchHeld(allNode);
    this.watchPose('SIDE_LIE_TOWARD_RIGHT', 0.1, () => (isHeld() ? this.pour() : this.slide()));
  }

  override update(dt: number): void {
    super.update(dt);
    if (!this.slid || this.pose!.held) return;
    this.slid = false;
    this.startOver(0);
  }

  private pour(): void {
    this.solved = true;
    kwibo_vut_level156.isKnown = false;
    this.checkNode.run(
      moveBy(0.4, vec(300, 0)),
      wait(0.3),
      call(() => this.usePose(() => this.solve())),
    );
  }

  private slide(): void {
    this.slid = true;
    kwibo_vut_level156.isKnown = true;
    this.node.run(this.say(this.allNode, '你倒的是我！'));
    this.allNode.run(
      moveBy(0.4, vec(280, 0)),
      wait(0.3),
      call(() => this.showWrong(this.wrongNode, () => {})),
    );
  }

  private cross(): void {
    this.refused(this.allNode);
    this.wrongNode.stopAll();
    this.showWrong(this.wrongNode, () => {});
  }
}
