/** The rewarded video that runs: music waits for its end, and whoever asked for it is answered once, come what may. */
import { device, loop } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import {
  VideoADFailCode,
  type VideoResult,
} from '../../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_IControllers.ts';

/** Seconds after which a host that says nothing is given up. No video with all that follows it takes as long. */
const PATIENCE = 150;

const TOO_SOON = '视频广告还在准备中，请稍后尝试';
export const NOT_LOADED = '内容正在加载中，请稍后再试！';

export class VideoTurn {
  private pending?: VideoResult;
  private silence = 0;
  private began = Number.NEGATIVE_INFINITY;

  constructor(
    /** Milliseconds from the start of one video to that of the next. */
    private readonly gap = 0,
    private readonly resumeMusic = () => fw.cls.audio.resume_music(),
  ) {}

  /** Refuses who comes while one runs, or too soon after it began: no video may end without its own asker. */
  refuses(done: VideoResult): boolean {
    const since = device.now().getTime() - this.began;
    // A clock that was set back must not lock the videos.
    if (!this.pending && (since >= this.gap || since < 0)) return false;
    done(TOO_SOON, VideoADFailCode.NOT_READY);
    return true;
  }

  /** A video is asked for. What is given back ends this one only; a second end, or a late one, is not heard. */
  begin(done: VideoResult): VideoResult {
    this.began = device.now().getTime();
    const end: VideoResult = (...answer) => {
      if (this.pending !== end) return;
      this.pending = undefined;
      loop.cancel(this.silence);
      this.resumeMusic();
      done(...answer);
    };
    this.pending = end;
    this.silence = loop.after(PATIENCE, () => end(NOT_LOADED, VideoADFailCode.AD_ERROR));
    return end;
  }

  /** For hosts that tell the end of a video without saying which. */
  readonly end: VideoResult = (...answer) => this.pending?.(...answer);

  isRunning(end: VideoResult): boolean {
    return this.pending === end;
  }
}
