/** The rewarded video that runs: music waits for its end, and whoever asked for it is answered once, come what may. */
import { device, loop, touches } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import {
  TOO_SOON,
  VideoADFailCode,
  type VideoResult,
} from '../../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_IControllers.ts';

/** Seconds that a video may take to come up. Later on, whoever can touch the game has none before them. */
const COMING = 30;
/** Seconds that a host has to tell the end of a video once the player is back. */
const NEWS = 2;
/** How often fingers are looked for, in seconds. */
const LOOK = 0.05;

export const NOT_LOADED = '内容正在加载中，请稍后再试！';
/** For a video that the host says nothing of. The player does something else by now: no page for a share may open. */
export const GIVEN_UP = VideoADFailCode.NOT_READY;

export class VideoTurn {
  private asker?: VideoResult;
  private pending?: VideoResult;
  private watch = 0;
  private began = Number.NEGATIVE_INFINITY;

  constructor(
    /** Milliseconds from the start of one video to that of the next. */
    private readonly gap = 0,
    private readonly resumeMusic = () => fw.cls.audio.resume_music(),
  ) {}

  private get age(): number {
    const age = device.now().getTime() - this.began;
    // A clock that was set back must not lock the videos.
    return age < 0 ? Number.POSITIVE_INFINITY : age;
  }

  /** Refuses who comes while one runs, or too soon after it began: no video may end without its own asker. */
  refuses(done: VideoResult): boolean {
    // It never came: nobody can ask through a video.
    if (this.age >= COMING * 1000) this.pending?.(NOT_LOADED, GIVEN_UP);
    if (!this.pending && this.age >= this.gap) return false;
    done(TOO_SOON, VideoADFailCode.NOT_READY);
    return true;
  }

  /** A video is asked for. What is given back ends this one only; a second end, or a late one, is not heard. */
  begin(done: VideoResult): VideoResult {
    this.began = device.now().getTime();
    const end: VideoResult = (...answer) => {
      if (this.pending !== end) return;
      this.resumeMusic();
      this.leave(...answer);
    };
    this.asker = done;
    this.pending = end;
    // A thumb that rests at the edge all the while touches nothing.
    let resting = touches.count;
    this.watch = loop.every(LOOK, () => {
      const isNew = touches.count > resting;
      resting = touches.count;
      if (!isNew || this.age < COMING * 1000) return;
      loop.cancel(this.watch);
      this.watch = loop.after(NEWS, () => end(NOT_LOADED, GIVEN_UP));
    });
    return end;
  }

  /** Answers who asked, though the host still shows something: the music goes on waiting. */
  leave(...answer: Parameters<VideoResult>): void {
    const { asker } = this;
    this.asker = this.pending = undefined;
    loop.cancel(this.watch);
    asker?.(...answer);
  }

  /** For hosts that tell the end of a video without saying which. */
  readonly end: VideoResult = (...answer) => this.pending?.(...answer);

  isRunning(end: VideoResult): boolean {
    return this.pending === end;
  }
}
