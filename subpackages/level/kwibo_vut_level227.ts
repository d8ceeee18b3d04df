/** A choir for eight, and only two triangles have come. Laid over one another they make a star: six small ones more. */
import { moveTo, node, rotateBy, together } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { onLift } from './kit/gestures.ts';
import type { Answer } from './kit/marks.ts';
import { isNear } from './kit/places.ts';
import { Shapes } from './kit/shapes.ts';

/** How much higher than the second the first lies in the star. */
const HIGHER = 35;
/** Triangles nearer than this lie on one another, in units. */
const OVERLAP = 200;
/** How far below the middle of the star the lower of the two large faces lies, where the bouquet lands. */
const GAGGED = 23;
/** Seconds for which the choir may sing. */
const SONG = 1.3;

export class kwibo_vut_level227 extends Shapes {
  btn1 = node();
  btn2 = node();
  face1 = node();
  /** What a neighbour throws, so that they stop. */
  bouquetNode = node();
  /** The middle of the second triangle, which the first must cover. */
  actionNode = node();

  override onLoad(): void {
    super.onLoad();
    this.goal(
      () => this.time > 0.2 && !this.shapes.some(shape => shape.getMoveState()) && this.isCovered,
      () => {
        this.stopAll();
        kwibo_vut_Common.addVibrate();
        this.btn1.toFront();
        this.btn1.run(moveTo(0.3, this.btn2.position.plus(0, HIGHER)));
        const { bouquetNode: bouquet } = this;
        this.scheduleOnce(() => {
          bouquet.active = true;
          bouquet.toFront();
          bouquet.run(together(moveTo(0.35, this.btn2.position.plus(0, -GAGGED)), rotateBy(0.35, 540)));
        }, SONG);
      },
      0,
    );
    // Laid on one another, but not yet as a star.
    const judge = () => {
      if (!this.solved && isNear(this.btn1, this.btn2, OVERLAP)) this.node.run(this.say(this.face1, '再叠正一点！'));
    };
    for (const { node: shape } of this.shapes) onLift(shape, () => this.scheduleOnce(judge, 0.1));
  }

  /** Each triangle gets a cross of its own. */
  override onBtn(answer: Answer | undefined): void {
    super.onBtn(answer, answer?.target === this.btn2 ? 2 : 1);
  }

  private get isCovered(): boolean {
    const box = this.btn1.worldBox();
    const { width, height } = box.join(this.actionNode.worldBox());
    return width === box.width && height === box.height;
  }
}
