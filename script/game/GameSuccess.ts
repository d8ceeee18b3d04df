/** What follows a solved level: at most one panel comes first, and every way leads to the level-cleared panel. */
import { device, forever, moveBy, moveTo, place, repeat, touches, vec, view, wait } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { calm, pulse } from '../anime/wib_rek_AnimeLib.ts';
import type { Student } from '../common/growthStudents.ts';
import { levelMaps } from '../common/levelMaps.ts';
import { themeModes, themes } from '../common/themeModes.ts';
import { cst } from '../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';
import { isBuilt, type PanelName, panel } from '../ui/base/panels.ts';
import type { Opening, PanelOf } from '../ui/base/ScenePanels.ts';
import { isOn } from '../ui/base/shown.ts';
import { GameHelp } from './GameHelp.ts';

/** The mode whose recordings can be shared after every level, in place of the chest. */
const SHARED_MODE = 2;
const HOLIDAY_MODE = 5;
/** Student of the egg that a level holds. */
const EGG_STUDENT = 202;
/** Seconds that the balloon waits beside the screen, and those in which it crosses it. */
const BALLOON = { waits: 3, crosses: 10 };

export const EGG_FOUND = panel('easterEggGetNode');
export const EGG_HINT = panel('easterEggHintNode');

/** The theme mode that a main-line level announces. One without levels has nothing to announce. */
export const modeAnnouncedAt = (level: number): number | undefined =>
  themes.find(mode => themeModes[mode].announcedAfter === level && kwibo_vut_Common.mapOf(mode)?.length);

export class GameSuccess extends GameHelp {
  /** An interstitial or the egg came before the level-cleared panel. */
  isPlayingInsert = false;
  isSkipped = false;
  /** What the level has brought and the player has not seen yet. */
  private earned = { room: false, student: false };
  /** After a while the buttons that help begin to pulse. */
  protected readonly actionSche2 = (): void => {
    for (const button of [this.m_tipBtn, this.m_getAnswerBtn, this.getAnswerBtnNative]) pulse(button, 1.2, 0.3);
  };

  protected get mode(): number {
    return fw.cls.lvIndex.currentGameIndex ?? 0;
  }

  protected get level(): number {
    return fw.cls.lvIndex.currentLevel;
  }

  /** Titles, rooms and students are part of the game. */
  protected get hasGrowth(): boolean {
    return kwibo_vut_Common.lauchConfig.isGrowthLine === 1;
  }

  gameSuccess1(): void {
    if (!this.isSolved) this.record();
    this.successState = 1;
    console.log('过关成功-------------------gameSuccess1--');
    this.stopAdvice();
  }

  /** Whatever the player does from now on, the level counts as cleared, and what it has earned waits. */
  private record(): void {
    // Only a skip is paid for in the moment in which the level ends.
    this.isSkipped = fw.lsd.keyCount.value < Number(this.keyLabel.text);
    const { growthLineCommon: growth } = kwibo_vut_Common;
    const { level, mode } = this;
    this.earned = {
      room: mode === 0 && growth.addRoomWaiting(level),
      student:
        (mode === 0 && growth.addStudentWaiting(level)) ||
        (mode === HOLIDAY_MODE && growth.addNationalDayStudentWaiting(level)),
    };
    kwibo_vut_Common.saveLevelInfo();
  }

  protected stopAdvice(): void {
    this.unschedule(this.actionSche2);
    for (const button of [this.m_tipBtn, this.m_getAnswerBtn, this.getAnswerBtnNative]) calm(button);
    this.tipsHand.active = false;
  }

  protected finishRecord(): void {
    fw.cls.screenTap.stop();
  }

  gameSuccess2(): void {
    // A level may say twice that it has ended.
    if (!this.isSolved) return;
    // A finger that still rests on a button would press it through the panel that comes.
    touches.cancel();
    console.log('## 过关成功: ', this.level);
    this.finishRecord();
    this.stopAdvice();
    kwibo_vut_Common.new_user_Day_statistic('lv_clear_total');
    this.isPlayingInsert = false;

    let panel = this.announceMode();
    panel = this.growLine(panel);
    panel = this.findEgg() || panel;
    const chest = !(panel && this.mode === 0) && this.mayOfferChest && this.checkShowTreasureOrVideoShare();
    console.log(panel, chest, this.successState);
    this.successState = 2;
    if (panel || chest) return;
    this.showInterstitial();
    this.showSuccessUI();
  }

