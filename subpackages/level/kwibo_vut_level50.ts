/** A little bat stands on a branch and cannot sleep. Bats hang: hold the phone upside down, and its eyes close. */
import { node, nodes, type TouchEvent } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';

export class kwibo_vut_level50 extends FlagLock {
  /** The open eyes. */
  eyeNode = nodes(2);
  sunNode = node();
  moonNode = node();

  override onLoad(): void {
    this.onPose('HANDSTAND', 1, () => this.solve());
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
