/** Ads of the QTT apps. Each reason for a video has its number there, and a lottery steps in when no video is at hand. */
import { randomInt } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import {
  type IADCtrler,
  VideoADFailCode,
  type VideoResult,
} from '../../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_IControllers.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { qttGame } from '../../util/qtt.ts';
import { NOT_LOADED, VideoTurn } from '../base/VideoTurn.ts';

const V = cst.VideoADType;
/** A reason's place in this list is its number; later reasons have none. */
const REASONS: string[] = [
  V.NORMAL,
  V.REDBAG,
  V.START_GET_KEY,
  V.START_GET_ROLE,
  V.TASK_VIDEO_GET_KEY,
  V.SHOP,
  V.QTT_COIN_GET,
  V.GAME_TIPS,
  V.GAME_GET_KEY,
  V.GAME_GET_ANSWER,
  V.GAME_GET_ROLE,
  V.TIPS_GET_KEY,
  V.SKIP_GET_KEY,
  V.TREASURE,
  V.SUCCEED_GEY_KEY,
  V.SUCCEED_TAVRINFUL_BOX,
  V.SUCCEED_VIDEO_GET_KEY,
];
/** Milliseconds from one video to the next. */
const GAP = 5000;

export default class H5_QTTAdCtrler implements IADCtrler {
  private readonly turn = new VideoTurn(GAP);

  showVideoAD(done: VideoResult, videoType: string = V.NORMAL): void {
    if (this.turn.refuses(done)) return;
    const end = this.turn.begin(done);
    const fail = () => end(NOT_LOADED, VideoADFailCode.AD_ERROR);
    console.log('趣头条视频开始尝试播放');
    fw.cls.audio.pause_music();
    const place = REASONS.indexOf(videoType);
    const index = place < 0 ? undefined : place;
    console.log('趣头条视频index', index);
    const app = qttGame();
    if (!app?.showVideo) {
      fail();
      return;
    }
    const heard = (result: unknown) => {
      console.log('趣头条视播放情况1', result);
      fw.cls.audio.resume_music();
      if (Number(result) === 1) end();
      else if (Number(result) === 2) {
        console.log('趣头条视频广告未看完');
        end('未完整观看视频广告', VideoADFailCode.NOT_COMPLITE);
      } else if (Number(result) === 0 && this.turn.isRunning(end) && app.showHDAD) {
        console.log('趣头条视频广告填充率不足，视频没有准备好，咱们来抽抽奖吧');
        this.draw(index, won => (won ? end() : fail()));
      } else fail();
    };
    try {
      app.showVideo(heard, { index });
    } catch (error) {
      console.error('[H5_QTTAdCtrler]', error);
      fail();
    }
  }

  private draw(index: number | undefined, done: (won: boolean) => void): void {
    qttGame()?.showHDAD?.({
      index,
      gametype: 1 + randomInt(3),
      rewardtype: 1,
      data: { title: '游戏奖励' },
      callback: result => {
        console.log('趣头条抽奖结果', result);
        const won = Number(result) === 1;
        if (won) console.log('抽中了');
        done(won);
      },
    });
  }

  // ---- the host has one place for everything that is no video

  createBannerAd(): object {
    return { show: () => qttGame()?.showBanner?.({}), hide: () => qttGame()?.hideBanner?.() };
  }

  showBannerAd_withNode(): void {
    if (this.canShowBanner) qttGame()?.showBanner?.({});
  }

  hideBannerAd(): void {
    qttGame()?.hideBanner?.();
  }

  showFeedAd(): void {
    this.showBannerAd_withNode();
  }

  hideFeedAd(): void {
    this.hideBannerAd();
  }

  setBannerId(): void {}
  destoryBannerAd(): void {}

  get canShowVideoAD(): boolean {
    return Number(kwibo_vut_Common.isAuditing) === 0;
  }

  get canShowBanner(): boolean {
    return this.canShowVideoAD;
  }
}
