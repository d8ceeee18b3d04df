/**
 * Idle: no button leads here in this edition. Players sign in at kwibo_vut_signInPanel. Keys for seven days of signing
 * in, and for small tasks that begin anew each day.
 */
import { bus, call, device, label, node, nodes, scaleTo } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { settings } from '../../config/settings.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { KeyFlight } from '../../game/KeyFlight.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { ASKER, onShellVideo } from '../../util/shellVideo.ts';
import { askForAlbum, groupCard, shareCard, wechat } from '../../util/wechat.ts';
import { tellClosed } from '../base/openPanel.ts';
import { clearCamera, GamePanel } from '../base/panel.ts';
import { panel } from '../base/panels.ts';
import { ScenePanels } from '../base/ScenePanels.ts';
import { isOn } from '../base/shown.ts';
import { storedNumber } from './kwibo_vut_LuckDialMsg.ts';

/** Keys for the first to the seventh day. */
const DAY_KEYS = [1, 1, 1, 2, 2, 2, 3];
const LAST_DAY = 6;
/** Videos a day, and where it is kept how many are left. */
const VIDEOS = 5;
const VIDEOS_LEFT = 'kwibo_vut_shopLookVideoCount';
/** Seconds in which a second answer to the same video may come. */
const VIDEO_REST = 0.5;
/** Seconds after a claim until the next goal shows: the key has landed. */
const NEXT_GOAL = 1.4;
/** Slots of the two games that are recommended, among what the backend recommends. */
const GAME_SLOTS = ['taskGame1', 'taskGame2'];
/** Pictures of riddles that can be saved. */
const PICTURES = 204;

enum Row {
  SIGN_IN,
  LEVEL,
  FRIENDS,
  GROUP,
  VIDEO,
  GAME1,
  GAME2,
  PICTURE,
}

enum State {
  TO_DO,
  TO_CLAIM,
  DONE,
}

export class kwibo_vut_Task extends GamePanel {
  keyBarNode = node();
  keyLabel = label();
  /** Flies to the key bar. */
  keyNode = node();
  dayTip = label();
  dayBtnNode = nodes(7);
  dailyTaskBtnNode = nodes(8);
  shopNode = node();
  shopPrefab = panel('kwibo_vut_Shop', 'kwibo_vut_shopUI');
  protected override btnAudio = 'kwibo_vut_click';
  addKeyAudio = 'kwibo_vut_addKey';

  private readonly panels = new ScenePanels();
  private keyFlight!: KeyFlight;
  /** The last day's gift is being opened. */
  private isOpening = false;
  /** The row for which a friend or a group is being invited: each share counts once. */
  private inviting?: Row.FRIENDS | Row.GROUP;
  private video: 'none' | 'asked' | 'answered' = 'none';
  private readonly played = new Set<Row>();

  override onLoad(): void {
    clearCamera(this.keyBarNode);
    this.keyFlight = this.keyNode.addComponent(KeyFlight);
    kwibo_vut_Common.checkShopLastTime();
    this.readDays();
    kwibo_vut_Common.getDailyTaskInfo();
    if (kwibo_vut_Common.dailyTime && kwibo_vut_Common.checkWeeHours(kwibo_vut_Common.dailyTime)) this.beginDay();
    for (const row of this.rows) this.check(row);
    kwibo_vut_Common.saveDailyTaskInfo();
    onShellVideo(this, ASKER.tasks, earned => this.videoEnded(earned));
    bus.on('share1', () => this.inviting && this.invited(this.inviting), this);
  }

  override onEnable(): void {
    super.onEnable();
    this.dailyTaskBtnNode[Row.FRIENDS].active = isOn('share');
    for (const row of this.rows) this.show(row);
  }

  /** Keys that are still flying show when they land. */
  override update(): void {
    if (!this.keyFlight.isFlying) this.keyLabel.text = fw.lsd.keyCount.value;
  }

  private get isBusy(): boolean {
    return this.isOpening || this.keyFlight.isFlying;
  }

  private get rows(): Row[] {
    return kwibo_vut_Common.dailyInfo.map((_, row) => row);
  }

  // ---- days

  private readDays(): void {
    const values = fw.lsd.daySignIn.value.split(',').map(value => Number.parseInt(value, 10) || 0);
    kwibo_vut_Common.dayInfo = DAY_KEYS.map((_, day) => [values[2 * day] ?? 0, values[2 * day + 1] ?? 0]);
    this.showDays();
  }

  private showDays(): void {
    const signed = kwibo_vut_Common.dayInfo.map(([done]) => done === 1);
    this.dayTip.text = `已累计签到${signed.filter(Boolean).length}天`;
    this.dayBtnNode.forEach((button, day) => {
      button.need('right').active = signed[day];
    });
  }

  onDayBtn(_event: unknown, custom?: string): void {
    const day = Number(custom) - 1;
    if (this.isBusy || kwibo_vut_Common.dayInfo[day][0] === 1) return;
    this.playBtnSound();
    this.tryDay(day);
  }

