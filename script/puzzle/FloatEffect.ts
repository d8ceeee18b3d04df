/** Lets a picture bob up and down until it is stopped, so that one sees that it is loose. */
import { Component, ease, forever, moveBy, type Run, vec } from '../../engine/index.ts';

const HEIGHT = 8;
const SECONDS = 0.9;

export class FloatEffect extends Component {
  private floating?: Run;

  override start(): void {
    const bob = (height: number) => moveBy(SECONDS, vec(0, height), ease.sineInOut);
    this.floating = this.node.run(forever(bob(HEIGHT), bob(-HEIGHT)));
  }

  /** The picture lies still from now on, in the middle of what carries it. */
  stop(): void {
    this.floating?.stop();
    this.node.position = vec();
  }
}
