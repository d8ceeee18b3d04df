/** Shares by whatever the browser has, and always answers. */
import { device } from '../../../engine/index.ts';
import type {
  IShareCtrler,
  ShareRecord,
} from '../../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_IControllers.ts';

export default class FakeShareCtrler implements IShareCtrler {
  share(record?: ShareRecord, done: (shared: boolean) => void = () => {}): void {
    device.share({ title: record?.title ?? '', query: record?.query }, done);
  }
}
