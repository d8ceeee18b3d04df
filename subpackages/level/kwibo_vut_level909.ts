/** Who has the sweets in her pockets? Turn them all out at once: hold the phone upside down, then tap her. */
import { moveTo, type Node, node, nodes, pic, show, vec } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { swap } from './kit/motions.ts';

/** Where things lie that fall out while the phone stands on its head, and once it is upright again. */
const CEILING = 305;
const FLOOR = -235;

export class kwibo_vut_level909 extends TouchSetup {
  override rightOn = 'thing' as const;
  override crossOn = 'thing' as const;
  override rightAt = vec(40, -175);
  girl = nodes(3);
  room = node();
  /** The faces, from left to right, and how they look when nothing was found and when something was. */
  grilSpriteArray = nodes(3);
  grilSpriteFrameArray = [pic('noto:slightly-smiling-face'), pic('noto:flushed-face')];
  /** Her pockets, turned out, and what she has said until then. */
  pocketsNode = node();
  bubble2 = node();
  claim = nodes(3);
  /** What falls out of all the pockets. */
  candiesNode = node();
  chickenNode = node();
  catNode = node();
  private onFloor = false;

  override onLoad(): void {
    // To turn them upside down is right, but a finger is too weak.
    const { girl, room } = this;
    this.onMovedByHand(
      [...girl, room],
      thing => this.react({ target: thing === room ? girl[0] : thing }),
      () => !this.finished,
    );
    const pose = this.watchPose('HANDSTAND', 0.5, () => this.reloading());
    this.shortcut(() => {
      pose.held = true;
    });
    this.poll(0.3, () => {
      if (!this.finished || this.onFloor || pose.held) return;
      this.onFloor = true;
      this.fall(FLOOR);
    });
  }

  private reloading(): void {
    const [ordinary, special] = this.grilSpriteFrameArray;
    this.finished = true;
    this.grilSpriteArray.forEach((face, i) => {
      face.pic = i + 1 === this.right ? special : ordinary;
    });
    kwibo_vut_Common.addVibrate();
    this.node.run(swap(this.bubble2, this.pocketsNode));
    this.claim[0].text = '是午饭！';
    this.claim[2].text = '快抓她！';
    this.fall(CEILING);
  }

  /** Whichever way up the phone is now, what fell out ends on the floor. */
  protected override succeed(girl?: Node): void {
    this.pose!.stop();
    this.pose!.held = false;
    super.succeed(girl);
  }

  private fall(y: number): void {
    for (const thing of [this.candiesNode, this.chickenNode, this.catNode]) {
      thing.stopAll();
      thing.run(show(), moveTo(0.4, vec(thing.x, y)));
    }
  }
}
