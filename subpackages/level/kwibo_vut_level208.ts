/** A page that asks to share, and shows how it is: a monkey gets stuck, his friend the cat laughs, and then it is her turn. */
import { call, node, rotateTo, wait } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { on, sways } from './kit/motions.ts';
import { SharePage } from './kit/share.ts';

const THOUGHTS = ['就这？', '太简单了！', '等等……', '这谁出的题？！'];
/** Seconds for each thought. */
const PACE = 1.4;

export class kwibo_vut_level208 extends SharePage {
  monkeyNode = node();
  armLeft = node();
  armRight = node();
  elbowLeft = node();
  elbowRight = node();
  /** Laughs at every thought. */
  catNode = node();

  override onLoad(): void {
    super.onLoad();
    const { catNode: cat, monkeyNode: monkey } = this;
    this.node.run(
      wait(0.3),
      ...THOUGHTS.flatMap((thought, i) => [
        call(() => i === THOUGHTS.length - 1 && this.scratch()),
        this.say(monkey, thought, PACE - 0.4),
        wait(0.5),
        on(cat, sways(3, 8, 0.05)),
        wait(PACE - 0.8),
      ]),
    );
  }

  /** The card that goes out is noted for the statistics. */
  override onShareGroupBtn(): void {
    const card = fw.isWX && !this.solved && kwibo_vut_Common.getShareInfo(3);
    if (card) kwibo_vut_Common.statisticsData = card;
    super.onShareGroupBtn();
  }

  /** With both hands. */
  private scratch(): void {
    for (const arm of [this.armLeft, this.armRight]) arm.run(rotateTo(0.2, 152));
    for (const elbow of [this.elbowLeft, this.elbowRight]) elbow.run(rotateTo(0.2, 14));
  }
}
