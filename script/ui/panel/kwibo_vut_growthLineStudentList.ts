/** Everyone who can join the classroom, three in a row: who is there, who is wanted, and how they are won. */
import { director, node, nodes, part, ScrollView } from '../../../engine/index.ts';
import type { Student } from '../../common/growthStudents.ts';
import type { Seat } from '../../common/kwibo_vut_growthLineCommon.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { ad, GamePanel } from '../base/panel.ts';
import { kwibo_vut_growthLineStudentItem } from '../item/kwibo_vut_growthLineStudentItem.ts';

/** In the order of the sections on the page. The first two belong to the theme modes and their eggs. */
const SECTIONS: Student['kindName'][] = ['欢度国庆', '彩蛋角色', '群芳争艳', '人才辈出', '调兵遣将'];
const THEMED = 2;
/** Units above the row at which the list opens. */
const MARGIN = 14;

export class kwibo_vut_growthLineStudentList extends GamePanel {
  m_scrollView = part(ScrollView);
  page = node();
  /** Sections with their titles, and the cells in them. */
  m_node = nodes(SECTIONS.length);
  m_content = nodes(SECTIONS.length);
  /** What all cells are copied from. */
  m_item = node();
  private m_items: kwibo_vut_growthLineStudentItem[] = [];

  protected override ads = {
    native: ad.banner(cst.BannerADType.NORMAL),
    oppo: ad.banner(cst.BannerADType.NORMAL),
    other: ad.block(cst.BlockADType.NORMAL),
  };

  override onLoad(): void {
    const { growthLineCommon: growth, lauchConfig } = kwibo_vut_Common;
    const students = [
      ...growth.nationalDayStudentInfo,
      ...growth.easterEggStudentInfo,
      ...growth.growthLineVidoeStudentInfo,
      ...growth.growthLineStudentInfo,
    ];
    SECTIONS.forEach((kind, section) => {
      for (const student of students.filter(s => s.kindName === kind)) {
        const cell = this.m_item.copy();
        cell.active = true;
        this.m_content[section].add(cell);
        const item = cell.get(kwibo_vut_growthLineStudentItem)!;
        item.setItemInfo(student);
        this.m_items.push(item);
      }
      if (section < THEMED) this.m_node[section].active = !!lauchConfig.isNewGameMode;
    });
    this.m_scrollView.content = this.page;
    this.m_scrollView.scrollToTop();
    director.events.on('kwibo_vut_onGrowthLineStudentNodeUpdateItem', this.onUpdateItem, this);
  }

  private onUpdateItem(studentId: number): void {
    for (const item of this.m_items) if (item.m_studentId === studentId) item.updateInfo();
  }

  /** Opens at the row of the student, or of whoever sits there; at the top for anyone in the first section. */
  initData(seat?: Seat, studentId = seat?.studentId): void {
    const wanted = seat && this.m_items.find(item => item.m_studentId === studentId);
    if (wanted?.node.parent === this.m_content[0]) this.m_scrollView.scrollToTop();
    else if (wanted) this.scrollTo(wanted);
    for (const item of this.m_items) item.updateInfo();
  }

  private scrollTo({ node }: kwibo_vut_growthLineStudentItem): void {
    const { page } = this;
    const [view, whole] = [this.m_scrollView.node.ownBox, page.ownBox];
    const row = page.placeOf(node).y + node.height / 2 + MARGIN;
    page.y = Math.max(view.top - whole.top, Math.min(view.top - row, view.bottom - whole.bottom));
  }

  btnClick_close(): void {
    this.putAway();
  }
}
