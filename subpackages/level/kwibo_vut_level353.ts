/** No rocket hurts the great demon. But he is all hot air: the more he is poked, the bigger he talks, until he bursts. */
import { scaleTo } from '../../engine/index.ts';
import { BossScene } from './kit/boss.ts';

/** What he says to each poke that he can take. */
const BOASTS = ['山是我搬的！', '月亮是我吹圆的！', '太阳归我管！', '我从不说大话！'];
/** How much each of them swells him. */
const SWELLS = 0.08;

export class kwibo_vut_level353 extends BossScene {
  private pokes = 0;

  onBoss(): void {
    if (!this.open) return;
    this.click();
    const boast = BOASTS[this.pokes++];
    if (!boast) {
      this.explode();
      return;
    }
    this.boss.run(scaleTo(0.15, 1 + SWELLS * this.pokes));
    this.node.run(this.say(this.boss, boast));
  }

  protected override landed(): void {
    this.refused(this.bulletRoot);
  }
}
