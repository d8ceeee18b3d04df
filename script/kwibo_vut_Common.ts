/** What every scene, panel and level shares for the whole run: state, tables, and services that many ask for. */
import {
  type Button,
  director,
  instantiate,
  loop,
  type Node,
  pick,
  randomInt,
  type Vec,
  view,
} from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { backend } from './common/Backend.ts';
import { dailyTasks } from './common/DailyTasks.ts';
import { hostServices } from './common/HostServices.ts';
import type { GrowthLine } from './common/kwibo_vut_growthLineCommon.ts';
import type { kwibo_vut_redbagCommon } from './common/kwibo_vut_redbagCommon.ts';
import { levelMaps } from './common/levelMaps.ts';
import { newest, themeModes } from './common/themeModes.ts';
import { words } from './common/words.ts';
import { cst } from './config/wib_rek_const.ts';
import type { kwibo_vut_SceneManager } from './kwibo_vut_SceneManager.ts';
import { CLEAR_MAPS, startDay } from './startup/wib_rek_StartUp_DataIniter.ts';
import type { quimbel_videoTs } from './ui/around/quimbel_videoTs.ts';
import { type HostVideo, host } from './util/host.ts';

/** The game scene as panels and levels see it. */
export interface GameScene {
  node: Node;
  shopNode: Node;
  treasurePanel: Node;
  isPlayingInsert: boolean;
  isSkipped: boolean;
  tipsKeyNeed: number;
  skipKeyNeed: number;
  /** 0 playing, 1 solved while the level still ends, 2 over: now comes what follows it. */
  successState: number;
  /** A rewarded video, then the answer. */
  lookVideo(...args: unknown[]): void;
  showTipsUI(text: string): void;
  openTipUI(): void;
  updateKey(): void;
  /** One key for a video of the given reason. */
  getKeyEvents(videoType?: string): void;
  showSuccessUI(): void;
  checkShowTipsGuidPanel(): void;
  showStudentLevel2(flag?: boolean): void;
}

/** What waits at a level. */
export enum LevelMark {
  DIFFICULT = 1,
  TREASURE,
  TITLE,
  ROOM,
  STUDENT,
  GUESS_SONG,
}

/** What the tips panel is opened for. It takes a key only from those who come with keys. */
export enum OpenFor {
  KEYS,
  VIDEO,
  ANSWER,
}

const CHAPTER = 24;
/** Frames that are taller than this for their width are filled from side to side, and leave room for the camera. */
export const TALL = 16 / 9 + 0.1;

/** What is not here comes from the files that `newRun` names, and is reached through the whole object. */
class Shared {
  // ---- who is there; the modules of the last two join by themselves

  gameScene?: GameScene;
  game?: GameScene;
  sceneMgr!: kwibo_vut_SceneManager;
  declare growthLineCommon: GrowthLine;
  declare redbagCommon: typeof kwibo_vut_redbagCommon;

  // ---- state of the run

  /** 1 on, 0 muted; only the audio controller writes it. */
  isSoundOn = 1;
  /** Seconds unsolved after which a level offers help. */
  tipBtnQuackTime = 20;
  /** Custom value of the home scene's start button. */
  gameMode = 0;
  /** The window had a tablet's shape in this run. */
  isIpad = view.screenRatio <= 1.34;
  screenWidth = view.width;
  screenHeight = view.height;
  /** Where the launch scene leads: 0 start, 1 and 4 game, 2 and 3 level select, 5 home. `leadTo` sets it. */
  previousSceneIndex = 0;
  /** Set by whoever opens the tips panel. */
  tipUIOpenType = OpenFor.KEYS;
  /** Seconds until the close button of a panel shows. */
  closeBtnDelayShowTime = 0.01;
  /** Who waits for a video of the native shell; 1 is nobody. */
  isShopLookVideo = 1;
  /** Level and what waits there, sorted by level. */
  LvTipAllMap: [level: number, mark: LevelMark][] = [];
  /** How often the level-cleared panel was shown since the game scene loaded. */
  times = 0;
  refreshConfigTimes = 0;
  moregameCount = [0, 0, 0, 0, 0];
  succeseTreasureShowTimes = 0;
  /** Design number of the loaded level. */
  actualLevel = 0;
  /** Set by the hidden tap pattern of the home scene. */
  debug = false;
  videoMgr?: quimbel_videoTs;
  feedbackBtn?: { show(): void; hide(): void };
  userLoginData: { openId?: string; opendId?: string; avatarUrl?: string; nickName?: string; gender?: string } = {};
  videoCallBack?: (earned: 0 | 1) => void;
  videoAd?: HostVideo;
  bannerCallBack?: (shown: 1) => void;
  /** Lets the native hide and show callbacks act. */
  isAfterLoginDay = false;
  /** An older counter, for levels; the player's keys are those of the record. */
  keyCount = 0;

