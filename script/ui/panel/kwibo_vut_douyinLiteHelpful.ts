/** Rewards players of Douyin Lite who open what their friends have shared. */
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import type { Task } from '../../ctrler/wib/wib_jqz_douyinLiteGoldCtrler.ts';
import { FriendTasks } from '../base/FriendTasks.ts';

export class kwibo_vut_douyinLiteHelpful extends FriendTasks {
  protected readonly kind = 'other';
  readonly advice = '点击好友分享的链接\n来完成任务';

  protected get tasks(): readonly Task[] {
    return fw.cls.douyinLiteGold.taskHelpfulInfo;
  }

  get count(): number {
    return fw.cls.douyinLiteGold.helpFriendTodayCount;
  }

  infoOf({ target }: Task): string {
    return `助力${target}次`;
  }

  isPaid({ flag }: Task): boolean {
    return !!fw.lsd.clearDouyinLiteHelpfulTask.value[flag];
  }

  protected notePaid({ flag }: Task): void {
    const { clearDouyinLiteHelpfulTask: paid } = fw.lsd;
    paid.value[flag] = 1;
    paid.update();
  }
}
