/** Ten spades, and a counter that dozes off over one tap. Tap ten times and believe your finger: the counter says 9. */
import { call, node, nodes, wait } from '../../engine/index.ts';
import { TapCounter } from './kit/counter.ts';
import { reveal } from './kit/motions.ts';

/** From this tap on its eyes are half shut. */
const TIRED = 5;
/** The tap that the counter sleeps through. */
const MISSED = 9;

export class kwibo_vut_level32 extends TapCounter {
  override number = '9';
  eyeNode = nodes(2);
  lidNode = nodes(2);
  zzzNode = node();
  /** Ten sheep in the places of the spades. */
  flockNode = node();

  protected override shown(taps: number): number {
    this.doze(taps >= MISSED, taps >= TIRED);
    // It snores, and talks in its sleep: whoever listens no longer believes the counter.
    if (taps === MISSED) this.node.run(this.say(this.lidNode[1], '呼……', 2));
    if (taps === MISSED + 1) this.node.run(this.say(this.lidNode[1], '数到几了……', 2));
    return taps < MISSED ? taps : taps - 1;
  }

  override onClearBtn(): void {
    super.onClearBtn();
    this.doze(false);
  }

  protected override refuse(): void {
    this.doze(false);
    super.refuse();
  }

  /** It starts up from its sleep, has counted everything, and drops off again: what it counts is sheep. */
  protected override ending(): void {
    this.node.run(
      wait(0.5),
      call(() => {
        this.doze(false);
        this.countLabel.text = '10';
      }),
      this.say(this.eyeNode[1], '我没睡！', 0.8),
      wait(0.9),
      call(() => this.doze(true)),
      reveal(this.flockNode),
      this.say(this.lidNode[1], '10只羊……', 2),
    );
    super.ending();
  }

  private doze(asleep: boolean, tired = false): void {
    for (const eye of this.eyeNode) {
      eye.active = !asleep;
      eye.scaleY = tired ? 0.5 : 1;
    }
    for (const shut of [...this.lidNode, this.zzzNode]) shut.active = asleep;
  }
}
