/**
 * She wants to look taller in the photo. Push the peacock out of it, then pull the photographer down: from his knees she
 * has endless legs.
 */
import { call, fadeOut, hide, moveBy, moveTo, type Node, node, scaleTo, together, vec } from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';
import { onLift } from './kit/gestures.ts';
import { on } from './kit/motions.ts';

/** How far down a finger must go, in units. */
const DOWN = 30;
/** How far down the photographer goes, and how much she grows. */
const KNEEL = 50;
const TALLER = 1.2;

export class kwibo_vut_level899 extends DropSetup {
  override core = 0.5;
  override rightAt = vec(100, -250);
  photographerNode = node();
  /** A photo with nothing but the peacock. */
  shotNode = node();

  override onLoad(): void {
    for (const piece of this.bagArray)
      onLift(piece, ({ location, startLocation }) => {
        if (!this.bagArray[0].active && startLocation.y - location.y > DOWN) this.win(piece);
      });
    super.onLoad();
  }

  /** She wears the peacock: who touches it, touches her. */
  protected override meant(piece: Node): Node {
    return piece === this.bagArray[0] ? this.bagArray.at(-1)! : piece;
  }

  protected override dropped(index: number, hits: number[]): boolean {
    const { bagArray, photographerNode: photographer } = this;
    const [peacock] = bagArray;
    if (index === 0 && !hits.length) {
      peacock.run(fadeOut(0.1), hide());
      this.node.run(this.say(photographer, '角度不对……'));
    }
    return hits.length > 0;
  }

  /** Pulled down too early, the photographer kneels and takes his photo, but of the peacock. */
  override react({ target }: { target?: Node }): void {
    const tooEarly = target === this.photographerNode && this.bagArray[0].active;
    super.react({ target: tooEarly ? this.shotNode : target });
  }

  protected override succeed(): void {
    const { bagArray, photographerNode: photographer } = this;
    const lady = bagArray.at(-1)!;
    const { position, height } = lady;
    this.goHome(bagArray[1], 0.2);
    photographer.run(moveTo(0.1, this.homes.get(photographer)!.at.minus(vec(0, KNEEL))));
    this.node.run(
      on(lady, together(scaleTo(0.2, 1, undefined, TALLER), moveBy(0.2, vec(0, ((TALLER - 1) * height) / 2)))),
      call(() => {
        this.showRightOn();
        this.rightNode.position = position.plus(this.rightAt);
      }),
    );
  }
}
