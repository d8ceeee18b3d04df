/**
 * A man wants to get a princess down from her tower. The ladder throws him off, the mattress over the clouds. Nobody has
 * asked her: tap her, and she winds herself up in her hair; tap her again, and she rolls down like a yo-yo.
 */
import {
  type Action,
  moveBy,
  moveTo,
  node,
  nodes,
  rotateBy,
  scaleTo,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { on, swap } from './kit/motions.ts';
import { fencedArea } from './kit/ways.ts';

/** Where the man begins to climb or jump, and where the ladder and the mattress stand for that. */
const START = vec(5, -351);
const PLACES = [vec(0, -259), vec(0, -380)];

export class kwibo_vut_level891 extends TouchSetup {
  override right = 0;
  boomAudio = 'kwibo_vut_collide';
  jumpAudio = 'kwibo_vut_whoosh';
  /** The ladder, the mattress, and the cross on the ground where they are tried. */
  bagArray = nodes(3);
  man = node();
  /** How he stands, climbs and lies. */
  manSprite = nodes(3);
  /** At her window, wound up, and on her way down. */
  princess = nodes(3);
  /** Something happens, and nobody can act. */
  private busy = false;
  private home = vec();

  override onLoad(): void {
    super.onLoad();
    this.home = this.man.position;
    const [ladder, mattress, cross] = this.bagArray;
    [ladder, mattress].forEach((prop, i) => {
      const way = fencedArea(-450);
      this.setUpTouch(prop, i, {
        way: (to, from) => (this.busy || this.solved ? from : way(to, from)),
        lifted: tapped => {
          if (this.busy || this.solved) return;
          if (tapped) this.react({ target: prop });
          else if (prop.sizeBox().overlaps(cross.sizeBox())) this.tryOut(i);
        },
      });
    });
  }

  /** He climbs and tumbles, or jumps and is gone. */
  private tryOut(index: number): void {
    const { man, manSprite } = this;
    const [stands, climbs, lies] = manSprite;
    const prop = this.bagArray[index];
    const fall = together(moveBy(0.5, vec(100, -250)), rotateBy(0.5, 360));
    const flight = together(moveBy(0.5, vec(400, 700)), rotateBy(0.5, 1080), scaleTo(0.5, 0));
    const bounce = [1.3, 1, 1.2, 1].map(high => scaleTo(0.2, 1, undefined, high));
    prop.run(moveTo(0.1, PLACES[index]), ...(index ? [wait(0.2), ...bounce] : []));
    this.happen(
      on(man, moveTo(0.3, START)),
      swap(stands, climbs),
      ...(index
        ? [this.sound(this.jumpAudio), on(man, flight)]
        : [on(man, moveBy(0.5, vec(0, 200))), this.sound(this.boomAudio), on(man, fall), swap(climbs, lies)]),
    );
  }
}