  private tryDay(day: number): void {
    const [isSigned, at] = kwibo_vut_Common.dayInfo[day - 1] ?? [1, 0];
    if (isSigned !== 1) this.say('请先领取前面的奖励吧！');
    else if (!kwibo_vut_Common.checkWeeHours(at)) this.say('等明天再来签到吧！');
    else if (day === LAST_DAY) this.openGift();
    else this.sign(day);
  }

  private openGift(): void {
    this.isOpening = true;
    const opened = () => {
      this.isOpening = false;
      this.sign(LAST_DAY);
    };
    this.dayBtnNode[LAST_DAY].need('icon').run(scaleTo(0.5, 3), scaleTo(0.1, 1), call(opened));
  }

  private sign(day: number): void {
    kwibo_vut_Common.dayInfo[day] = [1, device.now().getTime()];
    fw.lsd.daySignIn.value = kwibo_vut_Common.dayInfo.flat().join(',');
    this.showDays();
    this.give(DAY_KEYS[day]);
    this.set(Row.SIGN_IN, State.DONE);
  }

  // ---- tasks

  /** What was begun yesterday is over; levels and what is done but once stay. */
  private beginDay(): void {
    for (const row of [Row.FRIENDS, Row.GROUP, Row.VIDEO])
      Object.assign(kwibo_vut_Common.dailyInfo[row], { state: State.TO_DO, count: 0, count1: 0, num1: 0 });
  }

  /** Finds out what has been reached besides the panel. What was paid stays paid. */
  private check(row: Row): void {
    const task = kwibo_vut_Common.dailyInfo[row];
    const isOver = task.count >= task.dailycount;
    task.targetIndex = Math.min(task.count, task.target.length - 1);
    if (row === Row.SIGN_IN) {
      const isSigned = kwibo_vut_Common.isSignInEnd() || kwibo_vut_Common.checkSignInToday();
      task.state = isSigned ? State.DONE : State.TO_CLAIM;
    } else if (row === Row.VIDEO) {
      if (!this.videosLeft()) Object.assign(task, { state: State.DONE, num1: 0 });
      else if (task.state !== State.TO_CLAIM) task.state = State.TO_DO;
    } else if (isOver) task.state = State.DONE;
    else if (row === Row.LEVEL) {
      const reached = kwibo_vut_Common.getMaxPassedLevelInNormalMode() >= task.target[task.targetIndex];
      task.state = reached ? State.TO_CLAIM : State.TO_DO;
    }
  }

  /** As stored. None of them is used up here, so each opening offers one more. */
  private videosLeft(): number {
    kwibo_vut_Common.shopLookVideoCount = storedNumber(VIDEOS_LEFT, VIDEOS);
    device.store.write(VIDEOS_LEFT, String(kwibo_vut_Common.shopLookVideoCount));
    return kwibo_vut_Common.shopLookVideoCount;
  }

  private set(row: Row, state: State): void {
    kwibo_vut_Common.dailyInfo[row].state = state;
    this.keep(row);
  }

  private keep(row: Row): void {
    kwibo_vut_Common.saveDailyTaskInfo();
    // A share or a video may outlast the panel.
    if (!this.isGone) this.show(row);
  }

  private show(row: Row): void {
    const { state, target, key, targetIndex, count, count1, dailycount } = kwibo_vut_Common.dailyInfo[row];
    const item = this.dailyTaskBtnNode[row];
    const goal = target[targetIndex];
    const texts: Partial<Record<Row, [title: string, bonus?: string]>> = {
      [Row.LEVEL]: [`2.通关达到${goal}关`, `1把钥匙(已通关第${kwibo_vut_Common.getMaxPassedLevelInNormalMode()}关)`],
      [Row.FRIENDS]: [`3.邀请${goal}个好友`, `${key[targetIndex]}把钥匙(已邀请了${count1}个好友)`],
      [Row.GROUP]: [`4.邀请${goal}个群友`, `${key[targetIndex]}把钥匙(已邀请了${count1}个群友)`],
      [Row.VIDEO]: [`${this.dailyTaskBtnNode[Row.FRIENDS].active ? 4 : 3}.每日看短片领取钥匙`],
    };
    const [title, bonus] = texts[row] ?? [];
    if (title) item.need('title').text = title;
    if (bonus) item.need('bonus').text = bonus;
    item.need('num').text = row === Row.FRIENDS || row === Row.GROUP ? `${count}/${dailycount}` : '0/1';
    for (const each of [State.TO_DO, State.TO_CLAIM, State.DONE]) item.need(`btn${each + 1}`).active = each === state;
  }

  onDialyBtn(_event: unknown, custom?: string): void {
    if (this.isBusy) return;
    this.playBtnSound();
    const code = Number(custom) - 1;
    const row: Row = Math.floor(code / 3);
    const state: State = code % 3;
    if (state === State.TO_CLAIM) this.claim(row);
    else if (state === State.TO_DO || row >= Row.GAME1) this.go(row);
    else if (row >= Row.FRIENDS) this.say('明天再来');
  }

