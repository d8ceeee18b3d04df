/** Tap the duck above the question, which swims below it and will not budge. The question does: pull it down. */
import { jumpTo, node, nodes, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { touch } from './kit/places.ts';
import { band } from './kit/ways.ts';

const blind = band(-400, 400);
/** Who pulls the duck further than this, in units, is told that it stays. */
const TUG = 40;

export class kwibo_vut_level327 extends TouchSetup {
  override rightAt = vec(230, 0);
  /** The board with the question; it stands where its lower edge is. */
  titleNode = node();
  duckNode = node();
  /** The same above the water. */
  duckBird = node();
  /** Those who swim in its way. */
  birds = nodes(2);

  override onLoad(): void {
    super.onLoad();
    const { titleNode: board, duckNode: duck } = this;
    this.setUpTouch(board, 1, {
      slack: 0,
      way: (to, from) => vec(from.x, blind(to, from).y),
      moved: () => {
        this.finished = board.y <= duck.sizeBox().bottom;
        for (const bird of this.birds) if (touch(board, bird)) this.react({ target: bird });
      },
      lifted: () => {},
    });
    duck.on('touch-move', ({ location, startLocation }) => {
      if (location.distance(startLocation) > TUG) this.react({ target: this.duckBird });
    });
  }

  protected override succeed(): void {
    const { titleNode: board, duckNode: duck } = this;
    this.showRightOn(duck);
    duck.toFront();
    duck.run(jumpTo(0.4, vec(duck.x, board.y + board.height + duck.height / 2), 60));
  }
}
