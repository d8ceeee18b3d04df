/** Outlives all scenes: the toast, the two-button question, the sounds of buttons, and the days on which was played. */
import { Component, device, director, node, view } from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { isMap } from '../packages/fw-rek/FrameWork/fw_rek_framework/util/fw_rek_LocalStorageObject.ts';
import { dayOf } from '../packages/fw-rek/FrameWork/fw_rek_framework/util/fw_rek_Util.ts';
import { levelMaps } from './common/levelMaps.ts';
import { settings } from './config/settings.ts';
import { kwibo_vut_Common, LevelMark } from './kwibo_vut_Common.ts';
import { type Choice, choosePanel, QUESTION } from './ui/around/choosePanel.ts';
import { catchDoubleTaps } from './ui/base/doubleTap.ts';
import { watchPattern } from './ui/base/hiddenPattern.ts';
import { kwibo_vut_FadeOut, kwibo_vut_SetContent } from './ui/base/kwibo_vut_toast.ts';
import { openPanel } from './ui/base/openPanel.ts';
import { callNative } from './util/host.ts';
import { reportToQtt } from './util/qtt.ts';

const EFFECTS = 'resources/kwibo_vut/audio/effect/';

export class kwibo_vut_SceneManager extends Component {
  tipsUI = node();
  /** Invisible; banners of a host stand at its place. */
  bannerNode = node();
  private playerHasTouch = false;

  override onLoad(): void {
    // Each visit to the launch scene brings another one; the first stays.
    if (kwibo_vut_Common.sceneMgr) {
      this.node.destroy();
      return;
    }
    console.log('场景管理器 ');
    this.tipsUI.active = false;
    this.bannerNode.opacity = 0;
    director.keep(this.node);
    kwibo_vut_Common.sceneMgr = this;
    fw.ui = { showToast: text => this.showTipsUI(text) };
    kwibo_vut_Common.getWechatSystemInfo();
    this.readLoginData();
    this.node.passesTouches = true;
    this.node.on('touch-end', () => this.firstTouch());
    this.savePassDay();
    const { url, debug } = kwibo_vut_Common;
    kwibo_vut_Common.iosURL = debug ? url.path6 : url.path7;
    if (fw.isIOS) {
      callNative('AppController', 'jsdayNum:', kwibo_vut_Common.getPlayDayNum());
      callNative('AppController', 'getadId');
    }
    view.events.on('hide', this.sync, this);
    view.events.on('show', this.comeBack, this);
    kwibo_vut_Common.LvTipAllMap = levelMarks();
  }

  override start(): void {
    catchDoubleTaps(this);
    const { hiddenText, hiddenPattern } = settings;
    if (hiddenText) watchPattern(this.node, hiddenPattern, () => this.showTipsUI(hiddenText));
  }

  // ---- what others ask for

  showTipsUI(text: string): void {
    this.tipsUI.get(kwibo_vut_FadeOut)?.init();
    this.tipsUI.get(kwibo_vut_SetContent)?.setContent(text);
    this.tipsUI.active = true;
  }

  showChoosePanel(choice: Choice): void {
    openPanel(QUESTION, director.scene, panel => {
      // A toast would lie over the question.
      this.tipsUI.active = false;
      panel.get(choosePanel)?.init(choice);
    });
  }

  playBtnSound(): void {
    this.play('kwibo_vut_clickstage');
  }

  playGiftSound(): void {
    this.play('kwibo_vut_gift');
  }

  playGetGoldSound(): void {
    this.play('kwibb_vut_gold_collectcoin');
  }

  addKeyEvent(keys: number | string): void {
    const count = Number.parseInt(String(keys), 10);
    this.play('kwibo_vut_addKey');
    kwibo_vut_Common.setKeyCount(count);
    this.showTipsUI(`成功+${count}钥匙`);
  }

  private play(effect: string): void {
    if (kwibo_vut_Common.isSoundOn === 1) fw.cls.audio.play_effect(`${EFFECTS}${effect}.mp3`);
  }

  // ---- once per run, or each day

  private readLoginData(): void {
    const stored = device.store.read('kwibo_vut_userLoginData');
    if (!stored) return;
    try {
      const data: unknown = JSON.parse(stored);
      if (!isMap(data)) return;
      for (const name of ['opendId', 'avatarUrl', 'nickName', 'gender'] as const)
        kwibo_vut_Common.userLoginData[name] = String(data[name] ?? '');
      console.log('读取本地用户数据');
    } catch {
      // Unreadable: as if nobody had logged in yet.
    }
  }

  private savePassDay(): void {
    const days = device.store.read('playAllDay')?.split(',') ?? [];
    const today = dayOf(device.now());
    if (!days.includes(today)) device.store.write('playAllDay', [...days.filter(Boolean), today].join(','));
  }

  /** The game goes to the background. */
  private sync(): void {
    console.log('## 切到后台');
    if (fw.isNeedSyncLocal2Server) fw.cls.dataSync.dataSyncLocal2Server(false);
  }

  /** The game may have lain there over midnight. */
  private comeBack(): void {
    this.savePassDay();
    kwibo_vut_Common.checkIfCanSignIn();
  }

  private firstTouch(): void {
    if (this.playerHasTouch) return;
    this.playerHasTouch = true;
    console.log('firstTouchEventListen');
    reportToQtt('startPlayGame', '上报首次点击事件');
  }
}

/** What waits at which main-line level. Several marks of one level keep this order. */
function levelMarks(): [number, LevelMark][] {
  const { growthLineCommon } = kwibo_vut_Common;
  const levels: [LevelMark, number[]][] = [
    [LevelMark.GUESS_SONG, fw.isANDROID_PLOVA ? levelMaps.guessSongMap : []],
    [LevelMark.DIFFICULT, levelMaps.difficultyMap],
    [LevelMark.TREASURE, levelMaps.treasureMap],
    [LevelMark.TITLE, growthLineCommon.growthLineLv],
    [LevelMark.ROOM, growthLineCommon.growthLineRoomLv],
    [LevelMark.STUDENT, growthLineCommon.getStudentAllAppearLevelArr()],
  ];
  return levels
    .flatMap(([mark, list]) => list.map((level): [number, LevelMark] => [level, mark]))
    .sort(([a], [b]) => a - b);
}
