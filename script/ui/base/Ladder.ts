/** A list of all that is earned one after another, from the first step to the last. */
import { Component, label, node, nodes, part, ScrollView } from '../../../engine/index.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { kwibo_vut_figure } from './kwibo_vut_figure.ts';
import { GamePanel } from './panel.ts';
import { endAfterRow } from './rows.ts';

const INK = '#5b3a1a';

interface StepInfo {
  name: string;
  /** Main-line level that earns it. The first step is there from the start. */
  level: number;
  figure: string;
  /** The step on which the player stands. */
  current: number;
}

export abstract class LadderStep extends Component {
  titleLabel = label();
  subTitleLabel = label();
  figure = part(kwibo_vut_figure);
  /** Boxes and signs for steps that are passed, present and locked. */
  bgImg = nodes(3);
  identifierImg = nodes(3);
  /** Leads on to the next step. */
  m_pic_wx = node();
  /** Lies over the shadow of what is still locked. */
  mist = node();
  itemIndex = 0;
  protected abstract readonly lockedInk: string;
  private isLocked = false;

  abstract setItemInfo(index: number): void;
  protected abstract open(): void;

  protected show({ name, level, figure, current }: StepInfo): void {
    const { itemIndex: index } = this;
    const state = index < current ? 0 : index === current ? 1 : 2;
    this.isLocked = index > current;
    this.titleLabel.text = `Lv.${index + 1}  ${name}`;
    this.subTitleLabel.text = level ? `完成${level}关` : '';
    if (!level) this.titleLabel.node.y = 0;
    this.figure.show(figure, this.isLocked);
    this.mist.active = this.isLocked;
    for (const text of [this.titleLabel, this.subTitleLabel]) text.node.color = this.isLocked ? this.lockedInk : INK;
    for (const looks of [this.bgImg, this.identifierImg])
      looks.forEach((look, i) => {
        look.active = i === state;
      });
  }

  onItem(): void {
    if (this.isLocked) kwibo_vut_Common.sceneMgr.showTipsUI('未解锁等级');
    else this.open();
  }
}

export abstract class Ladder<Step extends LadderStep> extends GamePanel {
  scrollViewNode = part(ScrollView);
  contentNode = node();
  /** What all steps are copied from. */
  item = node();
  protected steps: Step[] = [];

  protected build(kind: new () => Step, count: number): void {
    this.steps = Array.from({ length: count }, (_, index) => {
      const row = this.item.copy();
      row.active = true;
      this.contentNode.add(row);
      const step = row.get(kind)!;
      step.m_pic_wx.active = index < count - 1;
      step.setItemInfo(index);
      return step;
    });
    endAfterRow(this.contentNode);
  }

  override onEnable(): void {
    super.onEnable();
    this.scrollViewNode.scrollToTop();
  }
}