  // ---- for native apps and the console; the game itself reads none of these

  bgmId?: number;
  gameBgmId?: number;
  iosURL = '';
  levelStatTime = 0;
  start_game_time = 0;
  loadedStartScene = false;

  /** Each scene asks as it loads, and when the window changes. */
  fitScreen(tall = TALL): void {
    view.fitTo(view.ratio > tall ? 'width' : 'height');
    this.isIpad ||= view.screenRatio <= 1.34;
    this.screenWidth = view.width;
    this.screenHeight = view.height;
  }

  // ---- levels

  /** Design numbers of a mode in playing order; 0 is the main line. */
  mapOf(mode: number): number[] | undefined {
    if (mode === 0) return kwibo_vut_Common.isAuditing ? levelMaps.levelMap1 : levelMaps.levelMap2;
    return levelMaps[`levelMap_newGame${mode}`];
  }

  /** How many levels the main line has. */
  get maxLevel(): number {
    return this.mapOf(0)!.length;
  }

  /** Design number of a level of the present mode, counted from 0. */
  setLevelMap(index: number): number | undefined {
    return this.mapOf(fw.cls.lvIndex.currentGameIndex ?? 0)?.[index];
  }

  checkLevelMap(kind: number, index: number): number | undefined {
    return kind === 1 || kind === 2 ? this.mapOf(kind - 1)?.[index] : undefined;
  }

  getOrderLvByDevLv(design: number | string): number | undefined {
    return (this.mapOf(0)?.indexOf(Number(design)) ?? -1) + 1 || undefined;
  }

  getLevelState(level: number | string): boolean {
    return Number(level) === fw.cls.lvIndex.nextRlsLv || !!fw.lsd.clearLv_agency.value[level];
  }

  /** Title of the chapter that ends with that level. */
  getLevelSubName(level: number): string {
    const titles = words.chapterTitles;
    return titles[(Math.ceil(level / CHAPTER) - 1) % titles.length];
  }

  /** Records the present level as cleared. */
  saveLevelInfo(): void {
    const { lvIndex } = fw.cls;
    fw.lsd.clearLv_agency.value[lvIndex.currentLevel] = 1;
    fw.lsd.clearLv_agency.update();
    lvIndex.updateNextRlsLv();
  }

  /** The answer of a level was earned by a video; from now on it can be read for nothing. */
  setLookVideoAnswerStatus(level: number): void {
    const design = this.setLevelMap(level - 1);
    if (!design) return;
    fw.lsd.unlockTips2Lv.value[design - 1] = 1;
    fw.lsd.unlockTips2Lv.update();
  }

  /** The highest cleared level of the main line, 0 for none. */
  getMaxPassedLevelInNormalMode(): number {
    const cleared = Object.entries(fw.lsd.clearLv.value).filter(([, done]) => done);
    const levels = cleared.map(([level]) => Number(level));
    return Math.max(0, ...levels.filter(level => Number.isSafeInteger(level) && level <= this.maxLevel));
  }

  /** The main-line level on which the player stands. */
  getCurrentLv(): number {
    return Math.min(this.getMaxPassedLevelInNormalMode() + 1, this.maxLevel);
  }

  /** Row of the title that the player holds; each is earned by clearing its level. */
  getCurrentTitle(): number {
    const cleared = this.getMaxPassedLevelInNormalMode();
    return this.growthLineCommon.growthLineLv.findLastIndex(level => cleared >= level);
  }

  get currentLevel(): number {
    return fw.cls.lvIndex.currentLevel;
  }

