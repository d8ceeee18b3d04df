/** Ads of 4399: the page that carries the game has videos, and tells by numbers how far one has come. */
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import {
  type IADCtrler,
  VideoADFailCode,
  type VideoResult,
} from '../../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_IControllers.ts';
import { NOT_LOADED, VideoTurn } from '../base/VideoTurn.ts';

interface H5Api {
  playAd?(heard: (state: { code: number; message?: string }) => void): void;
}

const BEGINS = 10000;
const ENDED = 10001;
const CLOSED = 10002;
/** Milliseconds from one video to the next. */
const GAP = 1000;

export default class H5_4399AdCtrler implements IADCtrler {
  private readonly turn = new VideoTurn(GAP);

  showVideoAD(done: VideoResult): void {
    const { h5api } = globalThis as { h5api?: H5Api };
    if (!h5api?.playAd) {
      done('不支持视频广告，请更新版本', VideoADFailCode.NOT_SUPPORT);
      return;
    }
    if (this.turn.refuses(done)) return;
    const end = this.turn.begin(done);
    fw.cls.audio.pause_music();
    const heard = ({ code, message }: { code: number; message?: string }) => {
      console.log('[H5_4399AdCtrler][playAd]', code, message);
      if (code === BEGINS) return;
      if (code === ENDED) end();
      else if (code === CLOSED) end('未完整观看视频广告', VideoADFailCode.NOT_COMPLITE);
      else end(NOT_LOADED, VideoADFailCode.AD_ERROR);
    };
    try {
      h5api.playAd(heard);
    } catch (error) {
      console.error('[H5_4399AdCtrler]', error);
      end(NOT_LOADED, VideoADFailCode.AD_ERROR);
    }
  }

  createBannerAd(): null {
    return null;
  }
}
