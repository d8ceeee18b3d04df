/**
 * A snail races two ducks and asks for a push. Start the race, and push it over the line. The ducks run in lanes that are
 * drawn at a fifth of their length, so that a thumb has four seconds.
 */
import { node } from '../../engine/index.ts';
import { Race } from './kit/race.ts';
import { framed, sideways } from './kit/ways.ts';

export class kwibo_vut_level411 extends Race {
  /** The snail's sign, and what speaks when the race is over. */
  placard = node();
  voice = node();

  override onLoad(): void {
    super.onLoad();
    const { snail, destination, placard, voice } = this;
    const { x: start } = snail;
    const finish = destination.sizeBox();
    const along = framed(snail, sideways);
    this.setUpTouch(snail, 2, {
      slack: 0,
      way: (to, from) => (this.isStart ? along(to, from) : from),
      moved: () => this.isStart && snail.x > finish.left && snail.x < finish.right && this.arrive(),
      lifted: () => {
        if (this.isStart) this.play(this.btnAudio);
        const atRest = snail.x === start ? snail : voice;
        this.react({ target: this.isStart ? placard : atRest });
      },
    });
  }
}