  /** The newest main-line level has just been cleared: no replay, whatever its name says. */
  getIsReplay(): boolean {
    return fw.cls.lvIndex.currentGameIndex === 0 && this.currentLevel === this.getMaxPassedLevelInNormalMode();
  }

  /** What the level-cleared panel says of the levels to come. */
  getLvForeshow(): string {
    if (kwibo_vut_Common.isAuditing || !this.getIsReplay()) return pick(words.replayWord);
    const next = this.LvTipAllMap.find(
      ([level, mark]) => level > this.currentLevel && words.foreshow[mark] && this.comesAt(level, mark),
    );
    if (!next || next[0] > this.maxLevel) return '';
    return words.foreshow[next[1]].replace('n', String(next[0] - this.currentLevel));
  }

  /** Rewards can be switched off, and a chest comes once for all modes. */
  private comesAt(level: number, mark: LevelMark): boolean {
    if (mark === LevelMark.TREASURE)
      return kwibo_vut_Common.getConditionByTag('winbox') && !fw.lsd.getTreasureLevel.value[level];
    return mark < LevelMark.TITLE || kwibo_vut_Common.lauchConfig.isGrowthLine === 1;
  }

  checkGetGuessSongLvForeshow(markerLevel: number, mark: LevelMark, level: number): string | null {
    if (!fw.isANDROID_PLOVA || mark !== LevelMark.GUESS_SONG) return null;
    const opensAt = levelMaps.guessSongOpenLevel;
    return markerLevel >= opensAt
      ? '猜歌大赛已解锁'
      : pick(words.guessSongTipsWord).replace('n', String(opensAt - level));
  }

  // ---- theme modes

  /** Enters a theme mode at its first uncleared level. */
  gotoNewGame(mode: number): void {
    console.log('跳转到新模式游戏', mode);
    const { lvIndex } = fw.cls;
    lvIndex.currentGameIndex = mode;
    fw.lsd[themeModes[mode].entered].value = true;
    lvIndex.jumpToLv(lvIndex.nextRlsLv);
    leadTo('game');
  }

  checkIfNewGameAllCompleted(mode: number): boolean {
    const cleared = fw.lsd[CLEAR_MAPS[mode]].value;
    return (this.mapOf(mode) ?? []).every((_, index) => cleared[index + 1]);
  }

  // ---- easter eggs

  /** Shows that an egg was found, unless it has hatched already. */
  getEasterEggById(id: string, onClose: (() => void) | null = null): void {
    if (!kwibo_vut_Common.lauchConfig.isNewGameMode) return;
    if (this.growthLineCommon.addEasterEggGet(id)) console.log('## 新彩蛋，弹窗 ');
    else if (this.growthLineCommon.checkGetEasterEggById(id) === 1) return;
    director.events.emit('kwibo_vut_onShowGetEasterEggUI', id, onClose);
  }

  /** The egg has hatched, or there are no eggs. */
  checkGetEasterEggById(id: string): boolean {
    return !kwibo_vut_Common.lauchConfig.isNewGameMode || this.growthLineCommon.checkGetEasterEggById(id) === 1;
  }

  /** The egg has been found. */
  checkGetEasterEggById2(id: string): boolean {
    return this.growthLineCommon.checkGetEasterEggById(id) !== 0;
  }

  // ---- keys, videos, sign-in

  setKeyCount(change: number, _reason?: string): void {
    fw.lsd.keyCount.value = Math.max(0, fw.lsd.keyCount.value + (Math.trunc(change) || 0));
  }

  /** The one way to a rewarded video: the completion gets 1 when it was earned, else 0. */
  QQPlayLookVideo(type?: string | ((earned: 0 | 1) => void), done?: (earned: 0 | 1) => void): void {
    const answer = done ?? (typeof type === 'function' ? type : undefined);
    const reason = typeof type === 'string' ? type : cst.VideoADType.NORMAL;
    if (fw.isANDROID) kwibo_vut_Common.countForNewPlayers('video_request_count');
    fw.cls.sov.videoOrShare(reason, error => {
      answer?.(error ? 0 : 1);
      if (error) this.sceneMgr.showTipsUI(error);
    });
  }

