/** One red bag in the list of them: behind the player, next in line, or still to come. */
import { Component, label, node, nodes } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';

const INK = { near: '#5b3a1a', far: '#656461' };

export class rewardInfoItem extends Component {
  m_lbTitle = label();
  /** What it holds. */
  m_lbDoneLevel = label();
  /** Boxes and signs for red bags that are opened, next, and far. */
  bgImg = nodes(3);
  identifierImg = nodes(3);
  /** Leads on to the next one. */
  m_pic_wx = node();
  itemIndex = 0;

  setItemInfo(index: number): void {
    this.itemIndex = index;
    const rewards = fw.cls.redBag.getRewardInfo();
    const { title, money, level } = rewards[index];
    const present = kwibo_vut_Common.getCurrentLv();
    const isNext = level > present && present > (rewards[index - 1]?.level ?? 0);
    const state = level < present ? 0 : isNext ? 1 : 2;
    this.m_pic_wx.active = index < rewards.length - 1;
    this.m_lbTitle.text = title;
    this.m_lbDoneLevel.text = `+${money}元`;
    for (const text of [this.m_lbTitle, this.m_lbDoneLevel]) text.node.color = state === 2 ? INK.far : INK.near;
    for (const looks of [this.bgImg, this.identifierImg])
      looks.forEach((look, i) => {
        look.active = i === state;
      });
  }
}
