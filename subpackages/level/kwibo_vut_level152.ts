/** A large note and a small one, and a back that bends only once. But there are two hands: take both at once. */
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { HeldTogether } from './kit/held.ts';

export class kwibo_vut_level152 extends HeldTogether {
  /** Apps that share by themselves say by themselves that it is done. */
  protected override thank(byApp: boolean): void {
    if (!byApp && !fw.isWX) super.thank(byApp);
  }
}
