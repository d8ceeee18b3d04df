/** Which of three equal stone heads is different? None, until one of them wears the sunglasses that lie about. */
import { call, fadeIn, fadeOut, forever, moveTo, node, nodes, vec, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { playArea } from './kit/ways.ts';

export class kwibo_vut_level342 extends TouchSetup {
  /** The glasses, dark as a shadow until somebody picks them up. */
  sunNode = node();
  /** The eyes of the heads, and the heads themselves. */
  mountainNode = nodes(3);
  headNode = nodes(3);
  /** What glints on the ground now and then. */
  glintNode = nodes(3);
  /** The eyes on which the glasses were put last. */
  private worn = 1;

  override onLoad(): void {
    super.onLoad();
    this.glintNode.forEach((glint, i) => {
      glint.opacity = 0;
      glint.run(wait(i), forever(wait(2.2), fadeIn(0.2), fadeOut(0.4)));
    });
    const { sunNode: glasses } = this;
    this.setUpTouch(glasses, this.right, {
      way: playArea(),
      moved: () => {
        Object.assign(glasses.children[0], { color: '#ffffff', opacity: 255 });
      },
      lifted: tapped => {
        if (this.solved) return;
        const worn = this.mountainNode.findIndex(eyes => glasses.sizeBox().overlaps(eyes.sizeBox()));
        this.finished = worn >= 0;
        if (!this.finished) return;
        this.worn = worn;
        // Whoever taps the head may well hit the glasses on it.
        if (tapped) this.win();
      },
    });
  }

  protected override succeed(): void {
    const { position: eyes } = this.mountainNode[this.worn];
    this.rightAt = vec(eyes.x + 25, eyes.y - 100);
    this.sunNode.run(
      moveTo(0.3, eyes),
      wait(0.2),
      call(() => {
        // The others turn round to look.
        this.headNode.forEach((head, i) => {
          if (i < this.worn) head.scaleX = -1;
          if (i !== this.worn) this.node.run(this.say(head, '哇……', 2));
        });
        this.showRightOn();
      }),
    );
  }
}
