/** He sits alone on his seesaw, and in the tree hangs an elephant. Shake the phone: it drops in, and up he goes. */
import { call, ease, moveTo, node, rotateTo, together, vec, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { on, swap, sways } from './kit/motions.ts';

/** Where the elephant lands, on the high end of the plank, and where it has then pressed it down to. */
const HIGH = vec(212, 40);
const LOW = vec(212, -120);
/** From here on he hangs in the tree himself. */
const UP = vec(-180, 185);
const TILT = 17;

export class kwibo_vut_level317 extends TouchSetup {
  /** The elephant that comes down, and how it hung in the tree. */
  rightGril = node();
  hangingNode = node();
  plankNode = node();
  manNode = node();
  leavesNode = node();
  park = node();

  override onLoad(): void {
    super.onLoad();
    const { leavesNode, hangingNode, park } = this;
    this.onMovedByHand([leavesNode, hangingNode, park], () =>
      this.node.run(
        on(leavesNode, sways(3, 14, 0.05)),
        this.say(hangingNode, '就一根手指？\n摇不下我！', undefined, 'below'),
      ),
    );
    this.onPose('SHAKE', 0.2, () => this.win());
  }

  protected override succeed(): void {
    const { rightGril: friend, hangingNode, plankNode, manNode } = this;
    manNode.toFront();
    this.node.run(
      swap(hangingNode, friend),
      on(friend, moveTo(0.25, HIGH, ease.in)),
      call(() => this.play('kwibo_vut_collide')),
      together(
        on(friend, moveTo(0.1, LOW)),
        on(plankNode, rotateTo(0.1, TILT)),
        on(manNode, wait(0.05), moveTo(0.35, UP, ease.out)),
      ),
    );
    this.scheduleOnce(() => this.showRightOn(), 1);
  }
}