  /** A panel that cannot be had is left out. */
  private lead<Name extends string>(name: PanelName<Name>, told: Opening<PanelOf<Name>> = {}): void {
    this.open(name, this.shopNode, { ...told, failed: () => this.showSuccessUI() });
  }

  // ---- theme modes

  private announceMode(): boolean {
    const mode = modeAnnouncedAt(this.level);
    if (!mode || this.mode !== 0 || kwibo_vut_Common.lauchConfig.isNewGameMode !== 1) return false;
    const { announced, opened, neverLocked } = themeModes[mode];
    if (fw.lsd[announced].value || !isBuilt(this.newGameOpenNodePrefab)) return false;
    if (!neverLocked) fw.lsd[opened].value = true;
    this.showNewGameOpen();
    return true;
  }

  showNewGameOpen(): void {
    const mode = modeAnnouncedAt(this.level)!;
    this.lead(this.newGameOpenNodePrefab, {
      before: panel => panel.open(mode),
      opened: () => {
        fw.lsd[themeModes[mode].announced].value = true;
      },
    });
  }

  // ---- titles, rooms and students

  /** Only the first of all that is earned is shown now. */
  private growLine(panel: boolean): boolean {
    const { growthLineCommon: growth } = kwibo_vut_Common;
    const { level } = this;
    let shown = panel;
    const show = (name: PanelName, open: () => void) => {
      if (shown || !this.hasGrowth || !isBuilt(name)) return;
      shown = true;
      open();
    };
    if (this.mode === 0 && growth.growthLineLv.includes(level) && growth.getGrowthLineLvState(level))
      show(this.promotePrefab, () => this.showPromote());
    if (this.earned.room) show(this.m_roomLevelShowNode, () => this.showRoomLevel());
    if (this.earned.student) show(this.m_studentGetShowNode, () => this.showStudentLevel());
    return shown;
  }

  showPromote(): void {
    const { level } = this;
    this.lead(this.promotePrefab, {
      before: promote => {
        promote.m_openByLvUpFlag = true;
      },
      opened: () => kwibo_vut_Common.growthLineCommon.saveGrowthLineLvState(level),
    });
  }

  showRoomLevel(): void {
    const room = Math.max(kwibo_vut_Common.growthLineCommon.growthLineRoomLv.indexOf(this.level), 0);
    this.open(this.m_roomLevelShowNode, this.node, {
      opened: panel => panel.initData(room, true),
      failed: () => this.showSuccessUI(),
    });
  }

  /** With the flag the level-cleared panel follows. */
  showStudentLevel(flag = true): void {
    const { growthLineCommon: growth } = kwibo_vut_Common;
    this.showStudent(flag, growth.getNationalDayLevleStudentInfoByLevel(this.level));
  }

  /** The same for the student that was earned by a video. */
  showStudentLevel2(flag = true): void {
    const { growthLineCommon: growth } = kwibo_vut_Common;
    this.showStudent(flag, growth.getNationalDayVideoStudentInfoByLevel(this.level));
  }

  private showStudent(flag: boolean, holidayStudent?: Student): void {
    if (this.mode !== 0 && this.mode !== HOLIDAY_MODE) return;
    const { growthLineCommon: growth } = kwibo_vut_Common;
    const student = this.mode === 0 ? growth.getStudentInfoByLevel(this.level) : holidayStudent;
    this.open(this.m_studentGetShowNode, this.node, {
      opened: panel => {
        if (!student) return;
        panel.m_closeShowGetAnimationFlag = false;
        panel.initData(student.studentId, flag);
      },
      failed: () => flag && this.showSuccessUI(),
    });
  }

  // ---- easter eggs

  private findEgg(): boolean {
    const egg = kwibo_vut_Common.growthLineCommon.getEasterEggInfoByStudentInfo(EGG_STUDENT);
    const here = egg && kwibo_vut_Common.setLevelMap(this.level - 1) === egg.lv;
    if (!here || kwibo_vut_Common.checkGetEasterEggById(egg.id) || !isBuilt(EGG_FOUND)) return false;
    kwibo_vut_Common.getEasterEggById(egg.id, () => {
      this.isPlayingInsert = true;
      this.showSuccessUI();
    });
    return true;
  }

