/**
 * He has been in the bath for two hours, behind a curtain that he holds shut. Throw the bone over it: the muddy dog jumps
 * after it, and out he comes, bone dry and with his phone in his hand.
 */
import {
  call,
  fadeOut,
  jumpBy,
  jumpTo,
  moveBy,
  moveTo,
  node,
  rotateBy,
  scaleTo,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';
import { conceal, on } from './kit/motions.ts';

/** How far above the middle of the bath something flies that goes over the curtain. */
const OVER = 260;

export class kwibo_vut_level896 extends DropSetup {
  override core = 0.5;
  override sparesRight = true;
  override rightAt = vec(50, -150);
  man = node();

  protected override succeed(): void {
    const { bagArray, man } = this;
    const [bone, dog] = bagArray;
    const bath = bagArray.at(-1)!;
    const click = call(() => this.play(this.btnAudio));

    bone.run(
      together(moveTo(0.3, bath.position.plus(vec(0, OVER))), rotateBy(0.5, 720), scaleTo(0.3, 0.7)),
      together(moveBy(0.2, vec(0, -100)), scaleTo(0.1, 0)),
    );
    this.node.run(
      wait(0.4),
      on(dog, together(jumpTo(0.3, vec(6, 0), 30, 5), scaleTo(0.3, 0.3), fadeOut(0.3))),
      conceal(bath.children[0]),
      call(() => {
        man.toFront();
        man.run(jumpBy(0.5, vec(200), 50, 3));
        this.node.run(wait(0.14), click, wait(0.14), click, wait(0.14), click);
      }),
      wait(0.5),
      call(() => this.showRightOn(man)),
    );
  }
}
