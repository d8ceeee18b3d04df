/** Shares a card through the host, or by what the phone has where the host shares nothing. Answers once. */
import { loop } from '../../../engine/index.ts';
import type {
  IShareCtrler,
  ShareRecord,
  ShareResult,
} from '../../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_IControllers.ts';
import { host } from '../../util/host.ts';
import PhoneShareCtrler from '../fake/wib_rek_FakeShareCtrler.ts';

/** Seconds that a host has to tell how it went, once the player is back. */
const NEWS = 1;

export default class HostShareCtrler extends PhoneShareCtrler implements IShareCtrler {
  private last?: ShareResult;

  override share(record: ShareRecord = {}, done: ShareResult = () => {}): void {
    const app = host();
    if (!app?.shareAppMessage) {
      super.share(record, done);
      return;
    }
    let isAnswered = false;
    const answer = (shared: boolean, isGuess = false) => {
      app.offShow?.(returned);
      // Where the host's page took long, only the last share tells that it failed.
      if (!isAnswered && (shared || answer === this.last)) done(shared, isGuess);
      isAnswered = true;
    };
    this.last = answer;
    // Newer hosts do not tell how a share ended; whoever comes back from it is taken to have shared, once, however often
    // they have tapped before the host's page came.
    const returned = () => {
      const isLast = answer === this.last;
      loop.after(NEWS, () => answer(isLast, true));
    };
    app.onShow?.(returned);
    const { title = '', imageUrl, query } = record;
    app.shareAppMessage({ title, imageUrl, query, success: () => answer(true), fail: () => answer(false) });
  }
}
