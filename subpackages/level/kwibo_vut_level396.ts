/** A chick dances inside its egg and will not come out, whoever knocks or brings food. Shake the phone and dance along. */
import { forever, node, rotateTo } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { hops } from './kit/motions.ts';
import { framed } from './kit/ways.ts';

export class kwibo_vut_level396 extends TouchSetup {
  /** The chick, out of its egg; what holds it dances. */
  chicken = node();
  /** What is to lure it out, in vain. */
  fan = node();
  egg = node();
  club = node();
  boomAudio = 'kwibo_vut_collide';

  override onLoad(): void {
    super.onLoad();
    const { fan, egg, club } = this;
    this.onMovedByHand([egg, club], () => this.refused(undefined, '= shaken'));
    egg.run(forever(rotateTo(0.22, 7), rotateTo(0.22, -7)));
    this.onPose('SHAKE', 0.2, () => this.win());
    this.setUpTouch(fan, 1, {
      way: framed(fan),
      slack: 0,
      lifted: tapped => {
        this.onBtn({ target: fan }, 1);
        // Also when the party has begun meanwhile.
        if (!tapped) this.scheduleOnce(() => this.moving || this.goHome(fan), 0.5);
      },
    });
  }

  protected override succeed(): void {
    this.chicken.active = true;
    this.play(this.boomAudio);
    this.chicken.parent!.run(forever(hops(1, 10, 0.1)));
    this.showRightOn();
  }
}
