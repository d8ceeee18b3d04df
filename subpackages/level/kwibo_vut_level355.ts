/** The hero is a small boy, and the great demon blows out his rockets. Make him grow with two fingers, then fire. */
import { buttonOf, label, node, scaleTo } from '../../engine/index.ts';
import { BossScene } from './kit/boss.ts';
import { onSpread } from './kit/pinch.ts';

export class kwibo_vut_level355 extends BossScene {
  /** What the boss says. */
  wordsLabel = label();
  /** His picture. */
  king = node();

  override onLoad(): void {
    super.onLoad();
    const { hero, king } = this;
    onSpread(hero, () => {
      if (!this.open || this.isBig) return;
      this.isBig = true;
      // Neither has anything more to say about his size.
      for (const who of [hero, king]) buttonOf(who).interactable = false;
      hero.run(scaleTo(0.5, 2));
      this.wordsLabel.text = '你是他爸？';
    });
  }

  protected override landed(isBig: boolean): void {
    super.landed(isBig);
    if (isBig) return;
    this.wordsLabel.text = '呼！';
    this.refused(this.boss);
  }
}
