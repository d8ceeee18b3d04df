/** The cash of red-bag players: which red bags their levels have earned, and what they have opened so far. */
import type { Node } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_redbagCommon as schedule } from '../../common/kwibo_vut_redbagCommon.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';

/** The first red bag above a level. Beyond its last row the schedule itself looks ahead. */
const bagAfter = (level: number) =>
  schedule.getInfoByLevel(level > schedule.dynamicAddInfo.lv ? level : Math.max(level, 0) + 1)!;

export default class redBagCtrler {
  /** What the cash panel is opened for. */
  showType: string = cst.RedbagShowType.INFO;

  getCashMoney(): number {
    return fw.lsd.cashMoney.value;
  }

  getCompletedLevel(): number {
    return kwibo_vut_Common.getMaxPassedLevelInNormalMode();
  }

  getNextTargetInfo(): { level: number; money: number } {
    const { lv: level, money } = bagAfter(this.getCompletedLevel());
    return { level, money };
  }

  getRewardInfo(): { title: string; money: number; level: number }[] {
    return schedule.redBagListInfo.map(({ lv, money }) => ({ title: `闯过第${lv}关`, money, level: lv }));
  }

  /** Red bags that are earned and still closed, the oldest first. */
  private get due(): number[] {
    const amounts: number[] = [];
    const completed = this.getCompletedLevel();
    for (let bag = bagAfter(0); bag.lv <= completed; bag = bagAfter(bag.lv)) amounts.push(bag.money);
    return amounts.slice(fw.lsd.getCoinRedbagCount.value);
  }

  checkLevelRedbag(): boolean {
    return this.due.length > 0;
  }

  /** Opens one red bag and returns its amount; nothing is left to open at 0. */
  updateRedbagData(): number {
    const [money = 0] = this.due;
    if (money) {
      fw.lsd.getCoinRedbagCount.value++;
      fw.lsd.cashMoney.value += money;
    }
    return money;
  }

  /** On the home scene a bubble floats for every red bag that is still closed. */
  setCoinUi(node: Node): void {
    const { length } = this.due;
    node.children.forEach((bubble, index) => {
      bubble.active = index < length;
    });
  }
}
