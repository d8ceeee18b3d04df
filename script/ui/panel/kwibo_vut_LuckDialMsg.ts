/**
 * Idle: no button leads here in this edition. The way to the lucky wheel: how many spins are left today, and that
 * friends who are invited bring more.
 */
import { device, label, node } from '../../../engine/index.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { groupCard, shareCard, wechat } from '../../util/wechat.ts';
import { GamePanel } from '../base/panel.ts';

const SPINS_A_DAY = 3;
/** What is kept, as texts. */
export const STORED = {
  lastTime: 'kwibo_vut_lastGameTime',
  spins: 'kwibo_vut_luckDialCount',
  clicks: 'kwibo_vut_luckDialClickCount',
};
const PICTURE = new URL('../../../resources/kwibo_vut/texture/kwibo_vut_share.png', import.meta.url).href;

export const storedNumber = (key: string, otherwise: number): number => {
  const stored = Number.parseInt(device.store.read(key) ?? '', 10);
  return Number.isNaN(stored) ? otherwise : stored;
};

/** Those of the day, and those that friends have brought. */
export const spinsLeft = (): number => kwibo_vut_Common.luckDialCount + kwibo_vut_Common.luckDialInviteTotalCount;

export class kwibo_vut_LuckDialMsg extends GamePanel {
  tipsLabel = label();
  countLabel = label();
  luckDialBtn = node();
  /** The wheel itself. */
  luckDialNode = node();
  protected override btnAudio = 'kwibo_vut_click';

  override onLoad(): void {
    this.tipsLabel.text = '';
    this.countLabel.text = '';
    this.luckDialBtn.active = false;
    this.countDay();
    kwibo_vut_Common.httpRequest(`${kwibo_vut_Common.url.path}sb/user/info`, {}, answer => {
      if (this.isGone) return;
      const times = Number((answer?.data.data as { times?: number } | undefined)?.times ?? Number.NaN);
      if (Number.isFinite(times)) {
        kwibo_vut_Common.luckDialInviteTotalCount = times;
        this.tipsLabel.text = `邀请好友成功，已加${times}抽奖机会`;
      }
      this.offerWheel();
    });
    // Nobody waits longer for the backend.
    this.scheduleOnce(() => this.offerWheel(), 1);
  }

  private countDay(): void {
    const { store } = device;
    const last = store.read(STORED.lastTime);
    if (last && kwibo_vut_Common.checkWeeHours(last)) {
      store.write(STORED.spins, String(SPINS_A_DAY));
      store.write(STORED.clicks, '0');
    }
    store.write(STORED.lastTime, String(device.now().getTime()));
    kwibo_vut_Common.luckDialCount = storedNumber(STORED.spins, kwibo_vut_Common.luckDialCount);
    store.write(STORED.spins, String(kwibo_vut_Common.luckDialCount));
  }

  private offerWheel(): void {
    this.countLabel.text = `今天剩余${spinsLeft()}次机会`;
    this.luckDialBtn.active = true;
  }

  onOpenBtn(): void {
    this.playBtnSound();
    this.luckDialNode.active = true;
  }

  onInviteBtn(): void {
    const shared = () => {
      if (!this.isGone) this.tipsLabel.text = '分享成功，正在等待好友';
    };
    this.playBtnSound();
    const wx = wechat();
    if (!wx) {
      kwibo_vut_Common.toQQPlayShare(done => done && shared());
      return;
    }
    const query = `inviteFriend=${encodeURIComponent(kwibo_vut_Common.userLoginData.openId ?? '')}`;
    const card = groupCard();
    if (card) shareCard(card, done => done && shared(), `${query}&`);
    else {
      const title = '诚恳邀请你来挑战这款高智商小游戏';
      wx.shareAppMessage?.({ title, imageUrl: PICTURE, query, success: shared, fail: () => {} });
    }
  }

  onCloseBtn(): void {
    this.close();
  }
}
