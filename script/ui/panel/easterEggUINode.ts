/** The wall of easter eggs: guests who have come, eggs to hatch, and those that are still hidden. */
import { director, node, part, ScrollView } from '../../../engine/index.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { type Ad, ad, GamePanel } from '../base/panel.ts';
import { panel } from '../base/panels.ts';
import { fillRows } from '../base/rows.ts';
import { ScenePanels } from '../base/ScenePanels.ts';
import { easterEggItem } from '../item/easterEggItem.ts';

/** As many eggs as there are different pictures. */
const PICTURES = 6;

export class easterEggUINode extends GamePanel {
  m_scrollView = part(ScrollView);
  m_content = node();
  /** What all places on the wall are copied from. */
  m_item = node();
  nativeBannerNode = node();
  m_easterEggItemShowNodePrefab = panel('easterEggItemShowNode');
  private readonly panels = new ScenePanels();
  private m_easterEggItemArr: easterEggItem[] = [];
  private readonly native: Ad = ad.native(cst.NativeADType.BANNER, () => this.nativeBannerNode);

  protected override ads = {
    native: this.native,
    qtt: this.native,
    oppo: this.native,
    other: ad.both(this.native, ad.block(cst.BlockADType.NORMAL)),
  };

  override onLoad(): void {
    this.nativeBannerNode.active = false;
    const eggs = Object.keys(kwibo_vut_Common.growthLineCommon.easterEggList);
    this.m_easterEggItemArr = fillRows(this.m_content, this.m_item, eggs, place => {
      const item = place.get(easterEggItem)!;
      item.setEasterEggUINode(this);
      return item;
    });
    this.m_scrollView.content = this.m_content;
    this.m_scrollView.scrollToTop();
  }

  /** Each time the wall is sorted anew. */
  override onEnable(): void {
    super.onEnable();
    const { sortList, eggIconBeginIndex } = kwibo_vut_Common.growthLineCommon.sortItemList();
    sortList.forEach((egg, index) => {
      const hidden = index - eggIconBeginIndex;
      this.m_easterEggItemArr[index].setItemInfo(egg);
      if (hidden >= 0) this.m_easterEggItemArr[index].setEggIcon((hidden % PICTURES) + 1);
    });
  }

  showGetShowNode(studentId: number, state: number): void {
    this.panels.open(this.m_easterEggItemShowNodePrefab, this.node, {
      opened: detail => detail.initData(studentId, state),
    });
  }

  showHintNode(hint: string): void {
    director.events.emit('kwibo_vut_onShowEasterEggHintNode', hint);
  }

  btnClick_close(): void {
    this.close();
    director.events.emit('kwibo_vut_successShowMoreGame');
  }
}
