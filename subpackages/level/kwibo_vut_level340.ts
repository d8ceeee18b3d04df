/** A duck that will not admit how cold it is. Its bill does the lying: pull it off, and leave hat and scarf alone. */
import { forever, moveTo, node, nodes, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { sways } from './kit/motions.ts';
import { band } from './kit/ways.ts';

/** Where the bill lands in the snow: how high, and how far to the side at the most. */
const SNOW = -430;
const ASIDE = 280;

export class kwibo_vut_level340 extends TouchSetup {
  override crossOn = 'thing' as const;
  /** The part of the duck that its bill covers, and the whole duck, shivering. */
  duck = node();
  shiverNode = node();
  duckMouth = node();
  /** Hat and scarf. */
  otherNode = nodes(2);

  override onLoad(): void {
    super.onLoad();
    this.shiverNode.run(forever(sways(1, 4, 0.05)));
    const face = this.duck.sizeBox();
    for (const piece of [this.duckMouth, ...this.otherNode])
      this.setUpTouch(piece, this.right, {
        way: band(),
        moved: () => {
          const { x, y } = piece;
          const inside = x > face.left && x < face.right && y > face.bottom && y < face.top;
          if (piece === this.duckMouth && !inside) this.win();
        },
        lifted: () => this.onBtn({ target: piece }, this.right),
        back: 0.5,
      });
  }

  /** The bill falls where it was let go. */
  protected override succeed(): void {
    const { duckMouth: bill } = this;
    bill.run(moveTo(0.3, vec(Math.min(ASIDE, Math.max(-ASIDE, bill.x)), SNOW)));
    this.showRightOn(this.duck);
  }
}
