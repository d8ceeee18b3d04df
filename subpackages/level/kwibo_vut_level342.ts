/**
 * Which of three equal stone heads is different? None, until one of them wears the sunglasses that lie about. That one
 * gets up: below the head there was a body all the time. So do the others, dressed alike.
 */
import {
  call,
  fadeIn,
  fadeOut,
  forever,
  moveBy,
  moveTo,
  type Node,
  node,
  nodes,
  vec,
  wait,
} from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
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
  bodyNode = nodes(3);
  /** What the others wear in the end. */
  shadesNode = nodes(3);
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
        if (!this.finished) {
          this.node.run(this.say(glasses, '谁来戴我？'));
          return;
        }
        this.worn = worn;
        this.node.run(this.say(this.headNode[worn], tapped ? '点我，\n别点墨镜！' : '点我！'));
      },
    });
  }

  override pulledAt(thing: Node): void {
    if (!this.headNode.includes(thing)) super.pulledAt(thing);
    else if (!this.solved) this.node.run(this.say(thing, this.finished ? '别推，点我！' : '推不动的！'));
  }

  protected override succeed(): void {
    const { headNode: heads, shadesNode: others, sunNode: glasses } = this;
    const { position: eyes } = this.mountainNode[this.worn];
    // Another finger may still hold the glasses.
    this.dropAll();
    this.rightAt = eyes.plus(TICK);
    glasses.run(
      moveTo(0.3, eyes),
      wait(0.2),
      call(() => {
        this.getUp(this.worn, glasses);
        this.showRightOn();
      }),
    );
    // The others had the same idea, and the same shop.
    this.node.run(
      wait(1.6),
      call(() => {
        others.forEach((shades, i) => {
          if (i === this.worn) return;
          shades.active = true;
          this.getUp(i, shades);
        });
      }),
      wait(0.5),
      this.say(heads[this.worn], '撞衫了！', 2),
    );
  }

  private getUp(i: number, shades: Node): void {
    const body = this.bodyNode[i];
    body.active = true;
    for (const part of [this.headNode[i], shades]) part.run(moveBy(0.4, UP));
    body.run(moveBy(0.4, vec(0, -62)));
  }
}
