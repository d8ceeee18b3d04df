/** A cat sleeps on the table and is to lie under it. Nobody moves a cat: hold the phone upside down. */
import { node } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { playArea } from './kit/ways.ts';

export class kwibo_vut_level315 extends TouchSetup {
  override vibrates = true;
  /** The cat. */
  circleNode = node();
  /** The table. */
  rectangleNode = node();
  /** The cat as it lies, and as it hangs in somebody's hand. */
  loafNode = node();
  longNode = node();
  room = node();

  override onLoad(): void {
    super.onLoad();
    this.onMovedByHand([this.room], () => this.react({ target: this.rectangleNode }));
    this.watchPose('HANDSTAND', 0.3, () => this.win());
    for (const thing of [this.circleNode, this.rectangleNode])
      this.setUpTouch(thing, 1, {
        way: playArea(),
        slack: 0,
        back: 0,
        moved: () => this.hang(thing === this.circleNode),
        lifted: () => {
          this.hang(false);
          this.crossOut(this.wrongNode, thing);
        },
      });
  }

  private hang(hangs: boolean): void {
    this.longNode.active = hangs;
    this.loafNode.active = !hangs;
  }

  /** Whatever is in somebody's hand by now goes back first. */
  protected override succeed(): void {
    this.pose?.stop();
    this.hang(false);
    for (const thing of [this.circleNode, this.rectangleNode]) this.goHome(thing);
    this.showRightOn();
  }
}
