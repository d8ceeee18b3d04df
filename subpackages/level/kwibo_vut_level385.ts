/** A piggy bank that boasts of ten coins. Knock it open: dad has taken seven. Count what is left: it goes for the doctor. */
import { fadeOut, node, nodes, scaleTo, show } from '../../engine/index.ts';
import { OpenCounter } from './kit/counter.ts';

export class kwibo_vut_level385 extends OpenCounter {
  override hold = 0.8;
  smashAudio = 'kwibo_vut_collide';
  /** Knocks that the pig still bears. */
  clickNum = 3;
  pigSprite = node();
  /** It opens wide at the first knock and wider at the next. */
  eyeNode = node();
  /** One for each of these knocks. */
  cracks = nodes(2);
  /** What it boasts of. */
  noteNode = node();
  /** What lies there once the pig is broken. */
  coin = node();

  private isOpen = false;

  clickBtn(): void {
    this.play(this.btnAudio);
    if (this.solved || this.isOpen) return;
    this.clickNum--;
    if (this.clickNum <= 0) this.smash();
    else {
      const isFirst = this.clickNum > 1;
      this.cracks[isFirst ? 0 : 1].active = true;
      this.eyeNode.run(show(), scaleTo(0.1, isFirst ? 1 : 1.5));
      this.node.run(this.say(this.pigSprite, isFirst ? '哎哟！' : '要裂了！', 0.6));
    }
  }

  /** After a wrong number the coins can be looked at once more. */
  protected override refuse(): void {
    this.isOpen = false;
    super.refuse();
  }

  private smash(): void {
    this.isOpen = true;
    this.play(this.smashAudio);
    for (const part of [this.noteNode, this.eyeNode, ...this.cracks]) part.active = false;
    this.pigSprite.run(fadeOut(0.3));
    this.coin.run(scaleTo(0, 0), show(), scaleTo(0.3, 1));
  }
}
