/**
 * Which of three equal stone heads is different? None, until one of them wears the sunglasses that lie about. That one
 * gets up: below the head there was a body all the time.
 */
import { call, fadeIn, fadeOut, forever, moveBy, moveTo, node, nodes, vec, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { speak } from './kit/speech.ts';
import { playArea } from './kit/ways.ts';

/** How high he gets up, and where the tick stands then, seen from his eyes. */
const UP = vec(0, 80);
const TICK = vec(25, -490);

export class kwibo_vut_level342 extends TouchSetup {
  /** The glasses, dark as a shadow until somebody picks them up. */
  sunNode = node();
  /** The eyes of the heads, and the heads themselves. */
  mountainNode = nodes(3);
  headNode = nodes(3);
  /** What was below the ground. */
  bodyNode = node();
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
        this.node.run(this.say(this.headNode[worn], tapped ? '点我，\n别点墨镜！' : '点我！'));
      },
    });
  }

  protected override succeed(): void {
    const { position: eyes } = this.mountainNode[this.worn];
    const { bodyNode: body, headNode: heads, sunNode: glasses } = this;
    const wearer = heads[this.worn];
    this.rightAt = eyes.plus(TICK);
    glasses.run(
      moveTo(0.3, eyes),
      wait(0.2),
      call(() => {
        body.x = wearer.x;
        body.active = true;
        for (const part of [wearer, glasses]) part.run(moveBy(0.4, UP));
        body.run(moveBy(0.4, vec(0, -62)));
        // The others turn round to look.
        heads.forEach((head, i) => {
          if (i < this.worn) head.scaleX = -1;
          if (i !== this.worn) speak(head, this.node, '有腿？', 2, i < this.worn ? 'left' : 'right', true);
        });
        this.showRightOn();
      }),
    );
  }
}
