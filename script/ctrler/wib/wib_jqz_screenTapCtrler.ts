/** Records the screen while a level is played, where the host can, so that the player can share how it was solved. */
import { pick } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { host } from '../../util/host.ts';

/** Seconds that the host records at most. */
const LONGEST = 300;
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
  /** The finished recording. */
  private videoPath?: string;

  constructor() {
    this.recorder?.onStop(({ videoPath }) => {
      this.videoPath = videoPath;
    });
  }

  start(): void {
    this.videoPath = undefined;
    this.recorder?.start({ duration: LONGEST });
  }

  stop(): void {
    this.recorder?.stop({});
  }

  /** A recording is ready to be shared for a reward. */
  checkReaward(): boolean {
    return !!this.videoPath;
  }

  /** Answers with 1 when the share went out. */
  share(done: (shared: 0 | 1) => void): void {
    const share = host()?.shareAppMessage;
    if (!share || !this.videoPath) {
      done(0);
      return;
    }
    share({
      channel: 'video',
      title: TITLE,
      desc: pick(DESCRIPTIONS),
      extra: { videoPath: this.videoPath },
      success: () => done(1),
      fail: () => done(0),
    });
  }
}
