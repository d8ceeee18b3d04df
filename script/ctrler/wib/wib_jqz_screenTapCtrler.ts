/** Records the screen while a level is played, where the host can, so that the player can share how it was solved. */
import { loop, pick } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { host } from '../../util/host.ts';

/** Seconds that the host records at most. */
const LONGEST = 300;
/** Seconds that it has to write the file. */
const WRITING = 5;
/** Seconds until its page for a share covers the buttons. */
const COMING = 2;
const TITLE = '给你的智商充个值';
export const DESCRIPTIONS = [
  '今年假期，你的智商欠费了吗？',
  '测试一下你的智商有多高。',
  '只有智商120才能过关哦！',
  '假期出去玩，带上这款脑力游戏就够了！',
  '点击这里，进行脑力测试！',
];

export class screenTapCtrler {
  private readonly recorder = fw.hasScreenRecording ? host()?.getGameRecorderManager?.() : undefined;
  /** The host takes its time to write the file of a recording that has ended. */
  private state: 'idle' | 'records' | 'writes' = 'idle';
  /** The next recording begins when the one before is written. */
  private isNext = false;
  /** The level is over, and its recording is the one to share. */
  private isOver = false;
  private videoPath?: string;
  private patience = 0;
  /** A file that nobody waits for any more may still come. */
  private isLate = false;
  /** Who wants to share, and since when. */
  private asked?: (shared: 0 | 1) => void;
  private askedAt = 0;
  private awaitsFile = false;

  constructor() {
    this.ask(recorder => {
      recorder.onStop(({ videoPath }) => {
        // While the host wrote that of the level before, it took no other recording.
        this.isNext ||= this.isLate && !this.isOver;
        this.isLate = false;
        this.ended(videoPath);
      });
      recorder.onError?.(this.failed);
    });
  }

  /** A recorder that refuses keeps no level from ending. */
  private ask(what: (recorder: NonNullable<typeof this.recorder>) => void): void {
    try {
      if (this.recorder) what(this.recorder);
    } catch (error) {
      this.failed(error);
    }
  }

  private readonly failed = (error: unknown): void => {
    console.error('[screenTap]', error);
    this.ended();
  };

  /** Without a file there is nothing to share. */
  private ended(videoPath?: string): void {
    loop.cancel(this.patience);
    this.state = 'idle';
    // Of an attempt that was begun anew nobody wants to see the film.
    if (this.isNext) this.begin();
    else this.videoPath = videoPath;
    if (this.asked && this.awaitsFile) this.send(this.asked);
  }

  /** Another recording begins; one that still runs ends first. */
  start(): void {
    if (!this.recorder) return;
    this.videoPath = undefined;
    this.isOver = false;
    this.isNext = true;
    if (this.state === 'records') this.stopRecord();
    else if (this.state === 'idle') this.begin();
  }

  private begin(): void {
    this.isNext = false;
    this.state = 'records';
    this.ask(recorder => recorder.start({ duration: LONGEST }));
  }

  stop(): void {
    // Of a level that was solved so soon there is no film.
    this.isOver = !this.isNext;
    this.isNext = false;
    if (this.state === 'records') this.stopRecord();
  }

  private stopRecord(): void {
    this.state = 'writes';
    this.patience = loop.after(WRITING, () => {
      this.isLate = true;
      this.ended();
    });
    this.ask(recorder => recorder.stop({}));
  }

  /** A recording can be shared for a reward. Its file may still be on its way. */
  checkReaward(): boolean {
    return this.isOver && (this.state === 'writes' || !!this.videoPath);
  }

  /** Answers with 1 when the share went out. A second tap before the host's page has come up asks for nothing. */
  share(done: (shared: 0 | 1) => void): void {
    if (this.asked && loop.time - this.askedAt < COMING) return;
    this.asked = done;
    this.askedAt = loop.time;
    this.send(done);
  }

  private send(done: (shared: 0 | 1) => void): void {
    const answer = (shared: 0 | 1) => {
      if (this.asked !== done) return;
      this.asked = undefined;
      done(shared);
    };
    const share = host()?.shareAppMessage;
    this.awaitsFile = false;
    if (!share || !this.checkReaward()) {
      fw.ui.showToast('分享失败，请稍后再试');
      answer(0);
    } else if (!this.videoPath) this.awaitsFile = true;
    else
      share({
        channel: 'video',
        title: TITLE,
        desc: pick(DESCRIPTIONS),
        extra: { videoPath: this.videoPath },
        success: () => answer(1),
        fail: () => answer(0),
      });
  }
}
