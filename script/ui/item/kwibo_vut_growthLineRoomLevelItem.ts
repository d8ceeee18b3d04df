/** One house in the list of them; a tap shows it larger. */
import { director } from '../../../engine/index.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { LadderStep } from '../base/Ladder.ts';

export class kwibo_vut_growthLineRoomLevelItem extends LadderStep {
  protected override readonly lockedInk = '#656461';

  setItemInfo(room: number): void {
    const { growthLineCommon: growth } = kwibo_vut_Common;
    this.itemIndex = room;
    // A house that has been earned opens once the player has moved in.
    const current = growth.getCurGrowthLineRoomTitle().lv - 1;
    const [name, level] = [growth.growthLineRoomTitle[room], growth.growthLineRoomLv[room]];
    this.show({ name, level, figure: `room${room + 1}`, current });
  }

  override onItem(): void {
    kwibo_vut_Common.sceneMgr.playBtnSound();
    super.onItem();
  }

  protected override open(): void {
    director.events.emit('kwibo_vut_showRoomLevelNode', this.itemIndex);
  }
}
