/** The player's record: every value that outlives the run, with its default. Reached as `fw.lsd`. */
import { device } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import {
  type Fits,
  isMap,
  LocalStorageObject,
} from '../../packages/fw-rek/FrameWork/fw_rek_framework/util/fw_rek_LocalStorageObject.ts';
import { dayOf } from '../../packages/fw-rek/FrameWork/fw_rek_framework/util/fw_rek_Util.ts';
import { type ThemeMode, themeModes, themes } from '../common/themeModes.ts';

const LAST_DAY = 'kwibo_vut_lastDay';

/** Level, day or id → what is kept of it. */
export type Marks<T = any> = Record<string | number, T>;

interface Field<T> {
  make: () => T;
  fits: Fits;
}

const number = (start = 0): Field<number> => ({ make: () => start, fits: v => Number.isFinite(v) });
/** A whole number from 0. */
const count = (start: number): Field<number> => ({
  make: () => start,
  fits: v => Number.isSafeInteger(v) && Number(v) >= 0,
});
const flag = (start = false): Field<boolean> => ({ make: () => start, fits: v => typeof v === 'boolean' });
const text = (): Field<string> => ({ make: () => '', fits: v => typeof v === 'string' });
const map = <T = any>(): Field<Marks<T>> => ({ make: () => Object.create(null), fits: isMap });
const list = <T = any>(): Field<T[]> => ({ make: () => [], fits: Array.isArray });
/** Nothing until it is first decided. */
const later = <T>(fits: Fits): Field<T | null> => ({ make: () => null, fits: v => v === null || fits(v) });

/** Some are named here alone: records of earlier builds hold them, and the copy on the server does too. */
const FIELDS = {
  lastPlayDate: number(),
  firstTimeToPlay: flag(true),
  hasEmitIosFirstTimeEvent: flag(),
  /** Day of the month of the first launch. */
  firstLoginday: { make: () => device.now().getDate(), fits: Number.isFinite } as Field<number>,
  lastLoginDate: text(),
  daySignIn: text(),
  insertVideoTotalCount: number(),
  videoAdCount: number(),
  shareCount: number(),
  hasOpenRedbag: flag(),
  getCoinRedbagCount: number(),
  currentRedbagCoinCount: number(1),
  getRedBagCoinCount: number(1),
  getQttCoinCoinCount: number(1),
  currentQttCoinCoinCount: number(1),
  getQttCoin: number(),
  /** Main-line level → 1 once it is cleared. */
  clearLv: map<number>(),
  /** Stands for the clear map of the mode that is played; the level index sees to it. */
  clearLv_agency: map<number>(),
  /** Levels after which the treasure chest has been offered. */
  getTreasureLevel: map<boolean>(),
  getRedbagLevel: map<number>(),
  getQttCoinLevel: map(),
  /** Day 1 to 5 → 2 open for today, 1 claimed. */
  signInState: map<number>(),
  aotuShowSignIn: flag(),
  growthLineStudentGetAllFlag: flag(),
  growthLineRoomWaitingForGetArr: list<number>(),
  growthLineStudentWaitingForGetArr: list(),
  growthLineStudentGetArr: list(),
  growthLineStudentSeatList: later<any[]>(Array.isArray),
  growthLineStudentFlySeatList: later<any[]>(Array.isArray),
  easterEggGetArr: map(),
  uglyWomanChangeImgList: map(),
  unlockGrowthLineLv: map<number>(),
  /** Design number minus 1 → 1 once the hint is bought. */
  unlockTips1Lv: map<number>(),
  /** The same for the answer. */
  unlockTips2Lv: map<number>(),
  isRedbagPlayer: later<boolean>(v => typeof v === 'boolean'),
  cashStartTime: number(),
  cashTotalTime: number(),
  cashMoney: number(),
  hasUploadUsedKey: flag(),
  usedKey: number(),
  keyCount: count(1),
  openGuessSong: flag(),
  touchOpenGuessSongBtn: flag(),
  clearDouyinLiteHelpfulTask: map<number>(),
};

const THEME_FIELDS = Object.fromEntries(
  Object.values(themeModes).flatMap(({ cleared, opened, entered, announced }) => [
    [cleared, map<number>()],
    ...[opened, entered, announced].map(name => [name, flag()]),
  ]),
) as Record<ThemeMode['cleared'], Field<Marks<number>>> &
  Record<ThemeMode['opened' | 'entered' | 'announced'], Field<boolean>>;

/** Valid for one day only. */
export const DAILY_FIELDS = {
  /** The shop's shares for a key. */
  shareGetKeyCount: number(),
  getQttCoinCoinCountOneDay: number(),
  getQttCoinOneDay: number(),
  hasGetRewardByEnterFromWindowToday: flag(),
};

/** Where the record keeps what is cleared in each mode; 0 is the main line. */
export const CLEAR_MAPS = ['clearLv', ...themes.map(mode => themeModes[mode].cleared)] as const;

type Fields = typeof FIELDS & typeof THEME_FIELDS & typeof DAILY_FIELDS;
export type PlayerRecord = {
  [name in keyof Fields]: LocalStorageObject<Fields[name] extends Field<infer T> ? T : never>;
} & { resetAll(): void };

declare module '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts' {
  interface Framework {
    lsd: PlayerRecord;
  }
}

const keyOf = (name: string) => `lsd_${name}`;

export function initLocalStorageData(): PlayerRecord {
  const fields = Object.entries<Field<unknown>>({ ...FIELDS, ...THEME_FIELDS, ...DAILY_FIELDS }).map(
    ([name, { make, fits }]) => [name, new LocalStorageObject(keyOf(name), make, fits)] as const,
  );
  const resetAll = () => {
    for (const [, field] of fields) field.reset();
  };
  const lsd = { ...Object.fromEntries(fields), resetAll } as PlayerRecord;
  // Later launches must find the day of the first one.
  lsd.firstLoginday.update();
  return lsd;
}

export function clearDailyLSD(): void {
  for (const name of Object.keys(DAILY_FIELDS) as (keyof typeof DAILY_FIELDS)[]) fw.lsd[name].reset();
}

/** On a new day, what counts for one day only starts anew. */
export function startDay(): void {
  const today = dayOf(device.now());
  if (device.store.read(LAST_DAY) === today) return;
  clearDailyLSD();
  device.store.write(LAST_DAY, today);
}
