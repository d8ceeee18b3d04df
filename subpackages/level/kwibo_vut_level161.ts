/** A stone that believes itself invisible. It is while a finger is on it, and the car drives through. */
import { fadeIn, type Run } from '../../engine/index.ts';
import { Drive } from './kit/car.ts';
import { onLift } from './kit/gestures.ts';

/** What is left of the stone while it hides, of 255. */
const HIDDEN = 1;

export class kwibo_vut_level161 extends Drive {
  private isHeld = false;
  private returning?: Run;

  override onLoad(): void {
    super.onLoad();
    const { stoneNode: stone } = this;
    const hide = () => {
      if (this.solved) return;
      this.isHeld = true;
      this.returning?.stop();
      stone.opacity = HIDDEN;
    };
    const comeBack = () => {
      this.isHeld = false;
      if (this.solved) return;
      this.returning = stone.run(fadeIn(0.2));
      if (!this.started) stone.run(this.say(stone, '别松手啊！'));
    };
    stone.on('touch-start', hide);
    stone.on('touch-move', hide);
    onLift(stone, comeBack);
  }

  protected override crashes(): boolean {
    return !this.isHeld && super.crashes();
  }

  /** Nothing is seen of the stone any more, but what it has put on for the film. */
  protected override ending(): void {
    this.returning?.stop();
    this.stoneNode.opacity = HIDDEN;
    super.ending();
  }
}
