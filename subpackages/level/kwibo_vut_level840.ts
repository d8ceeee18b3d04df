/** A mermaid wants to call her mother. Phones are no use in the sea; then the shell in her hair rings: hold it to her ear. */
import {
  call,
  fadeIn,
  fadeOut,
  forever,
  moveBy,
  moveTo,
  type Node,
  node,
  pick,
  place,
  type Run,
  repeat,
  rotateBy,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';
import { reveal } from './kit/motions.ts';

/** From the middle of her face to either ear, in units. */
const EAR = 85;

export class kwibo_vut_level840 extends DropSetup {
  /** The shell with its notes first; she and her ear last. */
  override movable = -2;
  override targets = 2;
  override videoItem = 3;
  /** The arm that holds the shell to her ear. */
  arm = node();
  musicSpriteFrame = ['noto:musical-note', 'noto:musical-notes', 'noto:musical-score'];

  private ringing?: Run;

  /** Once another phone has failed, the shell shakes now and then, like one that nobody answers. */
  protected override refused(thing?: Node, said?: string): void {
    super.refused(thing, said);
    const buzz = repeat(4, rotateBy(0.05, 14), rotateBy(0.05, -14));
    this.ringing ??= this.bagArray[0].run(forever(wait(2), buzz, wait(0.2), buzz));
  }

  protected override succeed(): void {
    const [shell] = this.bagArray;
    this.ringing?.stop();
    const [mermaid, ear] = this.bagArray.slice(-2);
    const side = shell.x < ear.x ? -1 : 1;
    shell.children.forEach((note, i) => {
      this.sing(note, 0.3 * i, side);
    });
    mermaid.find('face')!.pic = 'noto:relieved-face';
    this.arm.scaleX = side;
    shell.run(
      moveTo(0.2, ear.position.plus(side * EAR, 0)),
      reveal(this.arm),
      wait(1),
      call(() => {
        this.rightAt = mermaid.position.plus(25, -100);
        this.showRightOn();
      }),
    );
  }

  /** Notes rise from the shell, one after another, on the side away from her face. */
  private sing(note: Node, after: number, side: number): void {
    note.run(
      wait(after),
      forever(
        together(fadeIn(0.2), moveBy(0.2, vec(50 * side, 50))),
        moveBy(0.4, vec(-50 * side, 50)),
        together(fadeOut(0.2), moveBy(0.4, vec(0, 50))),
        place(vec()),
        call(() => {
          note.pic = pick(this.musicSpriteFrame);
        }),
      ),
    );
  }
}
