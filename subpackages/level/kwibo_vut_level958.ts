/**
 * Everybody who comes down says that the summit is ten minutes away, and so is the next lift. Take the climber by the
 * hand, up to the heap of stones, and let go where his flag reaches it.
 */
import { call, moveTo, node, nodes, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { growsPressed } from './kit/gestures.ts';
import { touch } from './kit/places.ts';
import { fencedArea } from './kit/ways.ts';

/** How far below the middle of the summit he stands. */
const BELOW = vec(0, -100);
/** Where the flag stands in the hole of the heap, seen from there too. */
const PLANTED = vec(46, 10);

export class kwibo_vut_level958 extends TouchSetup {
  /** The summit, the flag, and the climber who carries it. */
  bagArray = nodes(3);
  liftNode = node();

  override onLoad(): void {
    super.onLoad();
    const [summit, flag, climber] = this.bagArray;
    const start = flag.position;
    const inHand = start.minus(climber.position);
    growsPressed(climber, climber, () => !this.solved);
    this.setUpTouch(climber, this.right, {
      way: fencedArea(-400, 350),
      moved: () => {
        flag.position = climber.position.plus(inHand);
      },
      lifted: tapped => {
        if (this.solved) return;
        const [figure] = climber.children;
        this.play(this.btnAudio);
        if (tapped) this.onBtn({ target: figure }, this.right);
        this.finished = flag.sizeBox().overlaps(summit.sizeBox());
        if (this.finished) {
          this.onBtn({ target: summit }, this.right);
          return;
        }
        if (touch(figure, this.liftNode)) this.react({ target: this.liftNode });
        else if (!tapped) this.node.run(this.say(figure, '哎——'));
        flag.position = start;
        this.goHome(climber, 0.2);
      },
    });
  }

  protected override succeed(): void {
    const [summit, flag, climber] = this.bagArray;
    flag.run(moveTo(0.1, summit.position.plus(PLANTED)));
    climber.run(
      moveTo(0.1, summit.position.plus(BELOW)),
      call(() => this.showRightOn(summit)),
    );
  }
}
