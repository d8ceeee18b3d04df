/** Broken china brings luck, but nobody may touch the vase. Shake the phone, and it falls off its shelf. */
import { call, ease, moveBy, moveTo, node, rotateBy, together, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { sways } from './kit/motions.ts';

/** Where each piece flies when the vase hits the floor, and how far it turns. */
const PIECES = [
  { way: vec(-130, -48), turn: -100 },
  { way: vec(10, 34), turn: -50 },
  { way: vec(10, 40), turn: 70 },
  { way: vec(-80, 20), turn: -20 },
  { way: vec(-95, 5), turn: 110 },
];

export class kwibo_vut_level381 extends TouchSetup {
  override hold = 0.7;
  override rightAt = vec(75, -100);
  /** The vase, whole and in pieces. */
  cup1 = node();
  cup2 = node();
  shelfNode = node();
  room = node();
  smashAudio = 'kwibo_vut_collide';

  override onLoad(): void {
    super.onLoad();
    const { cup1, shelfNode, room } = this;
    // Shaking is right, but a finger is too weak; taking the vase down is not.
    this.onMovedByHand([cup1, room], (thing, { kind }) =>
      this.react({ target: thing === cup1 && kind === 'touch-cancel' ? cup1 : shelfNode }),
    );
    this.onPose('SHAKE', 0.2, () => this.win());
  }

  protected override succeed(): void {
    const { cup1, cup2 } = this;
    this.shelfNode.run(sways(3, 12, 0.05));
    const { position: floor } = cup2;
    cup1.active = false;
    cup2.active = true;
    cup2.position = cup1.position;
    cup2.run(
      moveTo(0.25, floor, ease.inRate(2)),
      call(() => this.smash()),
    );
    this.scheduleOnce(() => this.showRightOn(cup2), 0.5);
  }

  private smash(): void {
    this.play(this.smashAudio);
    PIECES.forEach(({ way, turn }, i) => {
      this.cup2.children[i].run(together(moveBy(0.2, way, ease.out), rotateBy(0.2, turn)));
    });
  }
}
