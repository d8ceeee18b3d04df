/** A tumbler that never bows its head. Turn the floor over: hold the phone upside down. */
import { call, ease, moveBy, node, rotateTo, vec } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { onLift } from './kit/gestures.ts';
import { popUp } from './kit/speech.ts';

/** How far the doll leans with the finger, in degrees, and how much of that a unit makes. */
const LEAN = { most: 42, unit: 0.25 };
/** How far it leans when it is only tapped. */
const NUDGE = 20;
/** How deep it is to the ceiling, and where its words stand then. */
const FALL = 165;
const SAYS = vec(165, -250);

export class kwibo_vut_level80 extends SingleLock {
  /** Rocks with the doll, about the middle of its belly. */
  rockerNode = node();
  tumblerNode = node();
  bubbleNode = node();
  room = node();

  override onLoad(): void {
    this.onPose('HANDSTAND', 1, () => this.solve());
    const { tumblerNode: doll, rockerNode: rocker } = this;
    doll.on('touch-move', ({ location, startLocation }) => {
      if (this.solved) return;
      rocker.stopAll();
      const lean = (location.x - startLocation.x) * LEAN.unit;
      rocker.angle = Math.max(-LEAN.most, Math.min(LEAN.most, lean));
    });
    const letGo = () => this.solved || this.swingBack(rocker.angle || NUDGE);
    onLift(doll, letGo);
    this.onMovedByHand([this.room], letGo);
  }

  private swingBack(lean: number): void {
    this.play(this.btnAudio);
    this.rockerNode.run(...[1, -0.7, 0.45, -0.25, 0.1, 0].map(share => rotateTo(0.14, lean * share)));
    this.node.run(popUp(this.bubbleNode, '推我没用！头比脚低，\n才叫低头！'));
  }

  /** The picture hangs upside down by now: the doll drops onto its head, and its bubble turns over. */
  protected override ending(): void {
    const { rockerNode: rocker, bubbleNode: bubble } = this;
    rocker.stopAll();
    rocker.angle = 0;
    rocker.run(
      moveBy(0.25, vec(0, FALL), ease.in),
      call(() => this.play('kwibo_vut_collide')),
    );
    bubble.children[0].angle = 0;
    bubble.angle = 180;
    bubble.position = SAYS;
    this.node.run(popUp(bubble, '红包给你！\n放我下来！'));
    super.ending();
  }
}
