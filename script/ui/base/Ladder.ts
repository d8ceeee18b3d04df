/** A list of all that is earned one after another, from the first step to the last. It opens where the player stands. */
import { Component, label, node, nodes, part, ScrollView, settle } from '../../../engine/index.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { kwibo_vut_figure } from './kwibo_vut_figure.ts';
import { GamePanel } from './panel.ts';

/** Units from one step to the next, and how many are seen above the player's own: more of them further up. */
const PITCH = 140;
const ABOVE = { low: 3, high: 4, highFrom: 9 };
const INK = { open: '#5b3a1a', locked: '#6c5b33' };
/** What is still locked shows as a faint shadow. */
const FAINT = 90;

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
  itemIndex = 0;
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
    this.figure.node.opacity = this.isLocked ? FAINT : 255;
    for (const text of [this.titleLabel, this.subTitleLabel]) text.node.color = this.isLocked ? INK.locked : INK.open;
    for (const looks of [this.bgImg, this.identifierImg])
      looks.forEach((look, i) => {
        look.active = i === state;
      });
  }

  onItem(): void {
    kwibo_vut_Common.sceneMgr.playBtnSound();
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
    settle(this.node);
  }

  protected scrollTo(step: number): void {
    const above = step < ABOVE.highFrom ? ABOVE.low : ABOVE.high;
    const hidden = this.contentNode.height - this.scrollViewNode.node.height;
    this.scrollViewNode.scrollToTop();
    this.contentNode.y += Math.max(0, Math.min(PITCH * (step - above), hidden));
  }
}
