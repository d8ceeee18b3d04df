/** A duck that will not admit how cold it is. Its bill does the lying: pull it off, and leave hat and scarf alone. */
import { forever, moveBy, moveTo, node, nodes, rotateTo, scaleTo, together, vec, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { sways } from './kit/motions.ts';
import { band } from './kit/ways.ts';

/** Where the bill lands in the snow. */
const SNOW = vec(-210, -330);
/** How far the duck makes room for it. */
const ASIDE = vec(85, 0);
/** Where it wears scarf and hat, seen from its middle. */
const WORN = [vec(0, -74), vec(0, 84)];

export class kwibo_vut_level340 extends TouchSetup {
  override crossOn = 'thing' as const;
  /** The part of the duck that its bill covers, and the whole duck, shivering. */
  duck = node();
  shiverNode = node();
  duckMouth = node();
  /** Scarf and hat. */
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

  /** The bill falls into the snow, and takes scarf and hat with it: now it is not cold indeed. */
  protected override succeed(): void {
    const { duckMouth: bill } = this;
    bill.run(together(moveTo(0.3, SNOW), scaleTo(0.3, 1.4), rotateTo(0.3, 0)));
    this.otherNode.forEach((piece, i) => {
      piece.run(wait(0.2), together(moveTo(0.35, SNOW.plus(WORN[i])), rotateTo(0.35, 0)));
    });
    this.otherNode[1].toFront();
    this.showRightOn(this.duck);
    this.duck.run(moveBy(0.3, ASIDE));
  }
}
