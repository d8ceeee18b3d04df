/** Tells the iOS shell's statistics, once they have started, that the game was opened for the first time. */
import { loop } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import HostToolsCtrler from '../base/HostToolsCtrler.ts';

/** Seconds. */
const LATER = 5;

export default class IosPlatformToolsCtrler extends HostToolsCtrler {
  constructor() {
    super();
    Object.assign(globalThis, { YmInitted: (value: unknown) => this.begin(value) });
  }

  private begin(value: unknown): void {
    console.log('YmInitted', value);
    if (fw.lsd.hasEmitIosFirstTimeEvent.value) return;
    loop.after(LATER, () => {
      kwibo_vut_Common.iOSCustomTrackerWithName('first_click_new');
      kwibo_vut_Common.iOSCustomTrackerWithName('level_page_001');
      fw.lsd.hasEmitIosFirstTimeEvent.value = true;
    });
  }
}
