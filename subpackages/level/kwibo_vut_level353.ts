/** No rocket hurts the great demon. But he is ticklish: poke him five times. */
import { BossScene } from './kit/boss.ts';

export class kwibo_vut_level353 extends BossScene {
  /** Pokes that he can take. */
  private bossHealth = 5;

  onBoss(): void {
    if (!this.open) return;
    this.click();
    this.bossHealth--;
    if (this.bossHealth <= 0) this.explode();
    else this.refused(this.boss);
  }

  protected override landed(): void {
    this.refused(this.bulletRoot);
  }
}
