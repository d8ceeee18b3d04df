/**
 * Lamps that light up one after another, over and over. One button starts and stops them; the pauses, in seconds before
 * each lamp lights, can leave one lamp lit for only a moment.
 */
import { call, type Label, label, type Node, nodes, pic, type Run, wait } from '../../../engine/index.ts';
import { ClickEvent } from '../frame/ClickEvent.ts';

export class Lights {
  private lit = -1;
  private running?: Run;

  constructor(
    private readonly lamps: Node[],
    private readonly pauses: number[],
    /** What the button says. */
    private readonly label: Label,
    private readonly onState: string,
    private readonly offState: string,
  ) {}

  get isRunning(): boolean {
    return !!this.running;
  }

  /** Starts the light, or stops it and gives the lamp that it stands on; nothing when none has lit yet. */
  press(): Node | undefined {
    if (!this.running) {
      this.label.text = '停止';
      this.step();
      return undefined;
    }
    this.label.text = '开始';
    this.running.stop();
    this.running = undefined;
    return this.lamps[this.lit];
  }

  private step(): void {
    const next = (this.lit + 1) % this.lamps.length;
    this.running = this.lamps[next].run(
      wait(this.pauses[next]),
      call(() => {
        this.light(next);
        this.step();
      }),
    );
  }

  light(index: number): void {
    const before = this.lamps[this.lit];
    if (before) before.pic = this.offState;
    this.lamps[index].pic = this.onState;
    this.lit = index;
  }
}

/** Stop the light where it belongs: one button starts and stops it. */
export class StoppedLight extends ClickEvent {
  override crossOn: ClickEvent['crossOn'] = 'screen';
  /** The lamps, the seconds before each of them lights, and which one is right; they count from 1. */
  bulbGroup = nodes();
  pauses: number[] = [];
  wanted = 1;
  /** How a lamp looks that is lit, and one that is not. */
  pics = [pic('bulb-lit'), pic('bulb-dark')];
  btnLabel = label();
  private lights!: Lights;

  override onLoad(): void {
    super.onLoad();
    const [lit, dark] = this.pics;
    this.lights = new Lights(this.bulbGroup, this.pauses, this.btnLabel, lit, dark);
  }

  onGreenLongBtn(): void {
    if (!this.open) return;
    const target = this.lights.press();
    if (this.lights.isRunning) this.click();
    else if (target === this.bulbGroup[this.wanted - 1]) this.solve();
    else if (target) this.refuse({ target });
  }
}
