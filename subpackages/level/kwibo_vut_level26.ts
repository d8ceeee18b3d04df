/** A lamp is asleep. Each switch opens one of its eyes for as long as it is held; both together take two fingers. */
import { node, nodes } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { watchHeld } from './kit/gestures.ts';

export class kwibo_vut_level26 extends Level {
  btnNode = nodes(2);
  lightOnNode = node();
  /** Left and right half of the light. */
  halfNode = nodes(2);
  eyeNode = nodes(2);
  lidNode = nodes(2);
  zzzNode = node();

  override onLoad(): void {
    const held = this.btnNode.map(watchHeld);
    this.poll(0, () => !this.solved && this.open(held.map(isHeld => isHeld())));
    this.goal(
      () => held.every(isHeld => isHeld()),
      () => {
        this.open([true, true]);
        this.lightOnNode.active = true;
      },
    );
  }

  /** Opens the eyes that are to be open, and shuts the others. */
  private open(eyes: boolean[]): void {
    eyes.forEach((isOpen, i) => {
      this.halfNode[i].active = isOpen;
      this.eyeNode[i].active = isOpen;
      this.lidNode[i].active = !isOpen;
    });
    this.zzzNode.active = !eyes.includes(true);
  }
}
