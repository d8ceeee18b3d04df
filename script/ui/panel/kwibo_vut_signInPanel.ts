/** Gives keys on five days of play, one claim a day, and twice as many for a video. A day that is missed is not lost. */
import { call, fadeIn, fadeOut, type Label, moveTo, type Node } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { calm, wib_rek_AnimeLib } from '../../anime/wib_rek_AnimeLib.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { clearCamera, GamePanel } from '../base/panel.ts';
import { isOn, showWhere } from '../base/shown.ts';
import { wib_Autobind } from '../base/wib_rek_Autobind.ts';

/** Keys for the first to the fifth day. */
export const KEYS_BY_DAY = [1, 1, 2, 2, 3];
/** What the record holds of a day; nothing of one that is still locked. */
const OPEN = 2;
const CLAIMED = 1;

class Day {
  $rewardCount_lbl!: Label;
  $lockMark!: Node;
  $ongoingMark!: Node;
  $completedMark!: Node;

  constructor(readonly node: Node) {
    wib_Autobind.quick(this, '#');
  }

  show(state?: number): void {
    console.log('itemState', state);
    this.$completedMark.active = state === CLAIMED;
    this.$ongoingMark.active = state === OPEN;
    this.$lockMark.active = state !== CLAIMED && state !== OPEN;
  }
}

export class kwibo_vut_signInPanel extends GamePanel {
  $keyBarNode!: Node;
  $keyCount_lbl!: Label;
  $dayTip_lbl!: Label;
  $closeBtn!: Node;
  $itemRoot!: Node;
  $selectRoot!: Node;
  $selectedTick!: Node;
  $videoGet1Btn!: Node;
  $videoIcon!: Node;
  $directlyGet1Btn!: Node;
  $directlyGet2Btn!: Node;
  $directlyGet2BtnLabel_lbl!: Label;
  $completedBtn!: Node;
  $keyNode!: Node;

  private days: Day[] = [];
  /** The second claim button plays a video. */
  private selected = false;

  override onLoad(): void {
    wib_Autobind.quick(this);
    clearCamera(this.$keyBarNode);
    this.days = this.$itemRoot.children.map(slot => new Day(slot));
    this.days.forEach((day, i) => {
      day.$rewardCount_lbl.text = `x${KEYS_BY_DAY[i]}`;
    });
  }

  override onEnable(): void {
    kwibo_vut_Common.sendUmEvent({ st1: 'signIn', st2: 'panelShow', st3: '进入' });
    this.showKeys();
    if (kwibo_vut_Common.checkIfCanSignIn()) this.openToday();
    super.onEnable();
    this.refresh();
    calm(this.$videoGet1Btn);
    wib_rek_AnimeLib.commonScale_LoopAction(this.$videoGet1Btn, 0.2, 0.1);
  }

  /** A claim that waits comes first, unless the launch configuration lets it wait on. */
  protected override offerClose(): void {
    this.$closeBtn.active = !fw.bb.canSignIn.value || isOn('istaskBackBtn');
  }

  // ---- days

  private dayWith(state?: number): number | undefined {
    const days = fw.lsd.signInState.value;
    return [1, 2, 3, 4, 5].find(day => days[day] === state);
  }

  /** A day that was opened and never claimed waits on; otherwise the next one opens, as long as there is one. */
  private openToday(): void {
    if (this.dayWith(OPEN)) return;
    const next = this.dayWith();
    if (next) fw.lsd.signInState.value[next] = OPEN;
    else fw.bb.canSignIn.value = false;
    fw.lsd.signInState.update();
  }

  private refresh(): void {
    const due = fw.bb.canSignIn.value;
    const { signInState } = fw.lsd;
    console.log('[signInPanel][canSignIn]', due);
    console.log('[signInPanel][signInState]', signInState.value);
    const byBox = isOn('videoSelect');
    this.select(byBox);
    showWhere(
      [this.$completedBtn, !due],
      [this.$videoGet1Btn, due],
      [this.$videoIcon, isOn('videoicon')],
      [this.$directlyGet1Btn, due && !byBox],
      [this.$selectRoot, due && byBox],
      [this.$directlyGet2Btn, due && byBox],
    );
    const claimed = Object.values(signInState.value).filter(state => state === CLAIMED).length;
    this.$dayTip_lbl.text = `已累计签到${claimed}天`;
    this.days.forEach((day, i) => {
      day.show(signInState.value[i + 1]);
    });
  }

  // ---- claims

  private select(on: boolean): void {
    this.selected = on;
    this.$selectedTick.active = on;
    this.$directlyGet2BtnLabel_lbl.text = on ? '直接领取' : '免费领取';
  }

  $$selectBtn_te(): void {
    this.select(!this.selected);
  }

  $$videoGet1Btn_te(): void {
    kwibo_vut_Common.iOSCustomTrackerWithName('rewarde_btn011');
    this.press('双倍领取');
    this.claimForVideo(cst.VideoADType.SIGNIN_DOUBLE_GET);
  }

  $$directlyGet1Btn_te(): void {
    this.press('直接领取');
    this.claim(1);
  }

  $$directlyGet2Btn_te(): void {
    if (this.selected) {
      this.playBtnSound();
      this.claimForVideo(cst.VideoADType.SIGNIN_DIRECTELY_GET);
    } else {
      this.press('免费领取');
      this.claim(1);
    }
  }

  private press(st3: string): void {
    this.playBtnSound();
    kwibo_vut_Common.sendUmEvent({ st1: 'signIn', st2: 'btnClick', st3 });
  }

  private claimForVideo(videoType: string): void {
    kwibo_vut_Common.QQPlayLookVideo(videoType, earned => earned && this.claim(2));
  }

  /** Keys and mark go together, also when the panel was closed before its video had ended; a second claim finds none. */
  private claim(times: 1 | 2): void {
    const isDue = kwibo_vut_Common.checkIfCanSignIn();
    const day = this.dayWith(OPEN);
    if (!isDue || !day) {
      // Another tab was faster.
      if (this.isGone) return;
      this.refresh();
      this.offerClose();
      return;
    }
    const keys = KEYS_BY_DAY[day - 1] * times;
    console.log('[signInPanel][addKeyEvent],签到奖励钥匙个数', keys);
    kwibo_vut_Common.setKeyCount(keys);
    fw.lsd.signInState.value[day] = CLAIMED;
    fw.lsd.signInState.update();
    fw.bb.canSignIn.value = false;
    if (this.isGone) return;
    this.refresh();
    this.flyKey();
  }

  private showKeys(): void {
    this.$keyCount_lbl.text = fw.lsd.keyCount.value;
  }

  private flyKey(): void {
    const key = this.$keyNode;
    key.active = true;
    key.opacity = 0;
    key.run(
      fadeIn(0.2),
      moveTo(1, this.node.placeOf(this.$keyBarNode)),
      call(() => this.showKeys()),
      fadeOut(0.2),
      call(() => this.node.destroy()),
    );
  }

  $$completedBtn_te(): void {
    kwibo_vut_Common.sceneMgr.showTipsUI('今日已完成，请明日再来');
  }

  $$closeBtn_te(): void {
    this.close();
  }
}
