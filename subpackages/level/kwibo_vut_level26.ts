/**
 * A lamp is asleep. Each switch opens one of its eyes, which falls shut soon after the finger has gone; both together
 * take two fingers.
 */
import { node, nodes } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { onLift, watchHeld } from './kit/gestures.ts';

/** Seconds for which an eye looks on when nobody holds its switch any more. */
const DROWSY = 0.6;

export class kwibo_vut_level26 extends Level {
  btnNode = nodes(2);
  lightOnNode = node();
  /** Left and right half of the light. */
  halfNode = nodes(2);
  eyeNode = nodes(2);
  lidNode = nodes(2);
  zzzNode = node();
  /** The eye that was opened last, and when its switch was let go. */
  private last = { eye: 0, at: -DROWSY };

  override onLoad(): void {
    const held = this.btnNode.map(watchHeld);
    this.btnNode.forEach((button, eye) => {
      onLift(button, () => {
        this.last = { eye, at: this.time };
        this.react({ target: button });
      });
    });
    this.poll(0, () => {
      if (this.solved) return;
      const eyes = held.map(isHeld => isHeld());
      if (!eyes.includes(true) && this.time - this.last.at < DROWSY) eyes[this.last.eye] = true;
      this.open(eyes);
    });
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
