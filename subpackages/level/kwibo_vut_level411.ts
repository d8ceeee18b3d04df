/** A snail races two ducks and asks for a push. Start the race, and push it over the line. */
import { vec, view } from '../../engine/index.ts';
import { Race } from './kit/race.ts';

export class kwibo_vut_level411 extends Race {
  override onLoad(): void {
    super.onLoad();
    const { snail, destination } = this;
    const finish = destination.sizeBox();
    this.setUpTouch(snail, 2, {
      slack: 0,
      way: ({ x }, from) => (this.isStart && Math.abs(x) + snail.width / 2 <= view.width / 2 ? vec(x, from.y) : from),
      moved: () => this.isStart && snail.x > finish.left && snail.x < finish.right && this.arrive(),
      lifted: () => (this.isStart ? this.play(this.btnAudio) : this.react({ target: snail })),
    });
  }
}
