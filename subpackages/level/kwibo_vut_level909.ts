/** Who has the sweets in her pockets? Turn them all out at once: hold the phone upside down, then tap her. */
import { moveBy, node, nodes, pic, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { on, swap } from './kit/motions.ts';

/** Way of the sweets, towards what is the floor by then. */
const FALL = vec(0, 230);

export class kwibo_vut_level909 extends TouchSetup {
  override rightOn = 'thing' as const;
  override crossOn = 'thing' as const;
  override rightAt = vec(40, -175);
  /** The faces, from left to right, and how they look when nothing was found and when something was. */
  grilSpriteArray = nodes(3);
  grilSpriteFrameArray = [pic('noto:slightly-smiling-face'), pic('noto:flushed-face')];
  /** Her pockets, turned out, what falls out of them, and what she has said until then. */
  pocketsNode = node();
  candiesNode = node();
  bubble2 = node();

  override onLoad(): void {
    const pose = this.watchPose('HANDSTAND', 0.5, () => this.usePose(() => this.reloading()));
    this.shortcut(() => {
      pose.held = true;
    });
  }

  private reloading(): void {
    const [ordinary, special] = this.grilSpriteFrameArray;
    this.finished = true;
    this.grilSpriteArray.forEach((face, i) => {
      face.pic = i + 1 === this.right ? special : ordinary;
    });
    const { candiesNode, pocketsNode, bubble2 } = this;
    this.node.run(swap(bubble2, [pocketsNode, candiesNode]), on(candiesNode, moveBy(0.4, FALL)));
  }
}
