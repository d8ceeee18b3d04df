/** A snail races two ducks and asks for a push. Start the race, and push it over the line. */
import { Race } from './kit/race.ts';
import { framed, sideways } from './kit/ways.ts';

export class kwibo_vut_level411 extends Race {
  override onLoad(): void {
    super.onLoad();
    const { snail, destination } = this;
    const finish = destination.sizeBox();
    const along = framed(snail, sideways);
    this.setUpTouch(snail, 2, {
      slack: 0,
      way: (to, from) => (this.isStart ? along(to, from) : from),
      moved: () => this.isStart && snail.x > finish.left && snail.x < finish.right && this.arrive(),
      lifted: () => (this.isStart ? this.play(this.btnAudio) : this.react({ target: snail })),
    });
  }
}
