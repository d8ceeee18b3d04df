/** The cutest one belongs in the frame, and a cat's photo lies ready. But the question says who is the cutest: "you". */
import { call, ease, moveTo, node, parts, scaleTo, together } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { isTap, onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { isAround } from './kit/places.ts';

/** Seconds between two looks at where the pieces lie. */
const LOOK = 1;

export class kwibo_vut_level16 extends SingleLock {
  /** The word, then the cat's photo. */
  photoNode = parts(kwibo_vut_TouchDragger, 2);
  photoFrameNode = node();
  /** Where the cat's photo belongs. */
  posNode = node();

  override onLoad(): void {
    const { photoFrameNode: frame } = this;
    const [you, cat] = this.photoNode;
    this.goal(
      () => !you.getMoveState() && isAround(you.node, frame, -200, -150, 186),
      () => {
        you.stopMove();
        cat.stopMove();
        you.node.run(together(moveTo(0.3, frame.position, ease.out), scaleTo(0.3, 3, ease.out)));
      },
      LOOK,
    );
    onLift(you.node, touch => {
      if (isTap(touch)) this.react({ target: you.node });
    });
    this.poll(LOOK, () => {
      if (this.open && !cat.getMoveState() && isAround(cat.node, frame, -395, -255, 381, 225)) this.refuse();
    });
  }

  /** The photo goes home, and counts again when it is there. */
  protected override tryAgain(): void {
    this.busy = true;
    this.photoNode[1].node.run(
      moveTo(0.5, this.posNode.position),
      call(() => {
        this.busy = false;
      }),
    );
  }
}
