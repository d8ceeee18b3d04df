/** What follows a solved level: at most one panel comes first, and every way leads to the level-cleared panel. */
import { device } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import type { Student } from '../common/growthStudents.ts';
import { chestsOf } from '../common/levelMaps.ts';
import { themeModes, themes } from '../common/themeModes.ts';
import { cst } from '../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';
import type { quimbel_game } from '../quimbel_game.ts';
import { panel } from '../ui/base/panels.ts';
import { isOn } from '../ui/base/shown.ts';
import { lookOf } from '../ui/base/students.ts';

/** The mode whose recordings can be shared after every level, in place of the chest. */
const SHARED_MODE = 2;
const HOLIDAY_MODE = 5;
/** Student of the egg that a level holds. */
const EGG_STUDENT = 202;

const NEW_MODE = panel('newGameOpenNode');
const NEW_TITLE = panel('kwibo_vut_promote');
const NEW_HOUSE = panel('kwibo_vut_growthLineRoomLevelShow');
const NEW_STUDENT = panel('kwibo_vut_growthLineStudentGetShow');
const SHARE_FILM = panel('kwibo_vut_videoShareGuidPanel');
export const celebrations = [NEW_MODE, NEW_TITLE, NEW_HOUSE, NEW_STUDENT, SHARE_FILM];

/** The theme mode that a main-line level announces. One without levels has nothing to announce. */
export const modeAnnouncedAt = (level: number): number | undefined =>
  themes.find(mode => themeModes[mode].announcedAfter === level && kwibo_vut_Common.mapOf(mode)?.length);

/** Whatever the player does from now on, the level counts as cleared, and what it has earned waits. */
export function record({ level, mode }: quimbel_game): { house: boolean; student: boolean } {
  const { growthLineCommon: growth } = kwibo_vut_Common;
  const earned = {
    house: mode === 0 && growth.addRoomWaiting(level),
    student:
      (mode === 0 && growth.addStudentWaiting(level)) ||
      (mode === HOLIDAY_MODE && growth.addNationalDayStudentWaiting(level)),
  };
  kwibo_vut_Common.saveLevelInfo();
  return earned;
}

/** Shows the first of all that there is to celebrate; false when there is nothing. */
export function celebrate(game: quimbel_game, earned: ReturnType<typeof record>): boolean {
  const { growthLineCommon: growth, lauchConfig } = kwibo_vut_Common;
  const { level } = game;
  const isMainLine = game.mode === 0;
  const hasGrowth = lauchConfig.isGrowthLine === 1;
  const mode = isMainLine && lauchConfig.isNewGameMode === 1 ? modeAnnouncedAt(level) : undefined;
  const isTitle = isMainLine && growth.growthLineLv.includes(level) && growth.getGrowthLineLvState(level);
  if (mode && !fw.lsd[themeModes[mode].announced].value) showNewGameOpen(game, mode);
  else if (hasGrowth && isTitle) showPromote(game);
  else if (hasGrowth && earned.house) showRoomLevel(game);
  else if (hasGrowth && earned.student) showStudent(game, true);
  else return false;
  return true;
}

/** A panel that cannot be had is left out. */
const leftOut = (game: quimbel_game) => () => game.showSuccessUI();

function showNewGameOpen(game: quimbel_game, mode: number): void {
  const { announced, opened, neverLocked } = themeModes[mode];
  if (!neverLocked) fw.lsd[opened].value = true;
  game.open(NEW_MODE, game.shopNode, {
    before: panel => panel.open(mode),
    opened: () => {
      fw.lsd[announced].value = true;
    },
    failed: leftOut(game),
  });
}

function showPromote(game: quimbel_game): void {
  const { level } = game;
  game.open(NEW_TITLE, game.shopNode, {
    before: promote => {
      promote.m_openByLvUpFlag = true;
    },
    opened: () => kwibo_vut_Common.growthLineCommon.saveGrowthLineLvState(level),
    failed: leftOut(game),
  });
}

function showRoomLevel(game: quimbel_game): void {
  const house = kwibo_vut_Common.growthLineCommon.growthLineRoomLv.indexOf(game.level);
  game.open(NEW_HOUSE, game.node, { opened: panel => panel.initData(house, true), failed: leftOut(game) });
}

