/** What all views of students and eggs have in common: how one looks, and how it is unlocked. */
import { buttonOf, loop, type TouchEvent } from '../../../engine/index.ts';
import type { Egg } from '../../common/growthEggs.ts';
import { figureOf, type Student } from '../../common/growthStudents.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';

/** Seconds between the end of a video and what it brings. */
const AFTER_VIDEO = 0.2;
/** Seconds in which a pressed button does nothing more. */
const REST = 0.5;

/** The figure of a student, in the second look once the player has chosen it. */
export const lookOf = ({ studentId, img }: Student): string =>
  figureOf(kwibo_vut_Common.growthLineCommon.getUglyWomanImgByStudentId(studentId) || img);

/** Where an egg hides. */
export function hintOf({ lv, operation }: Egg): string {
  const level = lv === -1 ? undefined : kwibo_vut_Common.getOrderLvByDevLv(lv);
  return `${level ? `在主线第${level}关中，` : ''}${operation}`;
}

/** What hatches a found egg, and what to write on it: a video, or one of several, or recordings that are shared. */
export function hatching({ id, unlock }: Egg): { by: 'video' | 'screen'; text: string } {
  const { growthLineCommon: growth } = kwibo_vut_Common;
  const needed = growth.getUnlockAllCountById(id);
  const counted = `${growth.getUnlockCountById(id)}/${needed}`;
  if (unlock.includes('screen')) return { by: 'screen', text: `分享录屏 ${counted}` };
  return { by: 'video', text: needed === 1 ? '解锁' : `解锁 ${counted}` };
}

/** What the video earns comes also when the panel that asked is gone by then. */
export function watchFor(
  earned: () => void,
  refused: () => void = () => {},
  reason = cst.VideoADType.START_GET_ROLE,
): void {
  kwibo_vut_Common.QQPlayLookVideo(reason, isEarned => {
    if (!isEarned) refused();
    else loop.after(AFTER_VIDEO, earned);
  });
}

/** The button clicks, and rests for a moment, so that a second tap does not count. */
export function press({ target }: TouchEvent, seconds = REST): void {
  kwibo_vut_Common.sceneMgr.playBtnSound();
  kwibo_vut_Common.imposeBtnClick(buttonOf(target), seconds);
}

export const brokenOff = (): void => kwibo_vut_Common.sceneMgr.showTipsUI('播放中途退出');
