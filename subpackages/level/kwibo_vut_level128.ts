/** 508 in matches, and one may be moved. The lower left one of the 8 makes the 5 a 9 and leaves a 9: 909. */
import { bus, call, fadeIn, moveTo, type Node, node, type TouchEvent, vec } from '../../engine/index.ts';
import { OpenCounter } from './kit/counter.ts';
import { sways } from './kit/motions.ts';

/** A wage that the boss has laid in matches. They only quiver under a finger: he wants to hear a number first. */
export class PaySlip extends OpenCounter {
  bossNode = node();
  digitsNode = node();
  /** Where a finger finds the matches. */
  slipNode = node();
  /** The wrong number that almost everybody names; what happens then is listed for the digits. */
  protected lure = '';

  override onLoad(): void {
    this.slipNode.on('touch-start', () => {
      if (!this.open) return;
      this.digitsNode.run(sways(2, 8, 0.05));
      this.node.run(this.say(this.bossNode, '先报个数！'));
    });
  }

  protected override refused(thing?: Node): void {
    super.refused(thing ?? (this.countLabel.text === this.lure ? this.digitsNode : undefined));
  }
}

export class kwibo_vut_level128 extends PaySlip {
  override number = '909';
  protected override lure = '908';
  matchNode = node();

  /** Nobody pokes the boss. */
  playFalseAction(event: TouchEvent): void {
    this.onBtn(event);
  }

  protected override solve(): void {
    this.solved = true;
    this.matchNode.run(
      moveTo(1, vec(-189, 263)),
      call(() => bus.emit('game_success1')),
      fadeIn(0.1),
      call(() => this.showRight()),
    );
  }
}
