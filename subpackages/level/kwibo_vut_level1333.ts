/** He sleeps through mother, three clocks and the firecrackers. Pull the curtain open in one go: the north wind wakes him. */
import { call, forever, moveTo, node, scaleTo, vec, wait } from '../../engine/index.ts';
import { FestivalDialogue } from './frame/Dialogue.ts';
import { onLift } from './kit/gestures.ts';
import { conceal, hops, on, reveal, swap, sways } from './kit/motions.ts';
import { pannable } from './kit/pan.ts';

/** A finger that goes less than this has only tapped the curtain, in units. */
const TAP = 10;

export class kwibo_vut_level1333 extends FestivalDialogue {
  snore = 'kwibo_vut_whoosh';
  kwibb_vut_curtain = 'kwibo_vut_whoosh';
  feng = 'kwibo_vut_whoosh';
  nanhaiku = 'kwibo_vut_pop';
  /** The curtain. */
  m2 = node();
  /** He, asleep with his snores, and awake. */
  m4 = node();
  m5 = node();
  /** The open window; the wind is its last part. */
  m8 = node();
  /** What mother says, and what he says. */
  dialogueNode1 = node();
  dialogueNode2 = node();
  rod = node();

  override onLoad(): void {
    super.onLoad();
    const { m2: curtain, m4, m8: window, rod } = this;
    const { x, width } = curtain;
    pannable(curtain, curtain, { left: x - width, oneWay: true, while: () => this.open });
    // Only a pull in one go lets enough wind in.
    onLift(curtain, ({ startLocation, location }) => {
      const way = startLocation.x - location.x;
      if (way >= width / 2) this.letWindIn();
      else if (way > TAP) this.react({ target: window });
      else this.react({ target: way < -TAP ? rod : curtain });
    });
    m4.children[0].run(forever(this.sound(this.snore), scaleTo(0.8, 2.5), scaleTo(0.8, 1)));
  }

  private letWindIn(): void {
    const { m2: curtain, m4: asleep, m5: awake, m8: window } = this;
    const wind = window.children[3];
    const gusts = forever(scaleTo(0.2, 1.1), wait(0.1), scaleTo(0.2, 1));
    this.solve(
      this.sound(this.kwibb_vut_curtain),
      on(curtain, moveTo(0.1, vec(-56, 4))),
      wait(0.5),
      this.sound(this.feng),
      conceal(asleep.children[0]),
      reveal(wind),
      call(() => {
        window.run(gusts);
        wind.run(hops(3, 10, 0.05));
      }),
      wait(0.6),
      swap(asleep, awake),
      wait(0.3),
      swap(this.dialogueNode1, this.dialogueNode2),
      this.sound(this.nanhaiku),
      on(awake, sways(4, 10, 0.1)),
      wait(0.1),
    );
  }
}