  private go(row: Row): void {
    if (row === Row.LEVEL) this.say(`已经完成了${kwibo_vut_Common.getMaxPassedLevelInNormalMode()}关卡，加油吧！`);
    else if (row === Row.FRIENDS) this.inviteFriend();
    else if (row === Row.GROUP) this.inviteGroup();
    else if (row === Row.VIDEO) this.watchVideo();
    else if (row === Row.PICTURE) this.savePicture();
    else if (row !== Row.SIGN_IN) this.playOther(row);
  }

  private claim(row: Row): void {
    const task = kwibo_vut_Common.dailyInfo[row];
    if (task.state !== State.TO_CLAIM) return;
    if (row === Row.SIGN_IN) {
      this.tryDay(kwibo_vut_Common.dayInfo.findIndex(([done]) => done !== 1));
      return;
    }
    const keys = task.key[task.targetIndex] ?? task.key[0];
    task.count = Math.min(task.count + 1, task.maxcount);
    task.num1 = task.count;
    task.count1 = 0;
    this.set(row, task.count < task.dailycount ? State.TO_DO : State.DONE);
    this.give(keys);
    if (row > Row.GROUP) return;
    this.scheduleOnce(() => {
      this.check(row);
      this.keep(row);
    }, NEXT_GOAL);
  }

  /** The keys count at once; the one that flies is for the eye. */
  private give(keys: number): void {
    this.play(this.addKeyAudio);
    kwibo_vut_Common.setKeyCount(keys);
    this.keyFlight.fly(this.keyBarNode, 0);
  }

  /** The goal is met, unless it was met and paid before. */
  private meet(row: Row): void {
    if (kwibo_vut_Common.dailyInfo[row].state === State.TO_DO) this.set(row, State.TO_CLAIM);
  }

  // ---- what the tasks ask for

  private inviteFriend(): void {
    this.inviting = Row.FRIENDS;
    fw.cls.sov.share(error => error || this.invited(Row.FRIENDS), cst.ShareGroupType.TIPS_KEY);
  }

  private inviteGroup(): void {
    this.inviting = Row.GROUP;
    kwibo_vut_Common.toQQPlayShare(shared => shared && this.invited(Row.GROUP));
    const card = groupCard();
    if (card)
      shareCard(card, shared => {
        if (shared) this.invited(Row.GROUP);
        else this.say('同一个群一天只能分享一次，\n换个群吧！');
      });
  }

  private invited(row: Row.FRIENDS | Row.GROUP): void {
    if (this.inviting !== row) return;
    this.inviting = undefined;
    const task = kwibo_vut_Common.dailyInfo[row];
    const goal = task.target[task.targetIndex];
    if (task.state !== State.TO_DO || task.count1 >= goal) return;
    task.count1++;
    this.set(row, task.count1 >= goal ? State.TO_CLAIM : State.TO_DO);
  }

  private watchVideo(): void {
    if (this.video !== 'none') return;
    this.video = 'asked';
    kwibo_vut_Common.isShopLookVideo = ASKER.tasks;
    kwibo_vut_Common.QQPlayLookVideo(cst.VideoADType.TASK_VIDEO_GET_KEY, earned => this.videoEnded(!!earned));
  }

  /** Host and shell may both tell of the same video. */
  private videoEnded(earned: boolean): void {
    if (this.video !== 'asked') return;
    this.video = 'answered';
    if (earned) this.meet(Row.VIDEO);
    if (this.isGone) return;
    this.scheduleOnce(() => {
      this.video = 'none';
    }, VIDEO_REST);
  }

  /** Once each while the panel is open. */
  private playOther(row: Row): void {
    const game = wechat() && !this.played.has(row) && kwibo_vut_Common.getAdsInfo(GAME_SLOTS[row - Row.GAME1]);
    if (!game) return;
    this.played.add(row);
    const { appId, image, path, type, id, weight } = game;
    kwibo_vut_Common.toOtherSmallGame(appId, image, path);
    kwibo_vut_Common.sendStatistics(6, { type, id, weight });
    this.meet(row);
  }

  private savePicture(): void {
    const wx = wechat();
    const url = `${settings.pictures}kwibo_vut/codeShare/codeShare${kwibo_vut_Common.randomInt(1, PICTURES)}.jpg`;
    const saved = () => {
      this.say('题目图片保存成功');
      this.meet(Row.PICTURE);
    };
    const save = ({ tempFilePath: filePath }: { tempFilePath: string }) =>
      wx?.saveImageToPhotosAlbum?.({ filePath, success: saved });
    askForAlbum('点击确定，保存图片到相册。', () => wx?.downloadFile?.({ url, success: save }));
  }

  // ---- the panel

  private say(text: string): void {
    kwibo_vut_Common.sceneMgr.showTipsUI(text);
  }

  onAddBtn(): void {
    this.playBtnSound();
    if (!this.shopNode.children.length) this.panels.open(this.shopPrefab, this.shopNode);
  }

  onCloseBtn(): void {
    if (this.isBusy) return;
    fw.sdk.hideBannerAd();
    const holder = this.node.parent?.parent;
    this.close();
    tellClosed(holder);
  }
}
