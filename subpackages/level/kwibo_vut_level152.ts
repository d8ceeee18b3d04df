/** A large note and a small one, and a back that bends only once. But there are two hands: take both at once. */
import type { Node } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { HeldTogether } from './kit/held.ts';

/** Who picks up one note within so many seconds after the other wanted both. */
const SOON = 1.5;

export class kwibo_vut_level152 extends HeldTogether {
  private taken?: { note?: Node; at: number };

  /** One after the other is twice. */
  protected override refused(note?: Node): void {
    const { taken, time } = this;
    this.taken = { note, at: time };
    if (note && taken && taken.note !== note && time - taken.at < SOON) this.node.run(this.say(note, '这就弯两次了！'));
    else super.refused(note);
  }

  /** Apps that share by themselves say by themselves that it is done. */
  protected override thank(byApp: boolean): void {
    if (!byApp && !fw.isWX) super.thank(byApp);
  }
}
