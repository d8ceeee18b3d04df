/** Tasks that players of Douyin Lite solve with their friends: one row each, and gold and keys for those that are done. */
import type { Label, Node } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import type { Task } from '../../ctrler/wib/wib_jqz_douyinLiteGoldCtrler.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { GamePanel } from './panel.ts';
import { fillRows } from './rows.ts';
import { showWhere } from './shown.ts';
import { wib_Autobind } from './wib_rek_Autobind.ts';

const tell = (text: string) => kwibo_vut_Common.sceneMgr.showTipsUI(text);

class TaskRow {
  $info_lbl!: Label;
  $rewardKey_lbl!: Label;
  $rewardGold_lbl!: Label;
  $completeBtn!: Node;
  $rewardBtn!: Node;
  $uncompleteBtn!: Node;

  constructor(
    readonly node: Node,
    readonly task: Task,
    private readonly panel: FriendTasks,
  ) {
    wib_Autobind.quick(this);
    this.$info_lbl.text = panel.infoOf(task);
    this.$rewardKey_lbl.text = task.rewardKey;
    this.$rewardGold_lbl.text = task.rewardGold;
    this.show();
  }

  show(): void {
    const isPaid = this.panel.isPaid(this.task);
    const isReached = this.panel.count >= this.task.target;
    showWhere([this.$completeBtn, isPaid], [this.$rewardBtn, !isPaid && isReached], [this.$uncompleteBtn, !isReached]);
  }

  $$completeBtn_te(): void {
    tell('该任务已经完成');
  }

  $$uncompleteBtn_te(): void {
    tell(this.panel.advice);
  }

  $$rewardBtn_te(): void {
    this.panel.claim(this.task);
  }
}

export abstract class FriendTasks extends GamePanel {
  $content!: Node;
  $itemPrefab!: Node;
  private rows: TaskRow[] = [];
  private isClaiming = false;

  protected abstract readonly tasks: readonly Task[];
  protected abstract readonly kind: 'other' | 'new_user';
  /** How many friends count by now. */
  abstract readonly count: number;
  /** For whoever taps a task that is not done yet. */
  abstract readonly advice: string;
  abstract infoOf(task: Task): string;
  abstract isPaid(task: Task): boolean;
  protected abstract notePaid(task: Task): void;

  override onLoad(): void {
    wib_Autobind.quick(this);
    this.rows = fillRows(this.$content, this.$itemPrefab, this.tasks, (row, task) => new TaskRow(row, task, this));
  }

  /** The keys follow the gold, also when the panel is closed before the answer comes. */
  claim(task: Task): void {
    if (this.isClaiming) return;
    this.isClaiming = true;
    fw.cls.douyinLiteGold.addGold(task.rewardGold, task.flag, this.kind, granted => {
      this.isClaiming = false;
      if (!granted) {
        tell('请检查网络，稍后再试');
        return;
      }
      tell('领取奖励成功');
      this.notePaid(task);
      kwibo_vut_Common.setKeyCount(task.rewardKey);
      if (!this.isGone) this.resetBtnState();
    });
  }

  resetBtnState(): void {
    console.log('[item][resetBtnState]');
    for (const row of this.rows) row.show();
  }

  $$closeBtn_te(): void {
    this.close();
  }
}