  /** The host's own rewarded video; its end is told to the component that asked. */
  createVideo(asker: HostVideo['bind_this']): void {
    const video = host()?.createRewardedVideoAd?.({ adUnitId: kwibo_vut_Common.lauchConfig.rewardVideoKey });
    if (!video) return;
    video.bind_this = asker;
    video.onClose(result => video.bind_this?.adSuccessPlay?.(result));
    this.videoAd = video;
  }

  loadVideo(done: () => void): void {
    this.videoAd?.load().then(done, error => console.error('[loadVideo]', error));
  }

  releaseVideo(): void {
    if (this.videoAd) this.videoAd.bind_this = undefined;
    this.videoAd = undefined;
  }

  /** Whether today's sign-in is open. Another tab may have claimed it meanwhile, or the day changed during the game. */
  checkIfCanSignIn(): boolean {
    startDay();
    const claimed = Object.values(fw.lsd.signInState.value).filter(state => state === 1).length;
    if (claimed < 5 && !fw.bb.canSignIn.value) console.log('有签到，接着判断当天日期');
    fw.bb.canSignIn.value = claimed < 5 && (claimed === 0 || fw.Util.loginInterval());
    return fw.bb.canSignIn.value;
  }

  // ---- buttons

  /** Keeps a button from acting twice. */
  imposeBtnClick(button: Button, seconds = 0.5): void {
    button.interactable = false;
    loop.after(seconds, () => {
      button.interactable = true;
    });
  }

  /** While debugging, a level can be solved by a button at that point. */
  createResult({ parentNode, pos, fn }: { parentNode: Node; pos: Vec; fn: () => void }): void {
    if (!this.debug && !fw.TestMode) return;
    const button = instantiate({ name: 'result', text: '过关', box: 'white', size: [150, 88], z: 999, tap: true });
    button.position = pos;
    button.on('touch-end', fn);
    parentNode.add(button);
  }

  // ---- numbers and times

  /** A whole number between two others, both included, in either order. */
  randomInt(a: number, b: number): number {
    return Math.min(a, b) + randomInt(Math.abs(a - b) + 1);
  }

  myRandom(a: number, b: number): number {
    return this.randomInt(a, b);
  }

  /** A text with two decimals, or false for what is no number. */
  toDecimal2(value: number | string): string | false {
    const number = Number.parseFloat(String(value));
    return Number.isNaN(number) ? false : (Math.round(number * 100) / 100).toFixed(2);
  }

  getJsonLength(record: object): number {
    return Object.keys(record).length;
  }
}

const newRun = () => Object.assign(new Shared(), backend(), hostServices(), dailyTasks());

export const kwibo_vut_Common = Object.assign(newRun(), levelMaps, words);

/** Two lead to the game: with the next level, and with one that was chosen from a list. */
const WAYS = { chosenLevel: 1, levels: 3, game: 4, home: 5 };

/** To another scene, by way of the launch scene. */
export function leadTo(scene: keyof typeof WAYS): void {
  kwibo_vut_Common.previousSceneIndex = WAYS[scene];
  director.loadScene('quimbel_splash');
}

/** Puts the state back to that of a new run. */
export const forgetRun = (): void => void Object.assign(kwibo_vut_Common, newRun());

/** For the console: plays a level, with all before it cleared and none from it on. The record forgets what it held. */
function toJump(level: number, byDesignNumber = false): void {
  const { lvIndex } = fw.cls;
  const mode = lvIndex.currentGameIndex ?? 0;
  const map = mode === 0 || mode === newest ? kwibo_vut_Common.mapOf(mode) : undefined;
  const n = byDesignNumber ? (map?.indexOf(Number(level)) ?? -1) + 1 : Math.min(Math.trunc(level), lvIndex.maxLv);
  if (!(n > 0)) {
    kwibo_vut_Common.sceneMgr.showTipsUI('输入关卡错误');
    return;
  }
  const cleared = fw.lsd.clearLv_agency;
  cleared.reset();
  for (let i = 1; i < n; i++) cleared.value[i] = 1;
  cleared.update();
  lvIndex.updateNextRlsLv();
  loop.after(0.5, () => {
    lvIndex.jumpToLv(n);
    director.loadScene('quimbel_game', () => loop.after(0.5, () => console.log('跳关')));
  });
}

Object.assign(globalThis, { toJump });
