/** Under its silver a bottle cap says "thank you", which everybody takes for nothing. Rub on: the thanks come in person. */
import { call, fadeIn, fadeOut, moveTo, node, nodes, scaleTo, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { conceal, on, reveal } from './kit/motions.ts';
import { scratchOff } from './kit/rub.ts';

/** How broadly a finger rubs, in units to either side. */
const FINGER = 64;
/** Rubbing that brings out the first line, and all of it. One long stroke counts for far more than many short ones. */
const THANKS = 2500;
const ENOUGH = 10_000;
/** Where the slip lies, under the cap and pulled out. */
const SLIP = { in: vec(-10, -50), out: vec(-10, -225) };

export class kwibo_vut_level314 extends TouchSetup {
  /** The silver, inside the node from which it is rubbed off. */
  mask = node();
  bottleCap = node();
  /** The bottle, and the slip that comes out when someone opens it. */
  itemArrayNode = nodes(2);
  thanksNode = node();
  /** The cap is coming off or going on. */
  private turning = false;

  override onLoad(): void {
    super.onLoad();
    const clear = scratchOff(this.mask, FINGER);
    let rubbed = 0;
    let stroke = 0;
    this.setUpTouch(this.bottleCap, this.right, {
      moved: ({ location, delta }) => {
        const thanked = rubbed > THANKS;
        stroke += delta.length;
        rubbed += stroke;
        clear(location.minus(delta), location);
        if (rubbed > ENOUGH) {
          this.mask.active = false;
          this.win();
        } else if (rubbed > THANKS && !thanked) this.react({ target: this.thanksNode });
      },
      lifted: tapped => {
        stroke = 0;
        if (tapped) this.scaleBtn(undefined, 0);
      },
    });
  }

  /** Takes the cap off, or puts it on again with code 1. */
  scaleBtn(_event: unknown, code: string | number): void {
    if (this.solved || this.turning) return;
    this.turning = true;
    this.play(this.btnAudio);
    const { bottleCap: cap } = this;
    const slip = this.itemArrayNode[1];
    const steps =
      +code === 1
        ? [on(slip, moveTo(0.2, SLIP.in), fadeOut(0.1)), conceal(slip), on(cap, scaleTo(0.2, 1))]
        : [on(cap, scaleTo(0.2, 0)), reveal(slip), on(slip, fadeIn(0.1), moveTo(0.2, SLIP.out))];
    this.node.run(
      ...steps,
      call(() => {
        this.turning = false;
      }),
    );
  }
}
