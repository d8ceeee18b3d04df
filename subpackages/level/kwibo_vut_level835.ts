/** The little monster wants to go home to its star. Put it on the palm, and pull the palm down to the left like a sling. */
import {
  call,
  fadeIn,
  fadeOut,
  moveBy,
  moveTo,
  node,
  pic,
  rotateBy,
  scaleTo,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { act, drop, StateMachine } from './frame/StateMachine.ts';
import { onLift } from './kit/gestures.ts';
import { conceal, on, swap } from './kit/motions.ts';
import { bounded } from './kit/ways.ts';

export class kwibo_vut_level835 extends StateMachine {
  override way = bounded;
  jumpAudio = 'kwibo_vut_whoosh';
  /** The monster on the ground and in the tree. */
  monsterNode = node();
  monsterNode2 = node();
  treeNode1 = node();
  /** The tree upright and bent. */
  treeSprite = [pic('palm'), pic('palm-bent')];
  /** Hangs from the tree once there is somebody to launch. */
  ropeNode = node();
  starNode = node();

  protected override steps() {
    const { monsterNode: monster, monsterNode2: guest, treeNode1: tree, ropeNode: rope, starNode: star } = this;
    const [upright, bent] = this.treeSprite;
    const look = (picture: string) =>
      call(() => {
        tree.children[0].pic = picture;
      });
    return [
      drop(monster, tree, swap(monster, [guest, rope])),
      act(
        conceal(rope),
        look(bent),
        on(guest, moveBy(0.1, vec(-148, -172))),
        wait(0.1),
        this.sound(this.jumpAudio),
        look(upright),
        call(() => {
          guest.run(moveBy(0.1, vec(-10, -50)));
          guest.run(together(moveTo(0.6, star.position), scaleTo(0.6, 0), rotateBy(0.6, 720)));
          star.opacity = 0;
          star.active = true;
          star.run(wait(1), fadeIn(0.1), wait(0.5), fadeOut(0.1));
        }),
        wait(1.7),
      ),
    ];
  }

  override onLoad(): void {
    super.onLoad();
    for (const grip of [this.treeNode1, this.ropeNode, this.monsterNode2]) {
      grip.on('touch-move', ({ location, startLocation }) => {
        const { x, y } = location.minus(startLocation);
        if (x < 0 && y < x) this.take(1);
      });
      onLift(grip, () => this.react({ target: this.state ? this.ropeNode : this.treeNode1 }));
    }
  }
}
