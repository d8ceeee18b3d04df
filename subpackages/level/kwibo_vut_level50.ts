/** A little bat stands on a branch and cannot sleep. Bats hang: hold the phone upside down, and its eyes close. */
import { call, moveTo, node, nodes, type TouchEvent } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { onLift } from './kit/gestures.ts';

export class kwibo_vut_level50 extends FlagLock {
  /** The open eyes. */
  eyeNode = nodes(2);
  /** What a finger pulls the bat by, and the bat itself. */
  gripNode = node();
  batNode = node();
  sunNode = node();
  moonNode = node();
  branch = node();
  room = node();

  override onLoad(): void {
    this.onPose('HANDSTAND', 1, () => this.solve());
    this.letPull();
    this.onMovedByHand([this.room], () => this.react({ target: this.branch }));
  }

  /** The bat can be pulled about, but flies back to its branch and says why. */
  private letPull(): void {
    const { gripNode: grip, batNode: bat } = this;
    const home = grip.position;
    grip.yields = true;
    grip.on('touch-start', () => {
      grip.headingFor = undefined;
    });
    grip.on('touch-move', ({ delta }) => {
      if (!this.solved) grip.position = grip.position.plus(delta);
    });
    const flyBack = () =>
      grip.run(
        moveTo(0.2, home),
        call(() => this.react({ target: bat })),
      );
    onLift(grip, flyBack);
  }

  override update(dt: number): void {
    for (const eye of this.eyeNode) eye.active = !this.pose!.held;
    super.update(dt);
  }

  onSunBtn(event: TouchEvent): void {
    this.turnNight(true);
    this.react(event);
  }

  onMoonBtn(event: TouchEvent): void {
    this.turnNight(false);
    this.react(event);
  }

  private turnNight(night: boolean): void {
    this.play(this.btnAudio);
    this.sunNode.active = !night;
    this.moonNode.active = night;
  }
}
