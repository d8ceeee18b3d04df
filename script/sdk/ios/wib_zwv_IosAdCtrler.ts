/** Ads of the iOS app: the game stands still while its shell shows them. */
import { loop, type Node, view } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import {
  type IADCtrler,
  VideoADFailCode,
  type VideoResult,
} from '../../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_IControllers.ts';
import { askNative, callNative } from '../../util/host.ts';
import { NOT_LOADED, VideoTurn } from '../base/VideoTurn.ts';

const call = (selector: string) => callNative('AppController', selector);

export default class IosAdCtrler implements IADCtrler {
  /** While the shell still shows something, the music waits for its end. */
  private readonly turn = new VideoTurn(0, () => {
    this.owesMusic = loop.paused;
    if (!loop.paused) fw.cls.audio.resume_music();
  });
  private owesMusic = false;
  /** The shell's points for one unit of the game. */
  private readonly scale = askNative('getViewHeight') / view.height;

  constructor() {
    // Shells expect both questions.
    askNative('getViewWidth');
    Object.assign(globalThis, { iOSSendMsg: (message: string) => this.hear(message) });
    view.events.on('show', () => {
      console.log('回到游戏');
      if (this.owesMusic) this.goOn();
      else loop.paused = false;
    });
  }

  private hear(message: string): void {
    console.log(message);
    switch (message) {
      case 'playAds':
        fw.cls.audio.pause_music();
        loop.paused = true;
        break;
      case 'playAdsEnd':
        this.goOn();
        break;
      case 'unityAds1':
        this.turn.end();
        break;
      case 'unityAds0':
        this.turn.end('未完整观看广告', VideoADFailCode.NOT_COMPLITE);
        break;
    }
  }

  private goOn(): void {
    loop.paused = false;
    this.owesMusic = false;
    fw.cls.audio.resume_music();
  }

  showVideoAD(done: VideoResult): void {
    if (this.turn.refuses(done)) return;
    const end = this.turn.begin((...answer) => {
      // Nothing was heard of the video, nor will be of its end.
      if (answer[0] && answer[1] !== VideoADFailCode.NOT_COMPLITE) this.goOn();
      done(...answer);
    });
    if (!call('showVideoAd')) end(NOT_LOADED, VideoADFailCode.AD_ERROR);
  }

  showInsertAd(): void {
    call('showInsertAd');
  }

  /** The shell places the banner by itself. */
  showBannerAd_withNode(_type: string, node: Node): void {
    console.log('[IosAdCtrler][showBannerAd]', (view.height - node.worldBox().top) * this.scale);
    call('showBannerAd');
  }

  hideBannerAd(): void {
    call('hiddenAD');
  }

  createBannerAd(): null {
    return null;
  }

  setBannerId(): void {}
}
