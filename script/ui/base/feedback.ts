/** Hands on what a player writes to us. */
import type { EditBox } from '../../../engine/index.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';

/** Kind of the statistics record that carries it. */
const FEEDBACK = 7;

/** False when nothing is written yet. */
export function sendFeedback(box: EditBox): boolean {
  const { sceneMgr } = kwibo_vut_Common;
  const { text } = box;
  if (!text) {
    sceneMgr.showTipsUI('抱歉，需要写点什么我才能知道您要反馈什么哦。');
    return false;
  }
  kwibo_vut_Common.sendStatistics(FEEDBACK, { text });
  // A second press must not send it again.
  box.text = '';
  sceneMgr.showTipsUI('提交成功，感谢您的反馈！我们会尽快处理。');
  return true;
}
