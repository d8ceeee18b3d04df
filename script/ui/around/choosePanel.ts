/** A question with two buttons; either one closes it. */
import { Component, ease, label, node, scaleTo } from '../../../engine/index.ts';

export const QUESTION = 'kwibo_vut/prefab/around/choosePanel';

export interface Choice {
  titleText?: string;
  msgText: string;
  yesText?: string;
  noText?: string;
  yesCB?: () => void;
  noCB?: () => void;
  /** A picture over the question. */
  pic?: string;
  /** Nothing else is seen meanwhile, as during a film. */
  fillsScreen?: boolean;
}

export class choosePanel extends Component {
  titleLbl = label();
  msgLbl = label();
  yesBtnLbl = label();
  noBtnLbl = label();
  picNode = node();
  cardNode = node();
  veil = node();
  private choice?: Choice;

  init(choice: Choice): void {
    this.choice = choice;
    this.titleLbl.text = choice.titleText ?? '提示';
    this.msgLbl.text = choice.msgText;
    this.yesBtnLbl.text = choice.yesText ?? '确定';
    this.noBtnLbl.text = choice.noText ?? '取消';
    this.picNode.pic = choice.pic ?? 'noto:thinking-face';
    if (choice.fillsScreen) this.veil.opacity = 255;
    this.cardNode.scale = 0.8;
    this.cardNode.run(scaleTo(0.25, 1, ease.backOut));
  }

  onYes(): void {
    this.node.destroy();
    this.choice?.yesCB?.();
  }

  onNo(): void {
    this.node.destroy();
    this.choice?.noCB?.();
  }
}
