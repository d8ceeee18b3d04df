/** Ten spades, and a counter that dozes off over one tap. Tap ten times and believe your finger: the counter says 9. */
import { call, node, nodes, type Run, wait } from '../../engine/index.ts';
import { TapCounter } from './kit/counter.ts';
import { hops, pulses, reveal } from './kit/motions.ts';

/** From this tap on its eyes are half shut. */
const TIRED = 5;
/** The tap that the counter sleeps through. */
const MISSED = 9;
/** What it says when it is poked: asleep, each time something else, and awake. */
const STARTLED = ['老板好！\n我在加班！', '到！\n选C！', '别戳……\n今天周日！'];
const AWAKE = '痒！\n别戳我眼睛！';

export class kwibo_vut_level32 extends TapCounter {
  override number = '9';
  eyeNode = nodes(2);
  lidNode = nodes(2);
  zzzNode = node();
  /** Ten sheep in the places of the spades. */
  flockNode = node();
  capNode = node();
  private asleep = false;
  private pokes = 0;
  private startled?: Run;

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

  /** Poked in its sleep it starts up, talks nonsense, and drops off again. */
  onPoke(): void {
    if (!this.open) return;
    this.play(this.btnAudio);
    const { asleep, capNode: cap } = this;
    this.node.run(this.say(cap, asleep ? STARTLED[this.pokes++ % STARTLED.length] : AWAKE, 1.4));
    cap.run(hops(1, asleep ? 110 : 30, 0.15));
    if (!asleep) return;
    for (const eye of this.eyeNode) {
      eye.stopAll();
      eye.scale = 1;
      eye.run(pulses(1, 0.3, 1.5));
    }
    this.shut(false);
    this.startled?.stop();
    this.startled = this.node.run(
      wait(1.4),
      call(() => this.shut(this.asleep)),
    );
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
    this.asleep = asleep;
    for (const eye of this.eyeNode) eye.scaleY = tired ? 0.5 : 1;
    this.shut(asleep);
  }

  private shut(asleep: boolean): void {
    for (const eye of this.eyeNode) eye.active = !asleep;
    for (const shut of [...this.lidNode, this.zzzNode]) shut.active = asleep;
  }
}
