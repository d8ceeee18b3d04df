/** All houses, from the thatched hut to the palace. */
import { director } from '../../../engine/index.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { Ladder } from '../base/Ladder.ts';
import { ad } from '../base/panel.ts';
import { panel } from '../base/panels.ts';
import { ScenePanels } from '../base/ScenePanels.ts';
import { kwibo_vut_growthLineRoomLevelItem } from '../item/kwibo_vut_growthLineRoomLevelItem.ts';

export class kwibo_vut_growthLineRoomLevelNode extends Ladder<kwibo_vut_growthLineRoomLevelItem> {
  m_roomLevelShowNode = panel('kwibo_vut_growthLineRoomLevelShow');
  private readonly panels = new ScenePanels();

  protected override ads = {
    native: ad.banner(cst.BannerADType.NORMAL),
    oppo: ad.banner(cst.BannerADType.NORMAL),
    other: ad.block(cst.BlockADType.NORMAL),
  };

  override onLoad(): void {
    this.build(kwibo_vut_growthLineRoomLevelItem, kwibo_vut_Common.growthLineCommon.growthLineRoomTitle.length);
    director.events.on('kwibo_vut_showRoomLevelNode', this.onShowRoomLevelNode, this);
  }

  /** Each time it opens: the player may have moved since. */
  initData(): void {
    this.steps.forEach((step, room) => {
      step.setItemInfo(room);
    });
    this.scrollTo(kwibo_vut_Common.growthLineCommon.getCurGrowthLineRoomTitle().lv - 1);
  }

  onShowRoomLevelNode(room: number): void {
    this.panels.open(this.m_roomLevelShowNode, this.node, { opened: house => house.initData(room) });
  }

  btnClick_close(): void {
    this.playBtnSound();
    this.node.active = false;
  }
}
