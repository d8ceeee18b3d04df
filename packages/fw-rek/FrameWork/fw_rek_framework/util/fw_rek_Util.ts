/** Small helpers that scenes reach as `fw.Util`. */
import { device } from '../../../../../engine/index.ts';

const LAST_LOGIN = 'kwibo_vut_lastLoginDay';

export const dayOf = (date: Date): string => [date.getFullYear(), date.getMonth() + 1, date.getDate()].join('-');

export const Util = {
  /** Text of a query: { a: 1, b: 2 } gives "a=1&b=2". */
  objToPath: (record: Record<string, unknown>): string =>
    Object.entries(record)
      .map(pair => pair.map(part => encodeURIComponent(String(part))).join('='))
      .join('&'),

  /** True on a new day until its sign-in is claimed. */
  loginInterval: (): boolean => device.store.read(LAST_LOGIN) !== dayOf(device.now()),

  /** The sign-in of this day is done. */
  loginClaimed: (): void => device.store.write(LAST_LOGIN, dayOf(device.now())),
};
