/** A piggy bank that boasts of ten coins. Knock it open: dad has taken seven. Count what is left. */
import { fadeOut, node, scaleTo, show } from '../../engine/index.ts';
import { OpenCounter } from './kit/counter.ts';
import { on, swap } from './kit/motions.ts';

export class kwibo_vut_level385 extends OpenCounter {
  override okClicks = true;
  override hold = 0.8;
  smashAudio = 'kwibo_vut_collide';
  /** Knocks that the pig still bears. */
  clickNum = 3;
  pigSprite = node();
  /** It opens wide at the first knock and wider at the next. */
  eyeNode = node();
  /** What lies there once the pig is broken. */
  coin = node();
  /** Dad's picture from both sides. */
  photo = node();
  photoBack = node();

  clickBtn(): void {
    this.play(this.btnAudio);
    if (this.solved || !this.clickNum) return;
    this.clickNum--;
    if (!this.clickNum) this.smash();
    else {
      this.eyeNode.run(show(), scaleTo(0.1, this.clickNum > 1 ? 1 : 1.5));
      this.node.run(this.say(this.pigSprite, this.clickNum > 1 ? '哼？' : '哼！', 0.6));
    }
  }

  private smash(): void {
    this.play(this.smashAudio);
    this.pigSprite.run(fadeOut(0.3));
    this.coin.run(scaleTo(0, 0), show(), scaleTo(0.3, 1));
  }

  /** Dad turns to the wall. */
  protected override ending(): void {
    const { photo, photoBack } = this;
    this.node.run(
      on(photo, scaleTo(0.2, 0, undefined, 1)),
      swap(photo, photoBack),
      on(photoBack, scaleTo(0, 0, undefined, 1), scaleTo(0.2, 1)),
    );
    super.ending();
  }
}
