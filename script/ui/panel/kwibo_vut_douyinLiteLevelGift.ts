/** Shows players of Douyin Lite which friends came today, how many more keys they bring, and where the next chest waits. */
import { type Label, type Node, resources, type Sprite } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { levelMaps } from '../../common/levelMaps.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { inLines } from '../base/inLines.ts';
import { GamePanel } from '../base/panel.ts';
import { inviteByCodeWord, playLevel } from '../base/ways.ts';
import { wib_Autobind } from '../base/wib_rek_Autobind.ts';

/** Width of a line of text, in font sizes. */
const LINE = 15;

/** The place of one friend. */
class Head {
  $head_sp!: Sprite;
  $coverBtn!: Node;

  constructor(
    readonly node: Node,
    address = '',
  ) {
    wib_Autobind.quick(this);
    this.$coverBtn.active = !address;
    this.$head_sp.node.active = !!address;
    if (!address) return;
    const picture = `${address}?aa=1.jpg`;
    resources.load(picture, error => {
      if (error) console.log('抖音极速被邀请好友头像加载错误', error);
      else if (!node.isGone) this.$head_sp.pic = picture;
    });
  }

  $$coverBtn_te(): void {
    kwibo_vut_Common.sceneMgr.showTipsUI('暂无好友，\n去邀请好友吧！');
  }
}

export class kwibo_vut_douyinLiteLevelGift extends GamePanel {
  $content!: Node;
  $inviteInfo_lbl!: Label;
  $nextTargetLevel_lbl!: Label;
  $addition_lbl!: Label;

  override onLoad(): void {
    wib_Autobind.quick(this);
    const { friendHelpTodayList: friends, friendHelpToday, keyAddition } = fw.cls.douyinLiteGold;
    this.$content.children.forEach((slot, i) => void new Head(slot, friends[i]?.pic_url));
    const percent = `${100 * keyAddition}%`;
    this.$inviteInfo_lbl.text = inLines(`今日已邀请${friendHelpToday}名好友，礼包钥匙奖励加${percent}`, LINE);
    this.$addition_lbl.text = `（数量加成${percent}）`;
    const next = levelMaps.treasureMap.find(level => level > fw.cls.lvIndex.nextRlsLv);
    this.$nextTargetLevel_lbl.text = next ? `闯过第${next}关` : '宝箱已全部打开';
  }

  $$inviteBtn_te(): void {
    inviteByCodeWord();
  }

  $$gotoPlayBtn_te(): void {
    playLevel(fw.cls.lvIndex.nextRlsLv);
  }

  $$closeBtn_te(): void {
    this.close();
  }
}
