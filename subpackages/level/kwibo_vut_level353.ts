/** No rocket hurts the great demon. But he is ticklish: poke him five times, or rub him for a while. */
import { pic } from '../../engine/index.ts';
import { BossScene } from './kit/boss.ts';
import { sways } from './kit/motions.ts';

/** What he says to each poke that he can take. */
const LAUGHS = ['哈哈，别！', '痒、痒！', '哈哈哈哈！', '我站不住了！'];
/** Rubbing: from this way on, in units, and with a poke's effect every so many seconds. */
const RUB = { way: 20, seconds: 0.35 };

export class kwibo_vut_level353 extends BossScene {
  private pokes = 0;

  override onLoad(): void {
    super.onLoad();
    let last = 0;
    this.boss.on('touch-move', ({ location, startLocation }) => {
      if (location.distance(startLocation) < RUB.way || this.time - last < RUB.seconds) return;
      last = this.time;
      this.onBoss();
    });
  }

  onBoss(): void {
    if (!this.open) return;
    this.click();
    const laugh = LAUGHS[this.pokes++];
    if (!laugh) {
      this.explode();
      return;
    }
    this.boss.find('face')!.pic = pic('noto:smiling-face-with-horns');
    this.boss.run(sways(3, 14, 0.05));
    this.node.run(this.say(this.boss, laugh));
  }

  protected override landed(): void {
    this.refused(this.bulletRoot);
  }
}
