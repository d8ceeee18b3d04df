/** Two ducks race a snail to the finish. When a duck is first, everybody goes back to the start. */
import { forever, label, type Node, node, rotateTo, type Vec, vec } from '../../../engine/index.ts';
import { TouchSetup } from '../frame/TouchSetup.ts';

export class Race extends TouchSetup {
  override hold = 0.8;
  override rightAt = vec(25, -170);
  snail = node();
  duck1 = node();
  duck2 = node();
  /** Its middle is the finishing line. */
  destination = node();
  goBtnLabel = label();
  /** Units in a sixtieth of a second. */
  snailSpeed = 10;
  duck1Speed = 10;
  duck2Speed = 10;
  protected isStart = false;
  private readonly starts = new Map<Node, Vec>();

  override onLoad(): void {
    super.onLoad();
    for (const racer of [this.snail, ...this.ducks]) this.starts.set(racer, racer.position);
  }

  override update(dt: number): void {
    super.update(dt);
    if (!this.isStart || this.solved) return;
    const { snail, duck1, duck2, destination } = this;
    const speeds: [Node, number][] = [
      [snail, this.snailSpeed],
      [duck1, this.duck1Speed],
      [duck2, this.duck2Speed],
    ];
    for (const [racer, speed] of speeds) if (this.runs(racer)) racer.x += speed * 60 * dt;
    if (snail.x >= destination.x) this.arrive();
    else if (this.ducks.some(duck => duck.x >= destination.x)) {
      this.stop();
      this.onBtn({}, this.right);
    }
  }

  goBtn(): void {
    this.play(this.btnAudio);
    if (this.isStart || this.solved) return;
    this.init();
    // A finger that was there before has no hold of the snail.
    this.dropAll();
    this.isStart = true;
    this.goBtnLabel.text = '比赛中';
    for (const duck of this.ducks) this.waddle(duck);
  }

  protected get ducks(): Node[] {
    return [this.duck1, this.duck2];
  }

  protected waddle(duck: Node): void {
    duck.run(forever(rotateTo(0.2, 15), rotateTo(0.4, -15), rotateTo(0.2, 0)));
  }

  /** Whether a racer is running, or stands still for a while. */
  protected runs(_racer: Node): boolean {
    return true;
  }

  /** The snail has won. */
  protected arrive(): void {
    this.stop();
    this.win();
  }

  /** Everybody stands at the start. */
  protected init(): void {
    for (const [racer, at] of this.starts) {
      racer.position = at;
      racer.angle = 0;
    }
    this.goBtnLabel.text = '开始';
  }

  /** A new race may have begun before the cross was gone, and may be won. */
  protected override tryAgain(): void {
    if (!this.isStart && !this.solved) this.init();
  }

  private stop(): void {
    this.isStart = false;
    this.dropAll();
    for (const duck of this.ducks) duck.stopAll();
  }
}
