/** The phone's own sensors and clipboard, and what the host adds: customer service, pictures, ways to other apps. */

import { host } from '../../util/host.ts';
import PhoneToolsCtrler from '../fake/wib_rek_FakePlatformToolsCtrler.ts';

export default class HostToolsCtrler extends PhoneToolsCtrler {
  override showKefu(): void {
    host()?.openCustomerServiceConversation?.({});
  }

  showImage(image: unknown): void {
    host()?.previewImage?.({ urls: [String(image)] });
  }

  jumpApp(appId: string): void {
    if (appId) host()?.navigateToMiniProgram?.({ appId });
  }

  override setClipboardData(text: string): void {
    const app = host();
    if (app?.setClipboardData) app.setClipboardData({ data: text });
    else super.setClipboardData(text);
  }
}
