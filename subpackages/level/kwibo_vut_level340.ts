/** A duck that will not admit how cold it is. Its bill does the lying: pull it off, and leave hat and scarf alone. */
import { forever, moveBy, moveTo, node, nodes, rotateTo, scaleTo, together, vec, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { sways } from './kit/motions.ts';
import { band } from './kit/ways.ts';

/** How far the duck makes room for its bill, in units. */
const ASIDE = 150;
/** Where it wears scarf and hat, seen from its middle. */
const WORN = [vec(0, -74), vec(0, 84)];

export class kwibo_vut_level340 extends TouchSetup {
  override crossOn = 'thing' as const;
  /** The part of the duck that its bill covers, and the whole duck, shivering. */
  duck = node();
  shiverNode = node();
  duckMouth = node();
  /** The top of its head. */
  crownNode = node();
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
        lifted: tapped => {
          // Pulled, but not far enough.
          if (piece === this.duckMouth && !tapped && !this.solved) {
            this.refused(undefined, '= pulled');
            this.answered.add(piece);
          }
          this.onBtn({ target: piece }, this.right);
        },
        back: 0.5,
      });
  }

  /** The bill stays where it is, and takes scarf and hat with it: it was never cold. The rest of the duck is. */
  protected override succeed(): void {
    const { duckMouth: bill, duck } = this;
    const aside = vec(bill.x > duck.x ? -ASIDE : ASIDE);
    bill.run(together(scaleTo(0.3, 1.4), rotateTo(0.3, 0)));
    this.otherNode.forEach((piece, i) => {
      piece.run(wait(0.2), together(moveTo(0.35, bill.position.plus(WORN[i])), rotateTo(0.35, 0)));
    });
    this.otherNode[1].toFront();
    // The mark stands before the duck, and its last word over it.
    this.rightAt = vec(aside.x * 1.3, this.rightAt.y);
    this.showRightOn(duck);
    duck.run(moveBy(0.3, aside));
    this.node.run(wait(0.6), this.say(this.crownNode, '冷……冷死了！', 2));
  }
}
