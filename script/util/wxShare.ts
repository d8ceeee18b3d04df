/**
 * Idle: no button leads here in this edition. Shares to a group of WeChat in a way that tells the backend which group
 * it was.
 */
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { host } from './host.ts';

export const wxShare = {
  /** At most one of the two callbacks runs. */
  shareWithShareTicket(
    title: string,
    imageUrl: string,
    query: string,
    onSuccess: () => void,
    onFail: () => void = () => {},
  ): void {
    const app = host();
    if (!app?.shareAppMessage) {
      onFail();
      return;
    }
    app.updateShareMenu?.({ withShareTicket: true });
    fw.sdk.share({ title, imageUrl, query }, shared => (shared ? onSuccess() : onFail()));
  },
};
