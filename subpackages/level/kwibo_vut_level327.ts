/** Tap the duck above the question, which swims below it and will not budge. The question does: pull it down. */
import { jumpTo, moveTo, node, nodes, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { touch } from './kit/places.ts';
import { band } from './kit/ways.ts';

const blind = band(-400, 400);
/** Who pulls the duck further than this, in units, is told that it stays. */
const TUG = 40;
/** Room for the ring in the water below a duck. */
const RING = 24;

export class kwibo_vut_level327 extends TouchSetup {
  override rightAt = vec(230, -140);
  /** The question; it stands where its lower edge is. */
  titleNode = node();
  duckNode = node();
  /** The same above the water. */
  duckBird = node();
  /** Those who swim in its way. */
  birds = nodes(2);

  override onLoad(): void {
    super.onLoad();
    const { titleNode: question, duckNode: duck } = this;
    this.setUpTouch(question, 1, {
      slack: 0,
      way: (to, from) => vec(from.x, blind(to, from).y),
      moved: () => {
        this.finished = question.y <= duck.sizeBox().bottom;
        for (const bird of this.birds) if (touch(question, bird)) this.react({ target: bird });
      },
      lifted: tapped => tapped && this.react({ target: question }),
    });
    duck.on('touch-move', ({ location, startLocation }) => {
      if (location.distance(startLocation) > TUG) this.react({ target: this.duckBird });
    });
  }

  protected override succeed(): void {
    const { titleNode: question, duckNode: duck } = this;
    const { position: from } = duck;
    const above = duck.height / 2 + RING;
    const top = vec(from.x, Math.min(from.y, question.y + question.height + above));
    question.run(moveTo(0.3, vec(question.x, top.y - above - question.height)));
    // The tick belongs beside the place where the duck will stand.
    duck.position = top;
    this.showRightOn(duck);
    duck.position = from;
    duck.toFront();
    duck.run(jumpTo(0.4, top, 60));
  }
}
