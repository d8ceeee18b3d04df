/** How does one see the bottom of a full cup? Not with a torch: let him drink the milk. */
import { call, fadeOut, moveTo, node, part, rotateTo, vec, wait } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { isTap } from './kit/gestures.ts';
import { homing } from './kit/homing.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { meet } from './kit/places.ts';

const GLIDE = 0.4;
/** Where he drinks. */
const AT_MOUTH = vec(9, -298);

export class kwibo_vut_level204 extends FlagLock {
  cupNode = part(kwibo_vut_TouchDragger);
  mouthNode = node();

  override onLoad(): void {
    const { cupNode: cup, mouthNode: mouth } = this;
    cup.node.on('touch-end', touch => {
      if (isTap(touch)) this.react({ target: cup.node });
    });
    const look = homing(
      cup,
      GLIDE,
      () => {
        const isThere = meet(cup.node, mouth);
        if (isThere) this.drink();
        return isThere;
      },
      () => this.react({ target: cup.node }),
    );
    this.poll(0.1, look);
  }

  private drink(): void {
    const { cupNode: cup } = this;
    this.solved = true;
    cup.stopMove();
    // He sees it coming.
    this.giveClue();
    cup.node.run(rotateTo(GLIDE, -24));
    cup.node.run(
      moveTo(GLIDE, AT_MOUTH),
      wait(0.4),
      fadeOut(1),
      call(() => this.showRight()),
    );
  }
}
