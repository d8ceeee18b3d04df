/**
 * Hide-and-seek: neither the cloth nor the basket can hide the dog. Out of sight is out of the screen, where a cat hides
 * already, but for its tail. Drag the dog over the edge.
 */
import { ease, moveBy, moveTo, node, part, vec } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { Level } from './frame/Level.ts';
import { onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';

/** How far beyond the edge the middle of the dog must be, in units. */
const BEYOND = 50;
/** Above and below stand the buttons of the game: from there the dog comes back. */
const HIGHEST = 190;
const LOWEST = -420;

export class kwibo_vut_level20 extends Level {
  dogNode = part(kwibo_vut_TouchDragger);
  clothNode = node();
  basketNode = node();
  catNode = node();

  /** Way from the middle of the screen to its side. */
  private get edge(): number {
    return kwibo_vut_Common.screenWidth / 2;
  }

  override onLoad(): void {
    const { dogNode: dog } = this;
    this.catNode.x = this.edge;
    this.goal(
      () => Math.abs(dog.node.x) > this.edge + BEYOND,
      () => {
        dog.stopMove();
        dog.node.run(moveBy(0.3, vec(Math.sign(dog.node.x) * BEYOND * 3, 0)));
      },
    );
    for (const thing of [this.clothNode, this.basketNode]) onLift(thing, () => this.react({ target: thing }));
    onLift(dog.node, () => {
      if (!this.solved) this.sitDown();
    });
  }

  /** The dog was let go where it can still be seen. */
  private sitDown(): void {
    const { node: dog } = this.dogNode;
    dog.run(moveTo(0.3, vec(dog.x, Math.min(HIGHEST, Math.max(LOWEST, dog.y))), ease.out));
    if (Math.abs(dog.x) > this.edge - dog.width / 2) dog.run(this.say(dog, '我还露着呢！'));
    else this.react({ target: dog });
  }
}
