/** All houses, from the thatched hut to the palace. */
import { director } from '../../../engine/index.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { Ladder } from '../base/Ladder.ts';
import { panel } from '../base/panels.ts';
import { ScenePanels } from '../base/ScenePanels.ts';
import { kwibo_vut_growthLineRoomLevelItem } from '../item/kwibo_vut_growthLineRoomLevelItem.ts';

export class kwibo_vut_growthLineRoomLevelNode extends Ladder<kwibo_vut_growthLineRoomLevelItem> {
  m_roomLevelShowNode = panel('kwibo_vut_growthLineRoomLevelShow');
  private readonly panels = new ScenePanels();

  override onLoad(): void {
    this.build(kwibo_vut_growthLineRoomLevelItem, kwibo_vut_Common.growthLineCommon.growthLineRoomTitle.length);
    director.events.on('kwibo_vut_showRoomLevelNode', this.onShowRoomLevelNode, this);
  }

  onShowRoomLevelNode(room: number): void {
    this.panels.open(this.m_roomLevelShowNode, this.node, { opened: house => house.initData(room) });
  }

  btnClick_close(): void {
    this.close();
  }
}
