/** How a reward is earned: by a video, or by a share where no video can be shown. */
import { loop, pick } from '../../../../engine/index.ts';
import { fw } from '../../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import {
  type ShareRecord,
  VideoADFailCode,
  type VideoResult,
} from '../../../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_IControllers.ts';
import { words } from '../../../common/words.ts';
import { ProjectConst } from '../../../config/wib_rek_projectConst.ts';
import { kwibo_vut_Common } from '../../../kwibo_vut_Common.ts';
import { host } from '../../../util/host.ts';

/** Failures that the player can mend by watching; they never turn into a share. */
const NO_SHARE = [VideoADFailCode.NOT_READY, VideoADFailCode.NONE, VideoADFailCode.NOT_COMPLITE];

export default class SOVHandler {
  constructor() {
    // The host's own menu shares the game as well, where there is one.
    const app = host();
    const menu = ProjectConst.AppConst.ALD_SDK_ID ? 'aldOnShareAppMessage' : 'onShareAppMessage';
    app?.[menu]?.(() => this.card);
    app?.updateShareMenu?.({ withShareTicket: true });
  }

  /** One of the backend's cards, or a line of our own. */
  private get card(): { title: string; imageUrl?: string } {
    const { shareList } = kwibo_vut_Common;
    if (!shareList.length) return { title: pick(words.shareTitles) };
    const { title, imageUrl } = pick(shareList);
    return { title, imageUrl };
  }

  get isIpShield(): boolean | undefined {
    return fw.bb.bms_ipShield.value;
  }

  warnVideo(done: VideoResult, videoType?: string): void {
    const answer: VideoResult = (error, code) => {
      if (error && code === VideoADFailCode.NOT_COMPLITE && fw.isUnkown) this.offerToGoOn(again, done);
      else loop.after(0.2, () => (error ? done(error, code) : done()));
    };
    const again = () => fw.sdk.showVideoAD(answer, videoType);
    again();
  }

  private offerToGoOn(again: () => void, done: VideoResult): void {
    kwibo_vut_Common.sceneMgr.showChoosePanel({
      titleText: '提示',
      msgText: '看完整视频才能获得奖励',
      yesText: '继续观看',
      noText: '关闭',
      yesCB: () => void loop.after(0.1, again),
      noCB: () => done('没看完视频', VideoADFailCode.NONE),
      fillsScreen: true,
    });
  }

  /** A video; when none can be shown and shares count, a share. */
  vad2Share(done: VideoResult, videoType?: string): void {
    this.warnVideo((error, code) => {
      console.log('onWarnVideoCpl', error, code);
      const shares = error && fw.hasShareing && kwibo_vut_Common.getConditionByTag('share');
      if (shares && !NO_SHARE.includes(code!)) loop.after(0.1, () => this.cbShare(done, videoType));
      else done(error, code);
    }, videoType);
  }

  /** Answers with nothing when the share went out, else with a text for the player. */
  cbShare(done: (error?: string) => void, _type?: string): void {
    fw.sdk.share(this.card, shared => (shared ? done() : done('分享失败，请稍后再试')));
  }
  /** To a group. */
  groupShare(done: (error?: string) => void, type?: string): void {
    this.cbShare(done, type);
  }

  /** Without a reward. */
  commonShare(): void {
    fw.sdk.share(this.card);
  }

  /** A card of the caller's own. */
  customShare(card: ShareRecord, done?: (shared: boolean) => void): void {
    fw.sdk.share(card, done);
  }
}
