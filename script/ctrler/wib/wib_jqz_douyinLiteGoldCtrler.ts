/**
 * Friends on Douyin Lite: whom the player helped and invited, the tasks and the larger key gifts that follow.
 * The gold itself belongs to the host's account, so only the backend can grant it.
 */
import { device } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { isMap } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/util/fw_rek_LocalStorageObject.ts';
import { dayOf } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/util/fw_rek_Util.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';

export interface Task {
  flag: string;
  /** How many friends complete it. */
  target: number;
  rewardGold: number;
  rewardKey: number;
}

/** Bonus on key gifts with no, one, two, and more friends invited today. */
const KEY_BONUS = [0, 0.5, 1, 1.5];
const HELP_TARGETS = [1, 3, 5];
/** Claimed one after another, so they have no gaps. */
const INVITE_TARGETS = [1, 2, 3, 4, 5, 6];

const task = (flag: string, target: number): Task => ({ flag, target, rewardGold: 100 * target, rewardKey: 1 });
const count = (value: unknown) => (Number.isInteger(value) && Number(value) > 0 ? Number(value) : 0);

export class douyinLiteGoldCtrler {
  /** The friends who were invited today. */
  friendHelpTodayList: { pic_url: string }[] = [];
  helpFriendTodayCount = 0;
  friendHelpTotal = 0;
  /** Invite tasks up to this target are claimed. */
  friendHelpRewardTotal = 0;
  readonly taskInviteInfo = INVITE_TARGETS.map(target => task(`invite${target}`, target));
  /** Flags of the tasks that were paid in this run, or are about to be. */
  private readonly paid = new Set<string>();

  get friendHelpToday(): number {
    return this.friendHelpTodayList.length;
  }

  get keyAddition(): number {
    return KEY_BONUS[Math.min(this.friendHelpToday, KEY_BONUS.length - 1)];
  }

  /** Their flags carry the day, so that each day brings them anew. */
  get taskHelpfulInfo(): Task[] {
    const day = dayOf(device.now());
    return HELP_TARGETS.map(target => task(`help${target}_${day}`, target));
  }

  refreshAllShareConfig(): void {
    this.ask('douyin_friends', {}, friends => {
      const today = Array.isArray(friends.today) ? friends.today : [];
      this.friendHelpTodayList = today.filter(friend => isMap(friend) && typeof friend.pic_url === 'string');
      this.helpFriendTodayCount = count(friends.helped_today);
      this.friendHelpTotal = count(friends.invited);
      // An answer that was on its way during a claim does not know of it yet.
      this.friendHelpRewardTotal = Math.max(this.friendHelpRewardTotal, count(friends.claimed));
    });
  }

  /** The completion hears whether the gold was granted. No task is paid twice. */
  addGold(gold: number, flag: string, kind: 'other' | 'new_user', done: (granted: boolean) => void): void {
    if (this.paid.has(flag)) {
      done(false);
      return;
    }
    this.paid.add(flag);
    const answered = (granted: boolean) => {
      if (!granted) this.paid.delete(flag);
      done(granted);
    };
    this.ask(
      'douyin_gold',
      { gold, flag, kind },
      answer => answered(answer.granted === true),
      () => answered(false),
    );
  }

  private ask(
    path: string,
    params: Record<string, string | number>,
    heard: (payload: Record<string, unknown>) => void,
    failed = () => {},
  ): void {
    const player = fw.bb.sys_openId.value ?? '';
    kwibo_vut_Common.httpRequest(
      kwibo_vut_Common.url.path + path,
      { ...params, open_id: player },
      answer => {
        const payload = answer?.data.data;
        if (isMap(payload)) heard(payload);
        else failed();
      },
      false,
      'POST',
    );
  }
}
