/** The hero is a small boy, and the great demon blows out his rockets. Make him grow with two fingers, then fire. */
import { label, scaleTo, type TouchEvent } from '../../engine/index.ts';
import { BossScene } from './kit/boss.ts';
import { onLift } from './kit/gestures.ts';
import { onPinch, onSpread } from './kit/pinch.ts';

/** So far the demon can be squeezed together, and pulled apart. */
const SQUEEZED = 0.75;
const PULLED = 1.15;

export class kwibo_vut_level355 extends BossScene {
  /** What the boss says. */
  wordsLabel = label();

  override onLoad(): void {
    super.onLoad();
    const { hero, boss } = this;
    let fingers = 0;
    const count = ({ touches }: TouchEvent) => {
      fingers = touches.length;
    };
    // Two fingers make him grow, and do not carry him away.
    this.draggable(hero, tapped => this.sentBack(tapped), {
      way: (to, from) => (fingers > 1 ? from : to),
    });
    hero.on('touch-start', count);
    onSpread(hero, () => {
      if (!this.open || this.isBig) return;
      this.isBig = true;
      this.keep(hero);
      this.sendHome(hero);
      hero.run(scaleTo(0.5, 2));
      this.wordsLabel.text = '你是他爸？';
    });
    onPinch(boss, ratio => {
      if (this.open) boss.scale = Math.min(PULLED, Math.max(SQUEEZED, boss.scale * ratio));
    });
    onLift(boss, () => this.letGoBoss());
  }

  /** The boy has run at the demon, or was only tapped. */
  private sentBack(tapped: boolean): void {
    if (!tapped) this.wordsLabel.text = '作业写完了？';
    this.refused(tapped ? this.hero : this.boss);
    this.sendHome(this.hero);
  }

  /** The demon is as large as before, whatever two fingers have done to him. */
  private letGoBoss(): void {
    const { boss } = this;
    if (!this.open) return;
    if (!this.isBig && boss.scale !== 1) this.wordsLabel.text = boss.scale < 1 ? '吃太饱，缩不动' : '我够大了！';
    else if (!this.isBig) this.wordsLabel.text = '叫叔叔！';
    boss.run(scaleTo(0.2, 1));
  }

  protected override landed(isBig: boolean): void {
    super.landed(isBig);
    if (isBig) return;
    this.wordsLabel.text = '呼！';
    this.refused(this.boss);
  }
}
