/** A race, and everybody shoots past a turtle that does not move. Who wins is well known: put the frame on it and press. */
import { call, forever, label, moveTo, type Node, node, place, vec, view, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { playArea } from './kit/ways.ts';

export class kwibo_vut_level325 extends TouchSetup {
  override hold = 1.5;
  override rightAt = vec(50, -10);
  btnLabel = label();
  /** The frame of the camera. */
  sunNode = node();
  /** The turtle. */
  mountainNode = node();
  /** A rabbit and a duck. */
  starNode = node();
  duckNode = node();
  /** All stand still since the last picture. */
  private paused = false;

  override onLoad(): void {
    super.onLoad();
    const { sunNode: frame, mountainNode: turtle } = this;
    this.setUpTouch(frame, 2, {
      way: playArea(),
      moved: () => {
        this.finished = frame.sizeBox().contains(turtle.position);
      },
    });
    for (const runner of [this.starNode, this.duckNode]) runner.x = this.edge(runner);
    this.race();
  }

  private edge(runner: Node): number {
    return view.width / 2 + runner.width;
  }

  /** Both run on from where they are, lap after lap. */
  private race(): void {
    for (const [runner, seconds] of [
      [this.starNode, 1],
      [this.duckNode, 2],
    ] as const) {
      const { y } = runner;
      const edge = this.edge(runner);
      const start = place(vec(edge, y));
      const run = moveTo(seconds, vec(-edge, y));
      const boast = call(() => runner === this.starNode && this.node.run(this.say(runner, '借过！', 0.4)));
      runner.run(
        moveTo((seconds * (runner.x + edge)) / (2 * edge), vec(-edge, y)),
        forever(start, boast, run, start, run, start, run),
      );
    }
  }

  /** The shutter. */
  stopAnim(): void {
    if (this.solved) return;
    this.paused = !this.paused;
    this.btnLabel.text = this.paused ? '重试' : '拍照';
    if (this.paused) {
      this.starNode.stopAll();
      this.duckNode.stopAll();
      this.onBtn({ target: this.sunNode }, 2);
    } else {
      this.goHome(this.sunNode);
      this.finished = false;
      this.race();
    }
  }

  /** The frame comes to the turtle, not the other way round. */
  override pulledAt(thing: Node): void {
    if (thing === this.mountainNode && !this.solved) this.node.run(this.say(thing, '别拽！你过来拍我！'));
    else super.pulledAt(thing);
  }

  protected override succeed(): void {
    const { sunNode: frame, mountainNode: turtle } = this;
    frame.run(
      moveTo(0.3, turtle.position),
      wait(0.2),
      call(() => this.showRightOn(turtle)),
    );
  }
}
