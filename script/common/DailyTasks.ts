/**
 * Idle: no button leads here in this edition. What the task panel, the lucky wheel, the answer card and the helped
 * friends keep.
 */
import { device } from '../../engine/index.ts';
import { isMap } from '../../packages/fw-rek/FrameWork/fw_rek_framework/util/fw_rek_LocalStorageObject.ts';

interface DailyTask {
  /** 0 to do, 1 to claim, 2 done. */
  state: number;
  /** How often it was claimed. */
  count: number;
  /** Progress shown on its button. */
  num1: number;
  num2: number;
  targetIndex: number;
  /** Invites counted towards the present target. */
  count1: number;
  maxcount: number;
  /** Claims after which it is done for the day. */
  dailycount: number;
  /** Levels to reach or friends to invite, one step after another. */
  target: number[];
  /** Keys for each step. */
  key: number[];
}

const STORED = 'kwibo_vut_dailyTask';
const KEPT = ['state', 'num1', 'count', 'targetIndex'] as const;

const task = (target: number[], key: number[], times = target.length): DailyTask => ({
  state: 0,
  count: 0,
  num1: 0,
  num2: times,
  targetIndex: 0,
  count1: 0,
  maxcount: times,
  dailycount: times,
  target,
  key,
});

export const dailyTasks = () => ({
  /** Sign in, reach a level, invite friends, invite a group, watch, play two other games, save a picture. */
  dailyInfo: [
    task([1], [1]),
    task([10, 20, 50, 100, 150, 200, 300, 400], [1, 1, 1, 1, 1, 1, 1, 1]),
    task([1, 2, 3], [1, 2, 3]),
    task([1, 2, 3], [1, 1, 2]),
    task([1], [1], 5),
    task([1], [1]),
    task([1], [1]),
    task([1], [1]),
  ],
  /** When the tasks were stored last, in milliseconds. */
  dailyTime: 0,
  /** Seven days of signing in: 1 once it is done, and when, in milliseconds. */
  dayInfo: Array.from({ length: 7 }, (): [done: number, at: number] => [0, 0]),
  shopLookVideoCount: 5,
  luckDialCount: 3,
  luckDialInviteTotalCount: 0,
  luckDialClickCount: 0,
  answerName: '',
  answerLevel: 0,
  /** Names of the friends who helped with a level. */
  helpFirendNameInfo: {} as Record<number, string[]>,

  getDailyTaskInfo(): void {
    let stored: unknown;
    try {
      stored = JSON.parse(device.store.read(STORED) ?? 'null');
    } catch {
      // Unreadable: the tasks begin anew.
    }
    if (!isMap(stored)) return;
    this.dailyTime = Number(stored.dailyTime) || 0;
    const tasks: unknown[] = Array.isArray(stored.dailyTask) ? stored.dailyTask : [];
    this.dailyInfo.forEach((own, index) => {
      const kept = tasks[index];
      if (isMap(kept)) for (const name of KEPT) if (Number.isFinite(kept[name])) own[name] = kept[name] as number;
    });
  },

  saveDailyTaskInfo(): void {
    this.dailyTime = device.now().getTime();
    const dailyTask = this.dailyInfo.map(own => Object.fromEntries(KEPT.map(name => [name, own[name]])));
    device.store.write(STORED, JSON.stringify({ dailyTime: this.dailyTime, dailyTask }));
  },

  /** The midnight that follows the stamp is over; with `sameDay`, whether the stamp lies in this day. */
  checkWeeHours(stamp: number | string, sameDay = false): boolean {
    const at = new Date(Number.parseInt(String(stamp), 10));
    const now = device.now();
    return sameDay ? at.toDateString() === now.toDateString() : now.getTime() > new Date(at).setHours(24, 0, 0, 0);
  },

  isSignInEnd(): boolean {
    return this.dayInfo.every(([done]) => Number(done) === 1);
  },

  checkSignInToday(): boolean {
    return this.dayInfo.some(([done, at]) => Number(done) === 1 && this.checkWeeHours(at, true));
  },

  /** The videos of the task panel are counted anew each day. */
  checkShopLastTime(): void {
    if (this.checkWeeHours(this.dailyTime)) this.shopLookVideoCount = 5;
  },

  setHelpFriendNameInfo(level: number, name: string): void {
    this.helpFirendNameInfo[level] = [...(this.helpFirendNameInfo[level] ?? []), name].slice(-3);
  },
});
