/** Four shy girls behind their fans, and one of them is a pig in a wig. Pull it off; the other three are no girls either. */
import { moveTo, nodes, part, rotateTo, scaleTo, type TouchEvent, together, vec, wait } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { sways } from './kit/motions.ts';

/** How far the wig must be pulled to come off, in units. */
const OFF = 60;
/** Where he holds it then, and how small it is there. */
const IN_HAND = { at: vec(0, -118), size: 0.6 };

export class kwibo_vut_level189 extends FlagLock {
  /** Wig and fan, which hang together. */
  hairNode = part(kwibo_vut_TouchDragger);
  imgNode = nodes(4);

  override onLoad(): void {
    const { node: wig } = this.hairNode;
    const start = wig.position;
    const pulled = () => wig.position.distance(start) > OFF;
    const letGo = () => {
      const way = wig.position.distance(start);
      if (way && way <= OFF) wig.run(moveTo(0.2, start));
    };
    onLift(wig, letGo);
    // The others' hair is their own.
    for (const girl of this.imgNode.slice(1)) girl.on('touch-cancel', () => girl.run(sways(2, 8, 0.05)));
    this.goal(
      () => !this.hairNode.getMoveState() && pulled(),
      () => {
        this.hairNode.stopMove();
        wig.run(together(moveTo(0.25, IN_HAND.at), scaleTo(0.25, IN_HAND.size)));
      },
    );
  }

  override onBtn(event: TouchEvent | undefined, code: string | number): void {
    if (+code !== 1) super.onBtn(event, code);
    else if (!this.solved) this.slip();
  }

  /** For a moment one sees more of him, and from then on an ear. */
  private slip(): void {
    this.giveClue();
    const { node: wig } = this.hairNode;
    if (!wig.isMoving) wig.run(rotateTo(0.15, 16), wait(0.4), rotateTo(0.15, 0));
  }
}
