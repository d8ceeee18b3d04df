/** A dog that neither the cloth nor the dustbin can hide. Out of sight is out of the screen: drag it over the edge. */
import { moveBy, part, vec } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { Level } from './frame/Level.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';

/** How far beyond the edge the middle of the dog must be, in units. */
const BEYOND = 50;

export class kwibo_vut_level20 extends Level {
  dogNode = part(kwibo_vut_TouchDragger);

  override onLoad(): void {
    const { dogNode: dog } = this;
    this.goal(
      () => Math.abs(dog.node.x) > kwibo_vut_Common.screenWidth / 2 + BEYOND,
      () => {
        dog.stopMove();
        dog.node.run(moveBy(0.3, vec(Math.sign(dog.node.x) * BEYOND * 3, 0)));
      },
    );
  }
}
