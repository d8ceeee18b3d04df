/** The eight easter eggs: where they hide, and what it takes to hatch their guest. */
import { allStudents } from './growthStudents.ts';

export interface Egg {
  id: string;
  studentId: number;
  studentName: string;
  /** Design number of the level that holds the egg, or -1. */
  lv: number;
  /** How to find it, told for a video. */
  operation: string | number;
  /** "-1" and "-2" hatch at the first video, "video3" after three videos, "screen3" after three shared recordings. */
  unlock: string;
}

const egg = (id: string, studentId: number, unlock: string, operation: string | number, lv = -1): Egg => {
  const { name: studentName } = allStudents.find(s => s.studentId === studentId)!;
  return { id, studentId, studentName, lv, operation, unlock };
};

const LEVEL_SELECT = '点击开始页面的关卡选择按钮，进入关卡选择页面，滑到最后点击5次【我是有底线的哈...】可获得彩蛋。';

export const eggs: Record<string, Egg> = {
  1: egg('1', 102, '-2', '在开始页面移开房屋，后面有彩蛋！'),
  2: egg('2', 8, '-2', '按住开始页面的房子旁边树上的牌子下滑，会掉落彩蛋。'),
  3: egg('3', 101, '-2', '在胜利页面，点击两下皇冠，可获得彩蛋！'),
  4: egg('4', 106, '-2', LEVEL_SELECT),
  5: egg('5', 103, '-2', '点击开始页面的彩蛋按钮，可获得彩蛋！'),
  // Found from the start, so nobody needs to be told where it is.
  6: egg('6', 104, 'video1', 0),
  7: egg('7', 202, '-2', '胜利-可获得彩蛋！', 250),
  8: egg('8', 201, 'screen3', '超人模式中分享3次录屏，可获得彩蛋！'),
};

/** Takes the place of egg 8 where the screen cannot be recorded. */
export const eggWithoutRecording = egg('8', 201, 'video1', ' ');
