/** The wind has dropped the pig's roof on the hen's. Put it back on its walls: roof and pig make 家. */
import { call, moveTo, node, nodes, type Run, vec } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { dragWithin, onLift } from './kit/gestures.ts';
import { meet } from './kit/places.ts';

/** Where the roof lies on the walls, and the seconds that it takes to get there or home. */
const ON_WALLS = vec(-205, -47);
const GLIDE = 0.4;
const BOUNDS = { top: 195, bottom: -470, left: -250, right: 250 };

export class kwibo_vut_level202 extends FlagLock {
  /** All houses; the second is only a roof, and the fourth has none. */
  btnNode = nodes(6);
  /** What else lies about; the pig tries it on, but it is no roof of his. The first is a tortoise's. */
  strayRoofNode = node();
  socksNode = node();
  hatNode = node();

  override onLoad(): void {
    const [, roof, , walls] = this.btnNode;
    const start = roof.position;
    let wayHome: Run | undefined;
    const drop = () => {
      if (this.solved || wayHome?.done === false) return;
      this.solved = meet(roof, walls);
      if (this.solved)
        roof.run(
          moveTo(GLIDE, ON_WALLS),
          call(() => this.showRight()),
        );
      else wayHome = roof.run(moveTo(GLIDE, start));
    };
    const bounds = { ...BOUNDS, while: () => !this.solved };
    dragWithin(roof, { ...bounds, tap: () => this.react({ target: roof }) });
    onLift(roof, drop);
    for (const thing of [this.strayRoofNode, this.socksNode, this.hatNode]) {
      const home = thing.position;
      dragWithin(thing, bounds);
      onLift(thing, () => {
        if (this.solved) return;
        this.refused(thing);
        this.stage.land(thing);
        thing.run(moveTo(GLIDE, home));
      });
    }
    // Who tries to pull a whole house over hears that it is taken.
    for (const house of this.btnNode)
      if (house !== roof)
        house.on('touch-cancel', () => {
          if (this.solved) return;
          if (house === walls) this.refused(undefined, '= pulled');
          else this.refused(house);
        });
  }
}
