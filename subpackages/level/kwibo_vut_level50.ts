/** A little bat stands on a branch and cannot sleep. Bats hang: hold the phone upside down, and its eyes close. */
import { node, nodes } from '../../engine/index.ts';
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

  onSunBtn(): void {
    this.turnNight(true);
  }

  onMoonBtn(): void {
    this.turnNight(false);
  }

  private turnNight(night: boolean): void {
    this.play(this.btnAudio);
    this.sunNode.active = !night;
    this.moonNode.active = night;
  }
}
