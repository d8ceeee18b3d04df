/** After which levels a red-bag player gets cash, and how much. */
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';

const HOUR = 3600;

/** Level and yuan. */
const RED_BAGS = [
  [10, 5],
  [20, 5],
  [40, 4],
  [60, 3],
  [90, 3],
  [110, 3],
  [130, 2],
  [150, 2],
  [170, 1],
  [190, 2],
  [200, 1],
  [220, 1],
  [240, 2],
  [260, 2],
  [280, 2],
  [300, 3],
  [320, 2],
  [340, 2],
  [360, 2],
  [380, 5],
  [400, 5],
].map(([lv, money]) => ({ lv, money }));

export const kwibo_vut_redbagCommon = {
  initTime: 48 * HOUR,
  addTimeValue: 6 * HOUR,
  redBagListInfo: RED_BAGS,
  /** Beyond the last row: a red bag every so many levels, each larger by the same amount. */
  dynamicAddInfo: { lv: 400, intervalLv: 20, money: 10 },

  /** The red bag that a level leads to, and the level of the one before it. */
  getInfoByLevel(level: number): { lv: number; money: number; lastLv: number } | undefined {
    const { lv, intervalLv, money } = this.dynamicAddInfo;
    if (level > lv) {
      const step = Math.floor((level - lv) / intervalLv) + 1;
      return { lv: lv + step * intervalLv, money: step * money, lastLv: lv + (step - 1) * intervalLv };
    }
    const index = RED_BAGS.findIndex(bag => bag.lv >= level);
    return index < 0 ? undefined : { ...RED_BAGS[index], lastLv: RED_BAGS[index - 1]?.lv ?? 0 };
  },

  checkGetRedbag: (level: number): boolean => RED_BAGS.some(bag => bag.lv === level),

  /** "48:00:00" */
  getCashLeftTimeText: (seconds: number): string =>
    [seconds / HOUR, (seconds % HOUR) / 60, seconds % 60].map(n => String(Math.floor(n)).padStart(2, '0')).join(':'),
};

kwibo_vut_Common.redbagCommon = kwibo_vut_redbagCommon;
