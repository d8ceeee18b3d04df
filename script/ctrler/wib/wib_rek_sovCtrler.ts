/** Turns the wish for a reward into a video or a share, and answers with nothing when it is earned, else with a text. */
import { loop } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import type { VideoResult } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_IControllers.ts';
import SOVHandler from './sov/wib_rek_SOVHandler.ts';

export class SOVCtrler {
  /** A host with ways of its own brings its own handler. */
  private readonly _sovHandler = new SOVHandler();

  videoOrShare(videoType: string, done: VideoResult): void {
    fw.ui.showToast('看完视频即可获得奖励');
    loop.after(1, () => this._sovHandler.vad2Share(done, videoType));
  }

  share(done: (error?: string) => void, shareType?: string): void {
    this._sovHandler.cbShare(done, shareType);
  }

  get isIpShield(): boolean | undefined {
    return this._sovHandler.isIpShield;
  }
}
