/**
 * A goal full of footballs. On top sits a panda, but it is number 12, the substitute, and two balls have such a face drawn
 * with a felt pen. Another ball has its eyes shut: the goalkeeper lies curled up among them, and giggles at every wrong one.
 */
import { Node, node } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { onLift } from './kit/gestures.ts';
import { hops } from './kit/motions.ts';

export class kwibo_vut_level265 extends ClickEvent {
  /** The picture, with the balls in it. */
  image = node();
  /** Lies over the panda. */
  touchNode = node();
  /** The ring round the panda. */
  redString = node();
  balls = node();
  /** Carries the crosses to where the picture was touched last. */
  private readonly Xnode = new Node('Xnode');

  override onLoad(): void {
    super.onLoad();
    const { image, touchNode, Xnode } = this;
    image.add(Xnode);
    image.on('touch-start', ({ location }) => {
      if (!this.open) return;
      Xnode.position = image.pointFromWorld(location);
      this.refuse({ target: Xnode });
      this.hopNear();
    });
    // To pull him out of there is as good as a tap.
    onLift(touchNode, () => {
      if (!this.open) return;
      this.redString.active = true;
      this.solve();
    });
  }

  /** The ball under the finger hops and rolls back into its place; some have something to say. */
  private hopNear(): void {
    const at = this.Xnode.position;
    const ball = this.balls.children.findLast(b => b.position.distance(at) < b.width / 2);
    if (!ball) return;
    ball.run(hops(1, 30, 0.12));
    this.react({ target: ball });
  }
}
