/** One of three magicians has a rabbit under her hat. Hold the phone upside down: the hats fall off, and there it sits. */
import { hide, moveBy, node, nodes, pic, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';

/** How far the hats fall, in units; up is down by then. */
const FALL = vec(0, 1000);

export class kwibo_vut_level316 extends TouchSetup {
  override rightOn = 'thing' as const;
  girl = nodes(3);
  room = node();
  /** The hats. */
  faceNodeArray = nodes(3);
  /** What the magicians have on their heads under them. */
  grilSpriteArray = nodes(3);
  grilSpriteFrameArray = [pic('noto:carrot'), pic('noto:rabbit')];

  override onLoad(): void {
    super.onLoad();
    const { girl, room } = this;
    // Under the hats is the right place to look, but a finger is too weak.
    this.onMovedByHand(
      [...girl, room],
      thing => this.node.run(this.say(thing === room ? girl[1] : thing, '手指摘不掉！')),
      () => !this.finished,
    );
    this.onPose('HANDSTAND', 0.5, () => this.dropHats());
  }

  protected override solveByItself(): void {
    this.dropHats();
  }

  private dropHats(): void {
    this.finished = true;
    for (const hat of this.faceNodeArray) hat.run(moveBy(0.5, FALL), hide());
    this.grilSpriteArray.forEach((thing, i) => {
      thing.pic = this.grilSpriteFrameArray[i === 1 ? 1 : 0];
      thing.active = true;
    });
  }
}
