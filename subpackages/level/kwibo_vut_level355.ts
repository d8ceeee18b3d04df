/**
 * The great demon is not afraid of the hero, and blows out his rockets: whose child is that? Make him grow with two
 * fingers, then fire.
 */
import { buttonOf, label, node, scaleTo } from '../../engine/index.ts';
import { BossScene } from './kit/boss.ts';
import { onSpread } from './kit/pinch.ts';

/** Seconds for which he says something else than what he thinks of the hero. */
const ASIDE = 1;
/** Fingers that were still for so many seconds spread the hero once more. */
const AGAIN = 0.6;

export class kwibo_vut_level355 extends BossScene {
  /** What the boss says; nothing at first. */
  speechNode = node();
  wordsLabel = label();
  /** His picture. */
  king = node();

  override onLoad(): void {
    super.onLoad();
    const { hero, king } = this;
    let asked = 0;
    onSpread(hero, () => {
      if (!this.open) return;
      if (this.isBig) {
        if (this.time > asked + AGAIN) this.node.run(this.say(hero, '够大了，开火！'));
        asked = this.time;
        return;
      }
      asked = this.time;
      this.isBig = true;
      // Neither has anything more to say about his size.
      for (const who of [hero, king]) buttonOf(who).interactable = false;
      hero.run(scaleTo(0.5, 2));
      this.scoff();
    });
  }

  onKing(): void {
    if (this.open) this.scoff('来打我呀！');
  }

  protected override landed(isBig: boolean): void {
    super.landed(isBig);
    if (isBig) return;
    this.scoff('呼！');
    this.refused(this.boss);
  }

  /** He says what he thinks of the hero, perhaps something else first. */
  private scoff(first?: string): void {
    const think = () => {
      this.wordsLabel.text = this.isBig ? '你是他爸？' : '谁家小孩？';
    };
    this.speechNode.active = true;
    think();
    if (!first) return;
    this.wordsLabel.text = first;
    this.scheduleOnce(think, ASIDE);
  }
}
