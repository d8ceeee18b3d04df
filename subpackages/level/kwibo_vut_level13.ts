/** A car without wheels cannot get into the red circle. Its name in the question has taken them: drag the word there. */
import { ease, moveTo, node, nodes, part, scaleTo, together } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { isTap, onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { isAround, touch } from './kit/places.ts';

/** How far from the middle of the circle the word may lie, in units. */
const NEAR = 70;
/** Degrees by which the wheels turn for each unit that they roll. */
const ROLL = 4;
/** How much of a finger's way the car goes along. */
const TUG = 0.1;

export class kwibo_vut_level13 extends Level {
  textNode = part(kwibo_vut_TouchDragger);
  redCircleNode = node();
  carNode = node();
  /** They belong to the word. */
  wheelNode = nodes(2);

  override onLoad(): void {
    const { textNode: word, redCircleNode: circle, carNode: car } = this;
    // Pulled, the car only tugs at its bricks.
    const { position: stand } = car;
    const goBack = () => {
      this.stage.land(car);
      car.run(moveTo(0.2, stand, ease.backOut));
    };
    car.on('touch-move', e => {
      if (!this.solved) car.position = car.position.plus(e.delta.times(TUG));
    });
    onLift(car, () => {
      if (!this.solved) goBack();
    });
    for (const thing of [car, circle]) onLift(thing, () => this.react({ target: thing }));
    // Taken back to the car, the word keeps the wheels.
    const { node: piece } = word;
    onLift(piece, event => {
      if (touch(piece, car) || isTap(event)) this.react({ target: piece });
    });
    piece.on('touch-move', e => {
      for (const wheel of this.wheelNode) wheel.angle += e.delta.x * ROLL;
    });
    this.goal(
      () => !word.getMoveState() && isAround(word.node, circle, -NEAR, -NEAR),
      () => {
        goBack();
        word.stopMove();
        word.node.run(together(moveTo(0.3, circle.position, ease.out), scaleTo(0.3, 1.4, ease.out)));
      },
    );
  }
}
