/** Rewards players of Douyin Lite who bring new friends, and lets them invite more. */
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import type { Task } from '../../ctrler/wib/wib_jqz_douyinLiteGoldCtrler.ts';
import { FriendTasks } from '../base/FriendTasks.ts';
import { inviteByCodeWord } from '../base/ways.ts';

export class kwibo_vut_douyinLiteTask extends FriendTasks {
  protected readonly kind = 'new_user';
  readonly advice = '点击“口令分享”\n邀请小伙伴吧！';

  protected get tasks(): readonly Task[] {
    return fw.cls.douyinLiteGold.taskInviteInfo;
  }

  get count(): number {
    return fw.cls.douyinLiteGold.friendHelpTotal;
  }

  infoOf({ target }: Task): string {
    return `邀请${target}位新好友`;
  }

  isPaid({ target }: Task): boolean {
    return target <= fw.cls.douyinLiteGold.friendHelpRewardTotal;
  }

  /** The backend may have told it already. */
  protected notePaid({ target }: Task): void {
    const { douyinLiteGold } = fw.cls;
    douyinLiteGold.friendHelpRewardTotal = Math.max(douyinLiteGold.friendHelpRewardTotal, target);
  }

  /** Only their number is kept, so they are paid from the first on, whichever is tapped. */
  override claim(task: Task): void {
    super.claim(this.tasks.find(each => !this.isPaid(each)) ?? task);
  }

  $$inviteBtn_te(): void {
    inviteByCodeWord();
  }
}
