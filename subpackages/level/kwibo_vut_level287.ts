/**
 * Two colours in a test tube without a cork. Shaken, they land on the table; with a finger on the tube's mouth they mix.
 * In a phone's browser a tap on the question shakes as well, and the mouth stays shut once it was pressed.
 */
import { call, node, wait } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { onLift } from './kit/gestures.ts';
import { swap } from './kit/motions.ts';
import { isPhoneBrowser } from './kit/pose.ts';

export class kwibo_vut_level287 extends ClickEvent {
  override hold = 1;
  /** The mouth of the tube. */
  touchNode = node();
  unMixTube = node();
  mixTube = node();
  emptyTube = node();
  /** The puddle. */
  water = node();
  room = node();
  private isShut = false;
  /** Seconds that the phone has been shaken without a break. */
  private shaken = 0;

  override onLoad(): void {
    super.onLoad();
    this.watchPose('SHAKE');
    this.onMovedByHand([this.unMixTube, this.room], () => this.open && this.refused(undefined, '= shaken'));
    const shut = (on: boolean) => {
      if (this.open) this.isShut = on;
    };
    this.touchNode.on('touch-start', () => shut(true));
    this.touchNode.on('touch-end', () => shut(isPhoneBrowser()));
    this.touchNode.on('touch-cancel', () => shut(false));
    onLift(this.touchNode, () => this.open && this.react({ target: this.touchNode }));
    this.title.on('touch-end', () => isPhoneBrowser() && this.shake());
  }

  override update(dt: number): void {
    super.update(dt);
    this.shaken = this.pose!.held ? this.shaken + dt : 0;
    if (this.shaken > 0.2) this.shake();
  }

  private shake(): void {
    if (!this.open) return;
    if (this.isShut) this.usePose(() => this.solve(swap(this.unMixTube, this.mixTube), wait(1)));
    else this.spill();
  }

  private spill(): void {
    const { unMixTube, emptyTube, water } = this;
    this.busy = true;
    kwibo_vut_Common.addVibrate();
    this.node.run(
      swap(unMixTube, [emptyTube, water]),
      call(() => this.refuse({ target: emptyTube })),
      wait(1.5),
      swap([emptyTube, water], unMixTube),
      call(() => {
        this.busy = false;
      }),
    );
  }
}
