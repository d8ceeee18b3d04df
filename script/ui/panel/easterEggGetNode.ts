/** An easter egg has been found: it bursts and shows who was inside. A video lets them come to the classroom. */
import { director, node, part, resources, type TouchEvent } from '../../../engine/index.ts';
import { pulse } from '../../anime/wib_rek_AnimeLib.ts';
import type { Egg } from '../../common/growthEggs.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { figurePath } from '../base/kwibo_vut_figure.ts';
import { StudentCard } from '../base/StudentCard.ts';
import { brokenOff, lookOf, press, watchFor } from '../base/students.ts';
import { easterEggGetAnimationNode } from '../item/easterEggGetAnimationNode.ts';

export class easterEggGetNode extends StudentCard {
  m_eggAnimationNode = part(easterEggGetAnimationNode);
  m_getNode = node();
  m_btnVideo = node();
  protected override readonly isUpright = false;
  private eggId = '';
  private closeCallback?: (() => void) | null;

  override onLoad(): void {
    super.onLoad();
    pulse(this.m_btnVideo, 1.2, 0.5);
  }

  override onEnable(): void {
    super.onEnable();
    this.m_getNode.active = false;
    this.m_eggAnimationNode.setEndCallback(() => this.showGetNode());
    this.m_eggAnimationNode.node.active = true;
  }

  initData(eggId: string, closeCallback?: (() => void) | null): void {
    this.eggId = eggId;
    this.closeCallback = closeCallback;
    // The guest arrives while the egg still wobbles.
    const { student } = this;
    if (student) resources.preload(figurePath(lookOf(student)));
  }

  private get egg() {
    return kwibo_vut_Common.growthLineCommon.easterEggList[this.eggId];
  }

  private get student() {
    const { egg } = this;
    return egg && kwibo_vut_Common.growthLineCommon.getStudentInfoByStudentId(egg.studentId);
  }

  private showGetNode(): void {
    this.m_eggAnimationNode.node.active = false;
    this.m_getNode.active = true;
    this.offerClose();
    this.celebrate();
    const { student } = this;
    if (student) this.present(student);
  }

  btnClick_video(event: TouchEvent): void {
    press(event);
    const { egg } = this;
    if (egg) watchFor(() => this.hatch(egg), brokenOff);
  }

  private hatch(egg: Egg): void {
    if (kwibo_vut_Common.growthLineCommon.addEasterEggGetUnlockCount(egg.id))
      director.events.emit('kwibo_vut_onGrowthLineStudentNodeUpdateList', egg.studentId);
    kwibo_vut_Common.sceneMgr.showTipsUI(`恭喜你获得${egg.studentName}，请在彩蛋页面点击查看`);
    // Another one may have been found before the film came.
    if (egg === this.egg) this.gotoClose();
  }

  btnClick_close(): void {
    this.playBtnSound();
    this.gotoClose();
  }

  /** What waits for the panel goes on once, however it is closed. */
  private gotoClose(): void {
    const goOn = this.closeCallback;
    this.closeCallback = undefined;
    goOn?.();
    this.node.active = false;
  }
}
