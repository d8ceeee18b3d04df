/** One title in the list of them; a tap shows its holder. */
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { LadderStep } from '../base/Ladder.ts';

export class kwibo_vut_growthLineItem extends LadderStep {
  /** Set by the list. */
  onOpen: (title: number) => void = () => {};
  protected override readonly lockedInk = '#6c5b33';

  setItemInfo(title: number): void {
    const { growthLineTitle, growthLineLv } = kwibo_vut_Common.growthLineCommon;
    this.itemIndex = title;
    const current = kwibo_vut_Common.getCurrentTitle();
    this.show({ name: growthLineTitle[title], level: growthLineLv[title], figure: `title${title + 1}`, current });
  }

  protected override open(): void {
    this.onOpen(this.itemIndex);
  }
}