  onShowGetEasterEggUI(id: string, onClose?: (() => void) | null): void {
    this.open(EGG_FOUND, this.classOnePanelRoot, {
      opened: egg => egg.initData(id, onClose),
      failed: () => onClose?.(),
    });
  }

  onShowEasterEggHintNode(hint: string): void {
    this.open(EGG_HINT, this.classOnePanelRoot, { opened: egg => egg.initData(hint), failed: () => {} });
  }

  // ---- the chest, or a shared recording

  private get mayOfferChest(): boolean {
    return !kwibo_vut_Common.isAuditing && isOn('winbox');
  }

  checkShowTreasureOrVideoShare(): boolean {
    const say = (what: string) => console.log(`[quimbel_game][checkShowTreasureOrVideoShare]${what}`);
    const { level, mode } = this;
    if (mode !== SHARED_MODE) {
      const levels =
        [levelMaps.treasureMap, levelMaps.treasureMap_newGame][mode] ?? levelMaps[`treasureMap_newGame${mode}`];
      if (!levels.includes(level)) {
        say('当前关卡不满足退出宝箱或者录屏分享引导面板界面');
        return false;
      }
      if (fw.lsd.getTreasureLevel.value[level]) {
        say('当前为主线或者第一个新模式游戏，并且已经弹出过宝箱，因此不再弹出');
        return false;
      }
    }
    say('当前关卡满足弹出宝箱或者录屏分享引导面板');
    if (mode === SHARED_MODE) {
      const mayShare = fw.cls.screenTap.checkReaward() && !kwibo_vut_Common.isAuditing;
      if (!mayShare || !isBuilt(this.showVideoSharePrefab)) return false;
      this.lead(this.showVideoSharePrefab);
      return true;
    }
    if (!this.hasTreasure) return false;
    this.treasurePanel.active = true;
    return true;
  }

  private showInterstitial(): void {
    const { lauchConfig: config } = kwibo_vut_Common;
    const { fullScreenAd, startWinFullScreenAd, spaceWinFullScreenAd, spaceWinFullScreenAdND } = config;
    const shows = typeof fullScreenAd === 'string' ? isOn('fullScreenAd') : !!fullScreenAd;
    if (!shows || this.level <= startWinFullScreenAd) return;
    const isFirstDay = device.now().getDate() === fw.lsd.firstLoginday.value;
    if (this.level % (isFirstDay ? spaceWinFullScreenAd : spaceWinFullScreenAdND) !== 0) return;
    this.isPlayingInsert = true;
    fw.sdk.showInsertAd(cst.InsertADType.NORMAL);
  }

  // ---- offers while a level is played

  /** A student who joins for a video. */
  protected checkShowCardNode(): void {
    if (this.mode !== 0 || !this.hasGrowth || kwibo_vut_Common.isAuditing) return;
    const { growthLineCommon: growth } = kwibo_vut_Common;
    const student = growth.getVideoStudentInfoByLevel(this.level);
    if (!student) this.m_cardNode.active = false;
    const card = this.m_cardNode.components.find(c => 'initData' in c) as { initData(s: Student): void } | undefined;
    if (!student || !card || growth.checkInStudentGetArrByStudentId(student.studentId)) return;
    this.m_cardNode.active = true;
    card.initData(student);
    const light = this.m_imgCarLigth;
    light?.stopAll();
    light?.run(forever(repeat(2, moveTo(0.6, vec(68, 37)), place(vec(-65, -40))), wait(3)));
  }

  protected showBalloonAnim(): void {
    const balloon = this.m_balloon;
    const way = vec(view.width + balloon.width);
    balloon.stopAll();
    balloon.x = -way.x / 2;
    const { waits, crosses } = BALLOON;
    balloon.run(forever(wait(waits), moveBy(crosses, way), wait(waits), moveBy(crosses, way.times(-1))));
  }

  onBallloonBtn(): void {
    kwibo_vut_Common.iOSCustomTrackerWithName('rewarde_btn003');
    kwibo_vut_Common.sceneMgr.playBtnSound();
    this.watch(cst.VideoADType.SIGNIN_DOUBLE_GET, () => {
      this.m_balloon.active = false;
      this.addKeyEvent(1);
    });
  }
}
