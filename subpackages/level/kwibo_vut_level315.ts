/**
 * A cat sleeps on the table and is to lie under it. Nobody moves a cat: hold the phone upside down. What that has done to
 * the noodles is seen once the phone is upright again.
 */
import { call, moveTo, node, pic, rotateTo, together, vec, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { on, until } from './kit/motions.ts';
import { playArea } from './kit/ways.ts';

/** Seconds for which the level waits until the phone is upright again. */
const PATIENCE = 6;
/** Where the bowl comes down: on the cat's head. */
const HEAD = vec(-163, 232);

export class kwibo_vut_level315 extends TouchSetup {
  override vibrates = true;
  /** The cat. */
  circleNode = node();
  /** The table. */
  rectangleNode = node();
  /** The cat as it lies, and as it hangs in somebody's hand. */
  loafNode = node();
  longNode = node();
  bowlNode = node();
  bedNode = node();
  /** What the cat says and does while everything is upside down. */
  belowNode = node();

  override onLoad(): void {
    super.onLoad();
    this.watchPose('HANDSTAND', 0.3, () => this.win());
    for (const thing of [this.circleNode, this.rectangleNode])
      this.setUpTouch(thing, 1, {
        way: playArea(),
        slack: 0,
        back: 0,
        moved: () => this.hang(thing === this.circleNode),
        lifted: () => {
          this.hang(false);
          this.onBtn({ target: thing }, 1);
        },
      });
  }

  private hang(hangs: boolean): void {
    this.longNode.active = hangs;
    this.loafNode.active = !hangs;
  }

  /** Whatever is in somebody's hand by now goes back first. */
  protected override succeed(): void {
    this.hang(false);
    for (const thing of [this.circleNode, this.rectangleNode]) this.goHome(thing);
    this.showRightOn();
  }

  protected override ending(): void {
    const bed = this.bedNode.position;
    super.ending();
    this.node.run(
      // Nobody reads a phone that stands on its head.
      until(() => !this.pose!.held, PATIENCE),
      call(() => {
        this.belowNode.active = false;
      }),
      wait(0.3),
      together(
        on(this.bedNode, moveTo(0.3, bed)),
        on(this.bowlNode, rotateTo(0.3, 180)),
        on(this.bowlNode, moveTo(0.3, HEAD)),
      ),
      call(() => {
        this.play('kwibo_vut_collide');
        this.loafNode.pic = pic('cat-lying-cross');
      }),
      wait(0.4),
      this.say(this.bowlNode, '谁掀的桌？', 3),
    );
  }
}
