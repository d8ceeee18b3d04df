/**
 * A video call is about to begin, and a heap of dirty clothes lies in the picture. Push it out over the edge: what the
 * camera doesn't see is tidy. It has to come out somewhere, though. The wardrobe is full.
 */
import { call, moveBy, node, vec, view } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { isAtSide, isNear } from './kit/places.ts';
import { band } from './kit/ways.ts';

/** No finger leaves the screen: so near to its edge, in units, is on the edge. */
const FINGERTIP = 45;
/** Above and below this the heap was pushed to an edge where it can't get out, in units. */
const STUCK = 320;

export class kwibo_vut_level298 extends TouchSetup {
  override hold = 1.5;
  /** The heap. */
  sunNode = node();
  manNode = node();
  wardrobe = node();

  override onLoad(): void {
    super.onLoad();
    const { sunNode } = this;
    this.setUpTouch(sunNode, 2, {
      way: band(),
      moved: ({ location }) => {
        // Whoever has taken it by its near side comes to the edge before its middle does.
        if (Math.abs(sunNode.x) < view.width / 2 - FINGERTIP && !isAtSide(location)) return;
        this.finished = true;
        this.dropAll();
      },
      // It is gone when the finger lets go of it.
      lifted: tapped => {
        if (tapped || this.finished) this.onBtn({ target: sunNode }, 2);
        else if (isNear(sunNode, this.wardrobe, 250)) this.react({ target: this.wardrobe });
        else
          this.node.run(
            this.say(this.manNode, Math.abs(sunNode.y) > STUCK ? '卡住了！\n往左右推！' : '镜头还照得到！'),
          );
      },
    });
  }

  protected override succeed(): void {
    const { sunNode } = this;
    sunNode.run(
      call(() => this.play('kwibo_vut_whoosh')),
      moveBy(0.4, vec(Math.sign(sunNode.x) * view.width)),
    );
    this.showRightOn();
  }
}
