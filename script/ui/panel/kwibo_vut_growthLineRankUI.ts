/** All titles, from the pupil to the emperor. The list opens where the player stands. */
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { Ladder } from '../base/Ladder.ts';
import { panel } from '../base/panels.ts';
import { pitchOf } from '../base/rows.ts';
import { ScenePanels } from '../base/ScenePanels.ts';
import { kwibo_vut_growthLineItem } from '../item/kwibo_vut_growthLineItem.ts';

/** How many titles are seen above the player's own: more of them further up. */
const ABOVE = { low: 3, high: 4, highFrom: 9 };

export class kwibo_vut_growthLineRankUI extends Ladder<kwibo_vut_growthLineItem> {
  promotePrefab = panel('kwibo_vut_promote');
  private readonly panels = new ScenePanels();

  override onLoad(): void {
    this.build(kwibo_vut_growthLineItem, kwibo_vut_Common.growthLineCommon.growthLineTitle.length);
    for (const step of this.steps) step.onOpen = title => this.showTitle(title);
  }

  override onEnable(): void {
    super.onEnable();
    this.scrollTo(kwibo_vut_Common.getCurrentTitle());
  }

  private scrollTo(title: number): void {
    const above = title < ABOVE.highFrom ? ABOVE.low : ABOVE.high;
    const hidden = this.contentNode.height - this.scrollViewNode.node.height;
    this.contentNode.y += Math.max(0, Math.min(pitchOf(this.contentNode) * (title - above), hidden));
  }

  private showTitle(title: number): void {
    this.panels.open(this.promotePrefab, this.node, {
      before: promote => {
        promote.isRank = true;
        promote.idx = title;
      },
    });
  }

  onColoseBtn(): void {
    this.close();
  }
}
