/** Turns the wish for a reward into a video or a share, and answers with nothing when it is earned, else with a text. */
import { loop } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import {
  type ShareRecord,
  TOO_SOON,
  VideoADFailCode,
  type VideoResult,
} from '../../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_IControllers.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import SOVHandler from './sov/wib_rek_SOVHandler.ts';

/** Seconds for which a call bars the next one: by then what was asked for covers the buttons. */
const REST = 1.2;

/** Lets one call through, then none until it has rested. */
class Guard<Args extends unknown[]> {
  private last = Number.NEGATIVE_INFINITY;

  constructor(
    private readonly accepted: (...args: Args) => void,
    private readonly refused: (...args: Args) => void = () => {},
  ) {}

  do(...args: Args): void {
    const rests = loop.time - this.last < REST;
    if (!rests) this.last = loop.time;
    (rests ? this.refused : this.accepted)(...args);
  }
}

export class SOVCtrler {
  /** A host with ways of its own brings its own handler. */
  private readonly _sovHandler = new SOVHandler();
  private readonly vRest = new Guard(
    (type: string, done: VideoResult) => this._video(type, done),
    (_type: string, done: VideoResult) => void loop.after(0.2, () => done(TOO_SOON, VideoADFailCode.NOT_READY)),
  );
  private readonly sgRest = new Guard((...args: Parameters<SOVHandler['groupShare']>) =>
    this._sovHandler.groupShare(...args),
  );
  /** When the share began that still waits for its answer. */
  private sharedAt = Number.NEGATIVE_INFINITY;

  videoOrShare(videoType: string, done: VideoResult): void {
    this.video(videoType, done);
  }

  video(videoType: string, done: VideoResult): void {
    this.vRest.do(videoType, done);
  }

  private _video(videoType: string, done: VideoResult): void {
    fw.ui.showToast('看完视频即可获得奖励');
    // Until the host is asked for the film nobody can leave what wants it.
    const { node: cover } = kwibo_vut_Common.sceneMgr;
    cover.passesTouches = false;
    loop.after(1, () => {
      cover.passesTouches = true;
      this._sovHandler.vad2Share(done, videoType);
    });
  }

  /** A second tap before the host's page covers the button asks for nothing: the page would come twice, and pay twice. */
  share(done: (error?: string) => void, shareType?: string): void {
    if (loop.time - this.sharedAt < REST) return;
    this.sharedAt = loop.time;
    this._sovHandler.cbShare(error => {
      this.sharedAt = Number.NEGATIVE_INFINITY;
      done(error);
    }, shareType);
  }

  // ---- for panels to come: no button shares in these ways yet

  share_group(done: (error?: string) => void, shareType?: string): void {
    this.sgRest.do(done, shareType);
  }

  share_common(): void {
    this._sovHandler.commonShare();
  }

  share_custom(card: ShareRecord, done?: (shared: boolean) => void): void {
    this._sovHandler.customShare(card, done);
  }

  get isIpShield(): boolean | undefined {
    return this._sovHandler.isIpShield;
  }
}
