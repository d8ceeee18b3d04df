/** The wind has dropped the roof of the pig's house into a tree. Put it back on its walls: roof and pig make 家. */
import { call, moveTo, nodes, vec } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { dragWithin, onLift } from './kit/gestures.ts';
import { meet } from './kit/places.ts';

/** Where the roof lies on the walls, and the seconds that it takes to get there or home. */
const ON_WALLS = vec(-205, -47);
const GLIDE = 0.4;

export class kwibo_vut_level202 extends FlagLock {
  /** All houses; the second is only a roof, and the fourth has none. */
  btnNode = nodes(6);

  override onLoad(): void {
    const [, roof, , walls] = this.btnNode;
    const start = roof.position;
    const drop = () => {
      if (this.solved || roof.isMoving) return;
      this.solved = meet(roof, walls);
      if (this.solved)
        roof.run(
          moveTo(GLIDE, ON_WALLS),
          call(() => this.showRight()),
        );
      else roof.run(moveTo(GLIDE, start));
    };
    dragWithin(roof, { top: 195, bottom: -470, left: -250, right: 250, while: () => !this.solved });
    onLift(roof, drop);
    // Who tries to pull a whole house over hears that it is taken.
    for (const house of this.btnNode)
      if (house !== roof) house.on('touch-cancel', () => this.solved || this.refused(house));
  }
}
