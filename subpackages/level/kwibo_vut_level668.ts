/** He will begin to train "tomorrow". Take 明 and 天 out of what he says, and he begins at once. */
import { call, type Node, node, pic, wait } from '../../engine/index.ts';
import { DropSetup, type Grip } from './frame/TouchSetup.ts';
import { hops } from './kit/motions.ts';
import { fencedArea } from './kit/ways.ts';

/** How many words have to go. */
const LOOSE = 2;

export class kwibo_vut_level668 extends DropSetup {
  override movable = LOOSE;
  manSpritreFrame = pic('noto:grinning-face-with-sweat');
  face = node();
  /** Who gives them to him hears when he will begin. */
  weights = node();
  private finshNum = 0;

  override onLoad(): void {
    super.onLoad();
    this.tempt(this.weights);
  }

  /** Each word lies in a node of its own, but the same bounds hold for all. */
  protected override setUpTouch(word: Node, index: number, grip: Grip): void {
    const { position: from } = word.parent!;
    const fence = fencedArea();
    const way: Grip['way'] = (to, at) => fence(to.plus(from), at.plus(from)).minus(from);
    super.setUpTouch(word, index, { ...grip, way: grip.way && way });
  }

  /** A touch means the place of a word, which stays where it was. */
  protected override meant(word: Node): Node {
    return word.parent!;
  }

  /** A word that was dropped beside the bubble is gone. */
  protected override dropped(index: number): boolean {
    const word = this.bagArray[index];
    const bubble = this.bagArray.at(-1)!;
    if (index >= LOOSE || word.worldBox().overlaps(bubble.worldBox())) return true;
    word.active = false;
    this.finshNum++;
    if (this.finshNum === LOOSE) {
      this.play(this.btnAudio);
      this.win();
    } else this.refused(undefined, index ? 'rest' : 'cloud');
    return false;
  }

  protected override succeed(): void {
    const man = this.bagArray[2];
    const click = call(() => this.play(this.btnAudio));
    this.face.pic = this.manSpritreFrame;
    for (const arm of ['armLeft', 'armRight']) man.find(arm)!.angle = 150;
    man.run(
      hops(2, 50, 0.125),
      call(() => this.showRightOn()),
    );
    this.node.run(wait(0.2), click, wait(0.2), click);
  }
}
