/** Panels that show how a level is solved: by its picture where it has one, else in words. */
import { instantiate, label, node, resources, type Template } from '../../../engine/index.ts';
import { answerPicture } from '../../common/answerPictures.ts';
import { levelPath } from '../../common/levels.ts';
import { inLines } from './inLines.ts';
import { GamePanel } from './panel.ts';

/** Letters that fit beside each other. */
const LINE = 11;
const PICTURE_SCALE = 0.8;
/** From this design number on, the hint says it all. */
const HINT_ONLY = 2000;

export class AnswerPanel extends GamePanel {
  tipLabel = label();
  /** Holds the picture. */
  tipNode = node();
  private wanted?: number;

  protected showAnswer(design: number): void {
    this.wanted = design;
    this.tipLabel.text = '';
    this.tipNode.destroyChildren();
    const picture = answerPicture(design);
    const path = picture ?? levelPath(design);
    resources.load<Template>(path, (_error, template) => {
      // Another level may be wanted by now.
      if (this.isGone || design !== this.wanted) return;
      if (!template) console.log('未找到提示预制文件');
      else if (!picture)
        this.tipLabel.text = inLines((design < HINT_ONLY ? template.answer : template.hint) ?? '', LINE);
      else {
        this.tipNode.destroyChildren();
        this.tipNode.add(instantiate(template, path)).scale = PICTURE_SCALE;
      }
    });
  }
}