/** In the holidays a level may bring one student, and another for a video. */
function studentOf({ level, mode }: quimbel_game, byVideo = false): Student | undefined {
  const { growthLineCommon: growth } = kwibo_vut_Common;
  if (mode === 0) return growth.getStudentInfoByLevel(level);
  if (mode !== HOLIDAY_MODE) return undefined;
  return byVideo
    ? growth.getNationalDayVideoStudentInfoByLevel(level)
    : growth.getNationalDayLevleStudentInfoByLevel(level);
}

/** The figures that the level's celebrations will show. */
export function celebrated(game: quimbel_game): string[] {
  const { growthLineLv: titles, growthLineRoomLv: houses } = kwibo_vut_Common.growthLineCommon;
  const { level, mode } = game;
  const student = studentOf(game);
  const figures = student ? [lookOf(student)] : [];
  if (mode === 0 && titles.includes(level)) figures.push(`title${titles.indexOf(level) + 1}`);
  if (mode === 0 && houses.includes(level)) figures.push(`room${houses.indexOf(level) + 1}`);
  return figures;
}

/** With the flag the level-cleared panel follows. */
export function showStudent(game: quimbel_game, flag: boolean, byVideo = false): void {
  const { mode } = game;
  if (mode !== 0 && mode !== HOLIDAY_MODE) return;
  const student = studentOf(game, byVideo);
  game.open(NEW_STUDENT, game.node, {
    opened: panel => {
      if (!student) return;
      panel.m_closeShowGetAnimationFlag = false;
      panel.initData(student.studentId, flag);
    },
    failed: () => flag && game.showSuccessUI(),
  });
}

export function findEgg(game: quimbel_game): boolean {
  const egg = kwibo_vut_Common.growthLineCommon.getEasterEggInfoByStudentInfo(EGG_STUDENT);
  const isHere = egg && kwibo_vut_Common.setLevelMap(game.level - 1) === egg.lv;
  if (!isHere || kwibo_vut_Common.checkGetEasterEggById(egg.id)) return false;
  kwibo_vut_Common.getEasterEggById(egg.id, () => {
    game.isPlayingInsert = true;
    game.showSuccessUI();
  });
  return true;
}

/** The chest, or a recording to share. */
export function checkShowTreasureOrVideoShare(game: quimbel_game): boolean {
  const say = (what: string) => console.log(`[quimbel_game][checkShowTreasureOrVideoShare]${what}`);
  const { level, mode } = game;
  if (kwibo_vut_Common.isAuditing || !isOn('winbox')) return false;
  if (mode !== SHARED_MODE) {
    if (!chestsOf(mode).includes(level)) {
      say('当前关卡不满足退出宝箱或者录屏分享引导面板界面');
      return false;
    }
    if (fw.lsd.getTreasureLevel.value[level]) {
      say('当前为主线或者第一个新模式游戏，并且已经弹出过宝箱，因此不再弹出');
      return false;
    }
  }
  say('当前关卡满足弹出宝箱或者录屏分享引导面板');
  if (mode !== SHARED_MODE) game.treasurePanel.active = true;
  else if (fw.cls.screenTap.checkReaward()) game.open(SHARE_FILM, game.shopNode, { failed: leftOut(game) });
  else return false;
  return true;
}

export function showInterstitial(game: quimbel_game): void {
  const { lauchConfig: config } = kwibo_vut_Common;
  const { fullScreenAd, startWinFullScreenAd, spaceWinFullScreenAd, spaceWinFullScreenAdND } = config;
  const shows = typeof fullScreenAd === 'string' ? isOn('fullScreenAd') : !!fullScreenAd;
  if (!shows || game.level <= startWinFullScreenAd) return;
  const isFirstDay = device.now().getDate() === fw.lsd.firstLoginday.value;
  if (game.level % (isFirstDay ? spaceWinFullScreenAd : spaceWinFullScreenAdND) !== 0) return;
  game.isPlayingInsert = true;
  fw.sdk.showInsertAd(cst.InsertADType.NORMAL);
}
