/** All red bags, and the levels that earn them. */
import { node, part, ScrollView } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { GamePanel } from '../base/panel.ts';
import { endAfterRow, fillRows } from '../base/rows.ts';
import { rewardInfoItem } from '../item/rewardInfoItem.ts';

export class rewardInfoUi extends GamePanel {
  m_scrollView = part(ScrollView);
  m_content = node();
  m_awardsExplainItem = node();
  private m_items: rewardInfoItem[] = [];

  override onLoad(): void {
    const rewards = fw.cls.redBag.getRewardInfo();
    this.m_items = fillRows(this.m_content, this.m_awardsExplainItem, rewards, row => row.get(rewardInfoItem)!);
    endAfterRow(this.m_content);
  }

  override onEnable(): void {
    super.onEnable();
    this.m_items.forEach((row, index) => void row.setItemInfo(index));
    this.m_scrollView.scrollToTop();
  }

  btnClick_close(): void {
    this.putAway();
  }
}
